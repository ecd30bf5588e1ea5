// The game's line to its backend. The client's settings may name one on the net. Otherwise the game brings
// its own along: the local server as a child process, or the same backend inside the program, which follows
// the time of the game, for runs without a screen.
#pragma once
#include <filesystem>
#include <memory>
#include "engine/base/Result.h"
#include "game/boot/ZantorSaveBackend.h"

namespace ZantorSDK {
class InProcessServer;
class LocalServer;
}  // namespace ZantorSDK

namespace Brisel {
class BackendLink {
public:
    static BackendLink& Instance();
    BackendLink();
    ~BackendLink();

    // How the game's own backend is to be; set before the first Connect.
    bool isChild = false;
    std::filesystem::path folder;  // of the players' progress; empty: inside the program, and gone with it
    // Called when the game's own backend has been started, and with null when it is gone: whoever signs receipts
    // and accounts that it is to believe does so with Sign.
    std::function<void(BackendLink*)> onOwnBackend;
    std::string Sign(const std::string& text);

    // The address of the app server. It is a part of the local server, which begins here; in a run without a
    // screen the device answers for it.
    std::string StartAppServer();
    // Again after a soft restart. A backend named in the settings holds over the given one, and without either it
    // is the game's own. Fails only if that one cannot be started: its disk is full, or may not be written.
    // Throws when the settings name an address that is none.
    Engine::Result<> Connect(const std::string& address = "");
    // The game's own backend has no room for what it is to keep; so it cannot answer either.
    bool IsDiskFull() const;
    // It may have lost the player, who then gets a new account there.
    bool IsHomeless() const { return _isHomeless; }
    // His session had ended in mid-game, and he has a new one. Nothing more goes out before it is known that he has not
    // played on elsewhere meanwhile.
    Engine::Task<> CatchUp();
    ZantorSaveBackend& Saves() { return _saves; }
    void LetSavesArrive();  // the game is over: what is on its way gets up to 3 s

    const std::shared_ptr<ZantorSDK::InProcessServer>& Inside() const { return _inside; }
    const std::unique_ptr<ZantorSDK::LocalServer>& Child() const { return _child; }

private:
    void ConnectTo(const std::string& address);
    bool ConnectElsewhere(const std::string& address);
    Engine::Result<std::string> StartOwn();
    std::string AppServer() const;
    bool StartChild();
    void StartAgain();
    Engine::Task<> KeepChildAlive();
    Engine::Task<bool> MoveIn();
    Engine::Result<> StartInside();

    bool _isOwnInUse = false;  // it may be there as the app server only
    bool _isHomeless = false;
    std::unique_ptr<ZantorSDK::LocalServer> _child;
    std::shared_ptr<ZantorSDK::InProcessServer> _inside;
    ZantorSaveBackend _saves;
};
}  // namespace Brisel
