/*
 * Changes and reads the player's profile and fetches random other players. The nickname, avatar
 * name and extra data share the remote method Update, and each operation sets just its own field.
 * The two names are also stored in the local repository once the backend has replied.
 */
#include "engine/base/Errors.h"
#include "packages/zantor/Operation.h"
#include "Protos/player.pb.h"

namespace ZantorSDK {
using namespace Zantor::Protos::V1::Player;

namespace {
constexpr const char* SERVICE = "zantor.v1.player.PlayerSvc";
constexpr Method UPDATE{SERVICE, "Update"};
}  // namespace

Task<bool> ZantorClient::ChangeNicknameAsync(std::string nickname, CancellationToken token) {
    const auto fill = [=](UpdateRequest& request) { request.set_nickname(nickname); };
    // Runs only after a successful reply, so a name that the backend refuses does not reach the
    // repository.
    const auto keepName = [=](const UpdateReply&) {
        Repository().SetNickname(nickname);
        return true;
    };
    return Request<bool, UpdateRequest, UpdateReply>(UPDATE, token, fill, keepName);
}

Task<bool> ZantorClient::ChangeAvatarNameAsync(std::string avatarName, CancellationToken token) {
    const auto fill = [=](UpdateRequest& request) { request.set_avatarname(avatarName); };
    return Request<bool, UpdateRequest, UpdateReply>(UPDATE, token, fill, [=](const UpdateReply&) {
        Repository().SetAvatarName(avatarName);
        return true;
    });
}

Task<bool> ZantorClient::UpdateExtraAsync(std::string extra, CancellationToken token, Ticket ticket) {
    const auto fill = [=](UpdateRequest& request) { request.set_extra(extra); };
    // No local copy of the extra data is updated here, so Send is enough and the reply is ignored.
    return Send<UpdateRequest, UpdateReply>(UPDATE, token, fill, std::move(ticket));
}

Task<DTOs::GetExtraResponse> ZantorClient::GetExtraAsync(CancellationToken token) {
    const auto read = [](const GetDetailsReply& reply) {
        // An unset player would read as an empty message, and its extra data could not be told
        // from data that is really empty.
        if (!reply.has_player()) throw Engine::FormatError("the reply has no player");
        return DTOs::GetExtraResponse{true, reply.player().extra()};
    };
    return Request<DTOs::GetExtraResponse, GetDetailsRequest, GetDetailsReply>({SERVICE, "GetDetails"}, token,
                                                                               NoFields(), read);
}

ReplyTask<GetRandomsReply> ZantorClient::GetRandomPlayersAsync(std::int32_t count, CancellationToken token) {
    return RequestReply<GetRandomsRequest, GetRandomsReply>(
        {SERVICE, "GetRandoms"}, token, [=](GetRandomsRequest& request) { request.set_count(count); });
}
}  // namespace ZantorSDK
