// Helpers shared by the operations of the client. Include it only in the client's own source files.
#pragma once
#include <google/protobuf/empty.pb.h>
#include <google/protobuf/timestamp.pb.h>

#include <string>
#include <utility>

#include "packages/zantor/ZantorClient.h"

namespace ZantorSDK {
struct Method {
    const char* service;
    const char* name;
};

IAuthenticationRepository& Repository();  // throws before Initialize
// Throws if another player is signed in by now, or none. An empty id always passes: the call began before the
// first sign-in.
void RequireSamePlayer(const std::string& playerId);
std::string CurrentPlayerId();  // empty until the first sign-in

// Creates a request with the application's id and the player's id, as far as the message has these fields.
template <class Message>
Message ForPlayer() {
    Message request;
    if constexpr (requires { request.bundleid(); }) request.set_bundleid(Repository().BundleId());
    if constexpr (requires { request.playerid(); }) request.set_playerid(Repository().PlayerId());
    return request;
}

// The original status of a failure. ErrorFilter hides most of them behind a general error.
StatusCode CauseOf(const std::exception& error);

template <class Reply>
Task<Reply> RecordStatus(Task<Reply> call, Ticket ticket) {
    try {
        Reply reply = co_await call;
        ticket->status = StatusCode::OK;
        co_return reply;
    } catch (const std::exception& error) {
        ticket->status = CauseOf(error);
        throw;
    }
}

template <class Reply, class Request>
Task<Reply> CallAsync(int correlationId, Method method, const Request& request, CancellationToken token,
                      Ticket ticket = {}) {
    const ZantorClient& client = ZantorClient::Instance();
    Metadata headers = client.GetHeaders();
    if (ticket && !ticket->requestId.empty()) headers["request-id"] = ticket->requestId;
    const Task<Reply> call =
        client.GetInvokerWithAuth(correlationId)
            .AsyncUnaryCall<Reply>(request, {method.service, method.name, std::move(headers),
                                             client.Deadline(), std::move(token)});
    return ticket ? RecordStatus(call, std::move(ticket)) : call;
}

// For requests without further fields.
struct NoFields {
    void operator()(const auto&) const {}
};

// The usual operation: one call through RequestWithAuthAsync. The request is created after the sign-in, and
// fill sets its remaining fields. map converts the reply to the result; if it throws, the call has failed. If
// the player signs out meanwhile, the call is dropped, because it would act for the next player.
template <class Result, class Message, class Reply, class Fill, class Map>
Task<Result> Request(Method method, CancellationToken token, Fill fill, Map map, Ticket ticket = {}) {
    return ZantorClient::RequestWithAuthAsync<Result>(
        [=, player = CurrentPlayerId()](int correlationId) -> Task<Result> {
            RequireSamePlayer(player);
            token.ThrowIfCancelled();
            auto request = ForPlayer<Message>();
            fill(request);
            co_return map(co_await CallAsync<Reply>(correlationId, method, request, token, ticket));
        });
}

// The same, but returns the reply itself.
template <class Message, class Reply, class Fill = NoFields>
ReplyTask<Reply> RequestReply(Method method, CancellationToken token, Fill fill = {}, Ticket ticket = {}) {
    const auto keep = [](Reply reply) { return std::optional(std::move(reply)); };
    return Request<std::optional<Reply>, Message, Reply>(method, std::move(token), std::move(fill), keep,
                                                         std::move(ticket));
}

// The same for calls without a result: returns true if the call succeeded.
template <class Message, class Reply = google::protobuf::Empty, class Fill = NoFields>
Task<bool> Send(Method method, CancellationToken token, Fill fill = {}, Ticket ticket = {}) {
    const auto isDone = [](const Reply&) { return true; };
    return Request<bool, Message, Reply>(method, std::move(token), std::move(fill), isDone,
                                         std::move(ticket));
}

Engine::DateTime ToUtc(const google::protobuf::Timestamp& timestamp);
Engine::DateTime ToLocal(const google::protobuf::Timestamp& timestamp);  // in the device's time zone
google::protobuf::Timestamp ToTimestamp(Engine::DateTime time);
}  // namespace ZantorSDK
