/*
 * Checks a table of addresses against two questions: whether the host is this device, and whether
 * the address may be opened.
 */
#include "engine/base/Addresses.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Addresses, AreOpenableIfSecureOrLocal) {
    struct {
        std::string address;
        bool isLocal, isOpenable;
    } const cases[] = {
        {"http://127.0.0.1:8080/terms", true, true},
        {"http://localhost:8080/terms", true, true},
        {"https://[::1]?a=1", true, true},
        {"http://localhost/?" + std::string(1'000'000, 'a'), true, true},
        {"https://example.com/a?b=1", false, true},
        {"market://details?id=com.velmor.brisel", false, true},
        {"http://example.com", false, false},
        {"http://127.0.0.1.example.com", false, false},
        {"http://127.0.0.1:80@example.com", false, false},
        {"http://127.0.0.1:80.example.com", false, false},
        {"http://localhost\n", false, false},
        {"https://a\n", false, false},
        {"https://a b", false, false},
        {"file:///etc/passwd", false, false},
        {"javascript:1", false, false},
        {"", false, false},
    };
    // Messages are cut because one address has a million characters.
    for (const auto& each : cases) {
        EXPECT_EQ(IsLocalhost(each.address), each.isLocal) << each.address.substr(0, 100);
        EXPECT_EQ(IsOpenableAddress(each.address), each.isOpenable) << each.address.substr(0, 100);
    }
}
