#include "engine/base/Errors.h"
#include "packages/zantor/Operation.h"
#include "Protos/player.pb.h"

namespace ZantorSDK {
using namespace Zantor::Protos::V1::Player;

namespace {
constexpr const char* SERVICE = "zantor.v1.player.PlayerSvc";
constexpr Method UPDATE{SERVICE, "Update"};
}  // namespace

// The new name is stored with the next save of the session.
Task<bool> ZantorClient::ChangeNicknameAsync(std::string nickname, CancellationToken token, Ticket ticket) {
    const auto makeRequest = [=] {
        auto request = ForPlayer<UpdateRequest>();
        request.set_nickname(nickname);
        return request;
    };
    const auto keepName = [=](const UpdateReply&) {
        Session().SetNickname(nickname);
        return true;
    };
    return Request<bool, UpdateReply>(UPDATE, token, makeRequest, keepName, {}, std::move(ticket));
}

Task<bool> ZantorClient::ChangeAvatarNameAsync(std::string avatarName, CancellationToken token) {
    const auto makeRequest = [=] {
        auto request = ForPlayer<UpdateRequest>();
        request.set_avatarname(avatarName);
        return request;
    };
    return Request<bool, UpdateReply>(UPDATE, token, makeRequest, [=](const UpdateReply&) {
        Session().SetAvatarName(avatarName);
        return true;
    });
}

Task<bool> ZantorClient::UpdateExtraAsync(std::string extra, CancellationToken token, Ticket ticket) {
    const auto makeRequest = [=] {
        auto request = ForPlayer<UpdateRequest>();
        request.set_extra(extra);
        return request;
    };
    return Tell<UpdateReply>(UPDATE, token, makeRequest, std::move(ticket));
}

Task<DTOs::GetExtraResponse> ZantorClient::GetExtraAsync(CancellationToken token) {
    const auto read = [](const GetDetailsReply& reply) {
        if (!reply.has_player()) throw Engine::FormatError("the reply holds no player");
        return DTOs::GetExtraResponse{true, reply.player().extra()};
    };
    return Request<DTOs::GetExtraResponse, GetDetailsReply>({SERVICE, "GetDetails"}, token,
                                                            ForPlayer<GetDetailsRequest>, read);
}

Answer<GetRandomsReply> ZantorClient::GetRandomPlayersAsync(std::int32_t count, CancellationToken token) {
    return Ask<GetRandomsReply>({SERVICE, "GetRandoms"}, token, [=] {
        auto request = ForPlayer<GetRandomsRequest>();
        request.set_count(count);
        return request;
    });
}
}  // namespace ZantorSDK
