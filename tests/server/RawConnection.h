#pragma once
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

#include <string>

// A TCP connection that can send an incomplete request.
class RawConnection {
public:
    explicit RawConnection(int port, const std::string& text = {})
        : _socket(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in there{};
        there.sin_family = AF_INET;
        there.sin_port = htons(static_cast<std::uint16_t>(port));
        there.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        EXPECT_EQ(connect(_socket, reinterpret_cast<sockaddr*>(&there), sizeof there), 0);
        Send(text);
    }
    RawConnection(const RawConnection&) = delete;
    ~RawConnection() { close(_socket); }
    void Send(const std::string& text) const {
        EXPECT_EQ(send(_socket, text.data(), text.size(), MSG_NOSIGNAL), std::ssize(text));
    }
    std::string Reply() const {
        char text[256]{};
        return recv(_socket, text, sizeof text - 1, 0) > 0 ? text : "";
    }

private:
    int _socket;
};
