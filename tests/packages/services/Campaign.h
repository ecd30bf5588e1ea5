// A campaign of the publisher for tests: two tournament games, three store games, their icons and a video.
#pragma once
#include <functional>
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/device/ScriptedDevice.h"
#include "engine/render/Png.h"
#include "packages/services/web/CampaignData.h"
#include "packages/services/web/InsideAppServer.h"

// The reply function that the constructor installs keeps a pointer to this object, so a Campaign
// must stay alive, and at its address, for as long as the device may send requests.
class Campaign {
public:
    // Makes the campaign's icons available in the device's network, and the video that a test writes to the
    // file "video" in the data folder.
    explicit Campaign(Engine::ScriptedDevice& device) : _folder(device.DataFolder()) {
        // Icon and video requests are answered here. The rest, including those for the campaign
        // itself, go to a server that the function owns and that works in the same data folder.
        device.web = [this, server = VelmorGames::InsideAppServer(device, _folder)](
                         const Engine::WebRequest& request) {
            // The part after the last slash, so "icons/rook" gives "rook".
            const std::string name = request.address.substr(request.address.rfind('/') + 1);
            if (request.address.find("/icons/") != std::string::npos)
                return Engine::WebReply{200, Icon(name), ""};
            // Read at each request, so a test may write or exchange the file after this object is
            // made, but has to do so before the first video is requested.
            if (request.address.find("/videos/") != std::string::npos)
                return Engine::WebReply{200, *Engine::ReadFile(_folder / "video"), ""};
            return server(request);
        };
    }
    // Replaces the whole app-server.json, so entries written there earlier, such as "versions",
    // are lost. With more = 2, Sequel0 and Sequel1 are added to both the skillz and the store
    // list.
    void Announce(int more = 0) const {
        using Apps = std::vector<VelmorGames::CampaignAppDescription>;
        const auto rook = App("Tin Rook", "Chess with one piece too many.", 3),
                   post =
                       App("Marble Post", "Roll a letter down nine stairs. The fastest one counts.", 9, true),
                   sugar = App("Sugar Rush Hour", "Everybody wants into the same cup.", 1),
                   drum = App("Drum Major", "A parade of one.", 7),
                   lamp = App("Lamp Lighter", "The night is long, and so is the street.", 4);
        // The lists are given by position; reordering members in CampaignData would move games to
        // other lists without an error.
        VelmorGames::CampaignData data{false, Apps{post}, Apps{rook, sugar, post}, Apps{rook, post},
                                       Apps{sugar, drum, lamp}};
        // The name has no space because App() cuts the id at the first one: "Sequel 0" and "Sequel
        // 1" would share the id "sequel".
        for (int i = 0; i < more; ++i)
            for (auto* apps : {&data.skillzApps, &data.storeApps})
                (*apps)->push_back(App("Sequel" + std::to_string(i), "More of the same.", 0));
        // Only the copy in the store list gets the long text.
        if (more > 0) data.storeApps->front().desc = LongText();
        const auto written =
            Engine::ReplaceFile(_folder / "app-server.json", "{\"campaigns\":" + Engine::ToJson(data) + "}");
        if (!written) throw std::runtime_error(written.Why());
    }

    // Template of the entry for one game.
    static std::string Card(const std::string& name) {
        // The two attributes refer to the child objects by name, so both places must change
        // together. The name is inserted as it is and must not contain quotes.
        return "<Object name='" + name +
               "'><CampaignAppElementBase iconImage='Icon' appNameLabel='Name'/><Object name='Icon'><Image/>"
               "</Object><Object name='Name'><Text/></Object></Object>";
    }
    static std::vector<std::string> IconRequests(const Engine::ScriptedDevice& device) {
        std::vector<std::string> all = device.RecordedCalls(Engine::RecordedCall::REQUEST);
        std::erase_if(all, [](const auto& line) { return line.find("icons/") == line.npos; });
        return all;
    }

private:
    // 60 times 28 characters, six of which are not ASCII: 1680 characters but 2040 bytes in UTF-8,
    // so counting or cutting by bytes gives a different result.
    static std::string LongText() {
        std::string text;
        for (int i = 0; i < 60; ++i) text += "Großer Spaß für große Füße. ";
        return text;
    }
    // The id is the first word in lower case, "tin" for "Tin Rook", and it ends the bundle ID and
    // all addresses. Games therefore need different first words.
    static VelmorGames::CampaignAppDescription App(const std::string& name, const std::string& desc,
                                                   int weight, bool isNew = false) {
        const std::string id = Engine::ToLower(name.substr(0, name.find(' ')));
        return {.name = name,
                .desc = desc,
                .skillzID = "",
                .appleID = "",
                .bundleID = "com.velmor." + id,
                .iconUrl = "http://127.0.0.1:1/icons/" + id,
                .videoUrl = "http://127.0.0.1:1/videos/" + id,
                .isNew = isNew,
                .weight = weight,
                .link = "https://games.example/" + id};
    }
    // A disc whose colour depends on the name.
    std::string Icon(const std::string& name) const {
        constexpr int SIZE = 100;
        Engine::Bitmap disc{SIZE, SIZE, {}};
        // The bits set here keep the colour different from 0, which marks the pixels outside the
        // disc.
        const auto color = static_cast<std::uint32_t>(std::hash<std::string>()(name)) | 0xFF404040;
        // Pixels are appended row by row, so y must be the outer loop. At x = 50, y = 3 has
        // distance 47 and is coloured; y = 2 has distance 48 and is not.
        for (int y = 0; y < SIZE; ++y)
            for (int x = 0; x < SIZE; ++x) disc.pixels.push_back(std::hypot(x - 50, y - 50) < 48 ? color : 0);
        // The picture takes a detour through a file to get its encoded bytes; each call overwrites
        // the previous icon.
        Engine::WritePng(disc, _folder / "icon");
        return *Engine::ReadFile(_folder / "icon");
    }

    std::filesystem::path _folder;
};
