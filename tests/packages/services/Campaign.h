// A campaign of the maker for tests: two games with tournaments, three of the store, their icons, and a film.
#pragma once
#include "engine/base/Files.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/render/Png.h"
#include "packages/services/web/InsideAppServer.h"
#include "tests/packages/widgets/MakeFilm.h"

class Campaign {
public:
    // From now on the device's network has what the campaign names.
    explicit Campaign(Engine::ScriptedDevice& device) : _folder(device.DataFolder()) {
        FilmMaker::Make(_folder / "film-of-the-server", 20, 10);
        const std::string film = *Engine::ReadFile(_folder / "film-of-the-server");
        device.web = [film, server = VelmorGames::InsideAppServer(device, _folder)](const auto& request) {
            if (request.address.find("/icons/") != std::string::npos)
                return Engine::WebAnswer{200, Icon(), ""};
            if (request.address.find("/films/") != std::string::npos) return Engine::WebAnswer{200, film, ""};
            return server(request);
        };
    }
    void Announce() const {
        const auto written = Engine::ReplaceFile(_folder / "app-server.json", R"({"campaigns": {
            "mainApps": [)" + App("Cup", 1) + "," + App("Rook", 9) + "," + App("Post", 5) +
                                                                                  R"(],
            "videoApps": [)" + App("Rook", 9) + R"(],
            "skillzApps": [)" + App("Post", 3) + "," + App("Rook", 9, true) + R"(],
            "storeApps": [)" + App("Cup", 1) + "," + App("Drum", 7) + "," + App("Lamp", 4) +
                                                                                  "]}}");
        if (!written) throw std::runtime_error(written.Why());
    }

private:
    static std::string App(const std::string& name, int weight, bool isNew = false) {
        const std::string id = Engine::ToLower(name);
        return R"({"name":"Tin )" + name + R"(","desc":"About a )" + id + R"(.","bundleID":"com.velmor.)" +
               id + R"(","iconUrl":"http://127.0.0.1:1/icons/)" + id +
               R"(","videoUrl":"http://127.0.0.1:1/films/)" + id + R"(","link":"https://games.example/)" +
               id + R"(","weight":)" + std::to_string(weight) + (isNew ? R"(,"isNew":true})" : "}");
    }
    static std::string Icon() {
        return Engine::EncodePng({32, 32, std::vector<std::uint32_t>(32 * 32, 0xFF3DC2FF)});
    }

    std::filesystem::path _folder;
};
