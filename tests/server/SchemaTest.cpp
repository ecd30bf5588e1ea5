#include <google/protobuf/descriptor.h>
#include <google/protobuf/dynamic_message.h>
#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>
#include <unistd.h>
#include <cstdlib>

#include "engine/base/Files.h"
#include "Protos/account.pb.h"
#include "Protos/admin_user.pb.h"
#include "Protos/common.pb.h"
#include "Protos/game.pb.h"
#include "Protos/game_event_gift.pb.h"
#include "Protos/game_product.pb.h"
#include "Protos/game_product_svc.grpc.pb.h"
#include "Protos/game_signup_gift.pb.h"
#include "Protos/inventory.pb.h"
#include "Protos/leaderboard.pb.h"
#include "Protos/leaderboard_definition.pb.h"
#include "Protos/mailbox.pb.h"
#include "Protos/order.pb.h"
#include "Protos/order_product.pb.h"
#include "Protos/order_product_svc.grpc.pb.h"
#include "Protos/player.pb.h"
#include "Protos/storage.pb.h"

namespace {
using namespace Zantor::Protos;
using google::protobuf::Descriptor;
using google::protobuf::FieldDescriptor;
using google::protobuf::Message;

struct Schema {
    const google::protobuf::FileDescriptor* file;
    const char* package;  // of the original file
};
const Schema SCHEMAS[] = {
    {Common::Caller::descriptor()->file(), "zantor.common"},
    {V1::Storage::SaveRequest::descriptor()->file(), "zantor.v1.storage"},
    {V1::Player::GetRequest::descriptor()->file(), "zantor.v1.player"},
    {V1::Account::GetRequest::descriptor()->file(), "zantor.v1.account"},
    {V1::Inventory::GetRequest::descriptor()->file(), "zantor.v1.inventory"},
    {V1::Order::SearchRequest::descriptor()->file(), "zantor.v1.order"},
    {V1::Mailbox::GetRequest::descriptor()->file(), "zantor.v1.mailbox"},
    {V1::Leaderboard::DeleteRequest::descriptor()->file(), "zantor.v1.leaderboard"},
    {V1::Game::GetRequest::descriptor()->file(), "zantor.v1.game"},
    {V1::Product::GetRequest::descriptor()->file(), "zantor.v1.game"},
    {V1::EventGift::GetRequest::descriptor()->file(), "zantor.v1.game"},
    {V1::SignUpGift::GetRequest::descriptor()->file(), "zantor.v1.game"},
    {V1::OrderProduct::SearchRequest::descriptor()->file(), "zantor.v1.order"},
    {V1::LeaderboardDefinition::DeleteRequest::descriptor()->file(), "zantor.v1.leaderboard"},
    {V1::Admin::GetRequest::descriptor()->file(), "zantor.v1.admin"},
};

// Sets every field to an unusual value, and adds two to each list.
void Fill(Message& message) {
    const auto& reflection = *message.GetReflection();
    for (int i = 0; i < message.GetDescriptor()->field_count(); ++i) {
        const FieldDescriptor* field = message.GetDescriptor()->field(i);
        const auto put = [&](auto set, auto add, auto value) {
            if (!field->is_repeated()) return (reflection.*set)(&message, field, value);
            for (int k = 0; k < 2; ++k) (reflection.*add)(&message, field, value);
        };
        using R = google::protobuf::Reflection;
        switch (field->cpp_type()) {
            case FieldDescriptor::CPPTYPE_INT32:
                put(&R::SetInt32, &R::AddInt32, -field->number());
                break;
            case FieldDescriptor::CPPTYPE_INT64:
                put(&R::SetInt64, &R::AddInt64, (std::int64_t{1} << 40) + field->number());
                break;
            case FieldDescriptor::CPPTYPE_UINT64:
                put(&R::SetUInt64, &R::AddUInt64, UINT64_MAX);
                break;
            case FieldDescriptor::CPPTYPE_DOUBLE:
                put(&R::SetDouble, &R::AddDouble, -0.1);
                break;
            case FieldDescriptor::CPPTYPE_BOOL:
                put(&R::SetBool, &R::AddBool, true);
                break;
            case FieldDescriptor::CPPTYPE_ENUM:
                put(&R::SetEnumValue, &R::AddEnumValue, field->enum_type()->value_count() - 1);
                break;
            case FieldDescriptor::CPPTYPE_STRING:
                put(&R::SetString, &R::AddString, field->name() + " \xEA\xB0\x80");
                break;
            default:
                if (field->is_repeated()) {
                    Fill(*reflection.AddMessage(&message, field));
                    reflection.AddMessage(&message, field);
                } else {
                    Fill(*reflection.MutableMessage(&message, field));
                }
        }
    }
}

// Returns the bytes that protoc creates from the same text with the original schema file.
std::string Encode(const Schema& schema, const Descriptor& type, const Message& message) {
    // Unique for this run: other tests may run at the same time.
    const std::string own = "brisel-message-" + std::to_string(getpid());
    const auto text = std::filesystem::temp_directory_path() / (own + ".txt");
    const auto bytes = std::filesystem::temp_directory_path() / (own + ".bin");
    std::string printed;
    google::protobuf::TextFormat::PrintToString(message, &printed);
    EXPECT_TRUE(Engine::ReplaceFile(text, printed));
    const std::string command = std::string(PROTOC) + " -I" SCHEMA_ROOT " --encode=" + schema.package + "." +
                                type.name() + " " + schema.file->name() + " <" + text.string() + " >" +
                                bytes.string();
    EXPECT_EQ(std::system(command.c_str()), 0) << command;
    std::string encoded = Engine::ReadFile(bytes).ValueOr({});
    std::filesystem::remove(text);
    std::filesystem::remove(bytes);
    return encoded;
}

TEST(Schema, MessagesMatchIndependentEncoding) {
    int messages = 0;
    for (const Schema& schema : SCHEMAS) {
        for (int i = 0; i < schema.file->message_type_count(); ++i, ++messages) {
            const Descriptor& type = *schema.file->message_type(i);
            const std::unique_ptr<Message> message(
                google::protobuf::MessageFactory::generated_factory()->GetPrototype(&type)->New());
            Fill(*message);
            EXPECT_EQ(message->SerializeAsString(), Encode(schema, type, *message)) << type.full_name();
        }
    }
    EXPECT_EQ(messages, 199);  // and five nested ones
}

TEST(Schema, ServicesKeepOriginalPackages) {
    EXPECT_STREQ(zantor::v1::game::ProductSvc::service_full_name(), "zantor.v1.game.ProductSvc");
    EXPECT_STREQ(zantor::v1::order::ProductSvc::service_full_name(), "zantor.v1.order.ProductSvc");
}
}  // namespace
