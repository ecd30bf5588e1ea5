// Generates the 21 rule tables from the hand-written sheets, and the list of pictures that they name. Run it
// in the top folder of the sources.
// --check: writes nothing, and fails if a file is not up to date.
#include <cstdio>
#include "engine/base/Files.h"
#include "game/tables/AllTables.h"
#include "tools/masterdata-maker/Equipment.h"
#include "tools/masterdata-maker/Sheet.h"
#include "tools/masterdata-maker/Sprites.h"
#include "tools/masterdata-maker/Stages.h"
#include "tools/masterdata-maker/TableText.h"

namespace Maker {
using namespace MasterData;

// Brings the table files up to date: Make builds the rows, and an Output compares their text with
// the file on disk and replaces the file only if they differ. In check mode Output just counts and
// names the differing files, and Make turns that count into the exit code. Some tables are
// computed, others are copied straight from their sheet. The copied heroes, growth and offers also
// feed later steps, so they must be read before the weapon positions and the list of pictures.
class Output {
public:
    explicit Output(bool onlyCheck) : _onlyCheck(onlyCheck) {}

    template <class Row>
    void Write(const std::vector<Row>& rows) {
        WriteFile("resources/MasterData/" + BaseManager<Row>::TableName() + ".tsv", TextOf(rows));
    }
    // For tables whose sheet has the same columns; unused ones may be missing.
    template <class Row>
    std::vector<Row> Copy() {
        auto rows = ReadSheet<Row>(BaseManager<Row>::TableName());
        // TextOf takes its own copy of the rows and numbers that, so the rows returned here keep
        // the Index that ReadSheet gave them.
        Write(rows);
        return rows;
    }
    void WriteFile(const std::string& path, const std::string& text) {
        // A file that cannot be read counts as changed, so a new table is created, or reported in
        // check mode.
        const auto old = Engine::ReadFile(path);
        if (old && *old == text) return;
        ++_changes;
        std::printf(_onlyCheck ? "%s is not up to date with its sheets\n" : "%s\n", path.c_str());
        // Returning instead of failing lets one check name every outdated file.
        if (_onlyCheck) return;
        // The exception ends the run, but files replaced before it stay replaced.
        if (const auto written = Engine::ReplaceFile(path, text); !written)
            throw std::runtime_error(written.Why());
    }
    int Changes() const { return _changes; }

private:
    bool _onlyCheck;
    int _changes = 0;
};

int Make(bool onlyCheck) {
    Output out(onlyCheck);
    const Curves curves = Curves::Read();
    const Equipment equipment = MakeEquipment(curves);
    out.Write(equipment.equipment);
    out.Write(equipment.specials);
    out.Write(equipment.relics);
    const Stages stages = MakeStages(curves);
    out.Write(stages.stages);
    out.Write(stages.monsters);
    out.Write(stages.groups);
    out.Write(MakeFamilies());

    const auto heroes = out.Copy<HeroTable>();
    // Largest weapon count of all heroes: 4, 6 and 5 give 6. Without heroes it stays 0.
    int mostWeapons = 0;
    for (const HeroTable& hero : heroes) mostWeapons = std::max(mostWeapons, hero.MaxWeaponCount);
    out.Write(MakeWeaponPositions(mostWeapons));

    const auto offers = out.Copy<Shop>();
    const auto growth = out.Copy<PlayerGrowthTable>();
    out.Copy<PlayerGrowthValueTable>();
    out.Copy<AttendancePass>();
    out.Copy<BossBoxTable>();
    out.Copy<DefaultAbilityValueTable>();
    out.Copy<DropItemTable>();
    out.Copy<GiftBox>();
    out.Copy<HeroEquipmentMergeTable>();
    out.Copy<MonsterSpecialAbilityTable>();
    out.Copy<StageEquipmentAppearTable>();
    out.Copy<TutorialTable>();

    out.WriteFile("art/sprites/tables.tsv", SpriteList(equipment, heroes, growth, offers));
    // A normal run returns 0 even if it rewrote files; only a check with differences returns 1.
    // Errors end with 2 in main, so a caller can tell them apart.
    return onlyCheck && out.Changes() ? 1 : 0;
}
}  // namespace Maker

int main(int count, char** arguments) try {
    const bool onlyCheck = count == 2 && std::string_view(arguments[1]) == "--check";
    // Refusing other words keeps a misspelt --check from writing the files.
    if (count > 1 && !onlyCheck) {
        std::fputs("masterdata [--check]\n", stderr);
        return 2;
    }
    return Maker::Make(onlyCheck);
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 2;
}
