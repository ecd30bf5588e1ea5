#include <google/protobuf/descriptor.pb.h>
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

// The messages of an original schema file, as protoc reads it.
class OriginalSchema {
public:
    explicit OriginalSchema(const std::string& file) {
        // Unique for this run: other tests may run at the same time.
        const auto output =
            std::filesystem::temp_directory_path() / ("brisel-schema-" + std::to_string(getpid()));
        const std::string command =
            std::string(PROTOC) + " -I'" SCHEMA_ROOT "' --include_imports -o" + output.string() + " " + file;
        EXPECT_EQ(std::system(command.c_str()), 0) << command;
        google::protobuf::FileDescriptorSet files;
        EXPECT_TRUE(files.ParseFromString(Engine::ReadFile(output).ValueOr({})));
        for (const auto& part : files.file()) _pool.BuildFile(part);
        std::filesystem::remove(output);
    }
    // Returns the encoding of the same message by this schema.
    std::string Encode(const std::string& type, const Message& message) {
        const std::unique_ptr<Message> same(_factory.GetPrototype(_pool.FindMessageTypeByName(type))->New());
        std::string text;
        google::protobuf::TextFormat::PrintToString(message, &text);
        EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(text, same.get())) << type;
        return same->SerializeAsString();
    }

private:
    google::protobuf::DescriptorPool _pool;
    google::protobuf::DynamicMessageFactory _factory;
};

TEST(Schema, MessagesMatchOriginalEncoding) {
    for (const Schema& schema : SCHEMAS) {
        OriginalSchema original(schema.file->name());
        for (int i = 0; i < schema.file->message_type_count(); ++i) {
            const Descriptor& type = *schema.file->message_type(i);
            const std::unique_ptr<Message> message(
                google::protobuf::MessageFactory::generated_factory()->GetPrototype(&type)->New());
            Fill(*message);
            EXPECT_EQ(message->SerializeAsString(),
                      original.Encode(std::string(schema.package) + "." + type.name(), *message))
                << type.full_name();
        }
    }
}

TEST(Schema, ServicesKeepOriginalPackages) {
    EXPECT_STREQ(zantor::v1::game::ProductSvc::service_full_name(), "zantor.v1.game.ProductSvc");
    EXPECT_STREQ(zantor::v1::order::ProductSvc::service_full_name(), "zantor.v1.order.ProductSvc");
}
}  // namespace
