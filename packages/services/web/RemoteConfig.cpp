/*
 * Posts a form request to the app server and unwraps the outer JSON of the reply; RequestAsync
 * then parses the text inside it into the caller's record.
 */
#include "packages/services/web/RemoteConfig.h"
#include "engine/base/Format.h"
#include "packages/services/web/ServerHelper.h"

namespace VelmorGames::Server {
using namespace Engine;

using ResponseBody = ServerReply<std::string>;  // the configuration is a JSON text inside the reply

Task<std::string> RemoteConfig::RequestTextAsync() {
    WebRequest request{.method = WebRequest::POST_FORM,
                       .address = ServerHelper::GetUrl("api/app/remote_config")};
    const bool isSandbox = true;
    ServerHelper::FillHeaderWithEnv(request, isSandbox);
    const WebReply reply = co_await ServerHelper::SendAsync(std::move(request));
    if (!reply.Ok()) throw std::runtime_error(reply.Arrived() ? ToText(reply.status) : reply.error);
    ResponseBody body;
    if (const Result<> read = FromJson(reply.body, body); !read) throw std::runtime_error(read.Why());
    // An error that the server reports is logged and becomes an empty text, which RequestAsync
    // turns into nullopt. The failures above throw instead.
    if (body.error.empty()) co_return body.data;
    App().WriteLog(LogChannel::Warning, body.error);
    co_return "";
}
}  // namespace VelmorGames::Server
