#include "server/keys/KeyFile.h"

#include <gtest/gtest.h>
#include <linux/filter.h>
#include <linux/seccomp.h>
#include <sys/prctl.h>
#include <sys/syscall.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cerrno>
#include <cstddef>
#include <set>
#include <thread>

#include "engine/base/Crypto.h"

namespace {
struct KeyFile : testing::Test {
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("brisel-key-" + Engine::NewSecureId());
    ~KeyFile() override { std::filesystem::remove_all(folder); }
};

// Makes all system calls for hard links fail in this process, as on a memory stick.
void ForbidHardLinks() {
    sock_filter steps[] = {
        BPF_STMT(BPF_LD | BPF_W | BPF_ABS, offsetof(seccomp_data, nr)),
        BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, SYS_linkat, 1, 0),
        BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, SYS_link, 0, 1),
        BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_ERRNO | EPERM),
        BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_ALLOW),
    };
    const sock_fprog program{std::size(steps), steps};
    prctl(PR_SET_NO_NEW_PRIVS, 1, 0, 0, 0);
    prctl(PR_SET_SECCOMP, SECCOMP_MODE_FILTER, &program);
}
}  // namespace

TEST_F(KeyFile, IsCreatedOnceByConcurrentCallers) {
    for (int round = 0; round < 20; ++round) {
        std::string keys[8];
        std::vector<std::thread> programs;
        for (std::string& key : keys)
            programs.emplace_back(
                [&] { key = Server::ReadOrCreateKey(folder / std::to_string(round) / "key"); });
        for (std::thread& program : programs) program.join();
        EXPECT_EQ(std::set(std::begin(keys), std::end(keys)).size(), 1u);
    }
}

TEST_F(KeyFile, IsCreatedWithoutHardLinks) {
    const pid_t process = fork();
    if (process == 0) {
        ForbidHardLinks();
        std::error_code refused;
        std::filesystem::create_hard_link("/proc/self/exe", folder, refused);
        _exit(refused == std::errc::operation_not_permitted &&
                      Server::ReadOrCreateKey(folder / "key") == Server::ReadOrCreateKey(folder / "key")
                  ? 0
                  : 1);
    }
    int status = -1;
    waitpid(process, &status, 0);
    EXPECT_EQ(status, 0);
}
