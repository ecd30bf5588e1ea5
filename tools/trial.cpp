// Tries whether a player can lose anything.
//
// trial SEED STARTS: the player of ProgressJourney, for so many starts. Prints the first fault.
//
// trial live FOLDER SEED: a player on the real device, with the real server, who goes on until somebody ends the
// program, however he does it. Before each frame ends he prints what he has ("has" and a digest), and what is
// certain to be on the disk ("kept"). The next one first prints what he has found ("found"), which must be
// something that his forerunner has had, and nothing older than what was kept. tools/trial compares them.
#include <cstdio>
#include "engine/base/Crypto.h"
#include "engine/device/DesktopDevice.h"
#include "tests/journeys/ProgressTrial.h"

using namespace Engine;

namespace {
int TryStarts(unsigned seed, int starts) {
    const std::filesystem::path folder =
        std::filesystem::path("/dev/shm") / ("brisel-trial-" + NewSecureId());
    ProgressTrial trial(folder, seed);
    trial.Live(starts);
    std::filesystem::remove_all(folder);
    std::printf("seed %u: %d starts %s\n", seed, trial.starts,
                trial.fault.empty() ? "well" : trial.fault.c_str());
    return trial.fault.empty() ? 0 : 1;
}

std::string Digest() {
    const AllBelongings all = AllBelongings::Now();
    std::string text = ToJson(all.money);
    for (const auto& [slot, section] : all.sections) text += slot + section;
    return ToHex(Md5(text));
}

void Tell(const std::string& line) {
    std::puts(line.c_str());
    std::fflush(stdout);
}

void Load(Application& app) {
    app.scenes.Load("Boot");
    app.scenes.FindFirst<Brisel::EntryPointLoader>()->SetEnabled(false);
    app.RunFrame();
    auto& installer = app.project.Resolve<Brisel::Installer::ProjectInstaller>();
    Brisel::EntryPointPageController::Prepare(installer);
    installer.InitializeViewModel();
    bool isLoaded = false;
    Brisel::Login::Screen screen;
    screen.Tell = [](Brisel::Login::Trouble trouble) -> Task<> {
        Tell("trouble " + std::to_string(static_cast<int>(trouble)));
        co_await Delay(1, Clock::Real);
    };
    app.Run([&isLoaded, screen]() -> Task<> {
        co_await Brisel::Login::SignInAndLoad(screen);
        isLoaded = true;
    });
    while (!isLoaded) app.RunFrame();
}

int Live(const std::filesystem::path& folder, unsigned seed) {
    DesktopDevice device({.dataFolder = folder.string(), .size = {90, 160}});
    Application app(device);
    auto& link = app.Get<Brisel::BackendLink>();
    link.folder = folder / "backend";
    link.isChild = true;
    Load(app);
    Tell("found " + Digest());
    Random dice(seed);
    RandomDeeds deeds(dice);
    deeds.Begin(AllBelongings::Now().money);
    long waiting = -1;  // the number of changes up to which the last digest goes
    std::string digest;
    for (;;) {
        if (waiting < 0 || device.Preferences().Kept() >= waiting) {
            if (waiting >= 0 && !device.Preferences().IsRefused()) Tell("kept " + digest);
            for (int i = dice.Range(1, 4); i > 0; --i) deeds.DoOne();
            if (Brisel::Helper::RunState::Get().gameMode == MasterData::GameMode::Manual) continue;
            digest = Digest();
            Tell("has " + digest);
            device.Preferences().Hurry();
            waiting = device.Preferences().Changes();
        }
        app.RunFrame();
    }
}
}  // namespace

int main(int count, char** words) {
    if (count == 4 && std::string(words[1]) == "live")
        return Live(words[2], static_cast<unsigned>(std::stoul(words[3])));
    if (count == 3) return TryStarts(static_cast<unsigned>(std::stoul(words[1])), std::stoi(words[2]));
    std::fputs("trial SEED STARTS | trial live FOLDER SEED\n", stderr);
    return 2;
}
