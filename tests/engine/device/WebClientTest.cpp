/*
 * Tests WebClient against a real socket on the local machine. TinyServer answers from its own
 * thread with a fixed text and keeps the raw request, so the tests can check the exact bytes sent.
 * The Send helper turns the client's delayed callback into a plain return value by emptying the
 * ReplyQueue until the reply is there.
 */
#include "engine/device/WebClient.h"

#include <arpa/inet.h>
#include <gmock/gmock.h>
#include <sys/socket.h>
#include <unistd.h>

using namespace Engine;
using testing::HasSubstr;

namespace {
// Sends the given reply to each request and stores the request.
class TinyServer {
public:
    // The port is left at 0, so the system picks a free one and getsockname reads it back. The
    // socket already listens before the thread starts, so a client that connects early waits in
    // the queue and is not refused.
    explicit TinyServer(std::string reply) : _reply(std::move(reply)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t length = sizeof address;
        ::bind(_socket, reinterpret_cast<sockaddr*>(&address), length);
        ::listen(_socket, 8);
        ::getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &length);
        port = ntohs(address.sin_port);
        _thread = std::thread([this] { Serve(); });
    }
    // The shutdown wakes the thread from accept with an error, which ends its loop and lets join
    // return. Closing comes last, because the thread must not use a descriptor number that may
    // already belong to something else.
    ~TinyServer() {
        ::shutdown(_socket, SHUT_RDWR);
        _thread.join();
        ::close(_socket);
    }
    std::string Address() const { return "http://127.0.0.1:" + std::to_string(port) + "/x"; }
    int port = 0;
    std::string lastRequest;  // safe to read after the reply has arrived

private:
    void Serve() {
        // Closing in the loop's step also covers the continue below, so the caller is hung up on
        // with or without a reply.
        for (int caller; (caller = ::accept(_socket, nullptr, nullptr)) >= 0; ::close(caller)) {
            char part[4096];
            const ssize_t length = ::recv(caller, part, sizeof part, 0);
            // recv returns -1 on failure. Without the max, the cast would turn that into a huge
            // length.
            lastRequest.assign(part, static_cast<std::size_t>(std::max<ssize_t>(length, 0)));
            if (_reply.empty()) continue;
            ::send(caller, _reply.data(), _reply.size(), MSG_NOSIGNAL);
        }
    }
    int _socket = ::socket(AF_INET, SOCK_STREAM, 0);
    std::string _reply;
    std::thread _thread;
};

// Waits up to 500 * 10 ms = 5 seconds. A status of -1 marks that nothing has come yet and is also
// returned, with an empty error, when the time runs out. The queue is declared before the client
// so that it outlives it.
WebReply Send(WebRequest request) {
    ReplyQueue replies;
    WebClient client(replies);
    WebReply reply{-1, "", ""};
    client.Send(std::move(request), [&reply](const WebReply& arrived) { reply = arrived; });
    for (int i = 0; i < 500 && reply.status == -1; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        // The callback runs here, on the test's thread, so the reply needs no lock.
        for (const auto& call : replies.Take(i)) call();
    }
    return reply;
}
}  // namespace

TEST(WebClient, SendsHeadersAndEncodedBodies) {
    TinyServer server("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhi");
    EXPECT_EQ(Send({.address = server.Address(), .headers = {{"cp-pfm", "2"}}}).body, "hi");
    EXPECT_THAT(server.lastRequest,
                testing::AllOf(HasSubstr("GET /x HTTP/1.1\r\n"), HasSubstr("cp-pfm: 2\r\n")));

    // A form body is percent-encoded byte by byte: { becomes %7b, the colon %3a, the space %20,
    // and é its two UTF-8 bytes %c3%a9, while letters and digits stay.
    Send({.method = WebRequest::POST_FORM,
          .address = server.Address(),
          .body = R"({"count":2} é)",
          .headers = {{"Content-Type", "application/json"}}});
    EXPECT_THAT(server.lastRequest,
                testing::AllOf(HasSubstr("POST /x"), HasSubstr("Content-Type: application/json\r\n"),
                               HasSubstr("\r\n\r\n%7b%22count%22%3a2%7d%20%c3%a9")));
    // The caller's Content-Type must replace the usual one for forms,
    // application/x-www-form-urlencoded, and not be sent beside it.
    EXPECT_THAT(server.lastRequest, testing::Not(HasSubstr("urlencoded")));

    // The explicit length 3 keeps the zero byte, at which a plain literal would end. The 7 below
    // counts four line-break characters and these three bytes, which PUT sends unencoded.
    Send({.method = WebRequest::PUT, .address = server.Address(), .body = std::string("a\0b", 3)});
    EXPECT_THAT(server.lastRequest,
                testing::AllOf(HasSubstr("PUT /x"), HasSubstr(std::string("\r\n\r\na\0b", 7))));
}

TEST(WebClient, DistinguishesMissingReplyFromErrorStatus) {
    TinyServer bad("HTTP/1.1 503 Busy\r\nContent-Length: 4\r\n\r\nbusy");
    const WebReply busy = Send({.address = bad.Address()});
    // An error status is still a reply: it has arrived and keeps its body, but is not Ok.
    EXPECT_TRUE(busy.Arrived());
    EXPECT_FALSE(busy.Ok());
    EXPECT_EQ(busy.body, "busy");

    const TinyServer silent("");
    // Four ways to get no reply: a server that hangs up, a port where normally nobody listens, a
    // scheme that is not for the web, and https spoken to a plain http server.
    for (const std::string& address :
         {silent.Address(), std::string("http://127.0.0.1:1/"), std::string("file:///etc/passwd"),
          std::string("https://127.0.0.1:" + std::to_string(bad.port))}) {
        // The limit of 2 seconds lies below the 5 that Send waits, so the client's own error text
        // arrives before the helper gives up.
        const WebReply none = Send({.address = address, .timeLimit = 2});
        EXPECT_FALSE(none.Arrived()) << address;
        EXPECT_NE(none.error, "") << address;
    }
}
