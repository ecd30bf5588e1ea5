/*
 * Draws the workshop's offers at random, weighted by what the player carries. The constructor
 * counts the carried weapons by reach and turns their families into weights. Draw then fixes the
 * number of weapons and calls Add for each offer; Add repeats TryWeapon or TryRelic until it gets
 * an index that is new to _row, and falls back to AddAnyRemaining. The static methods need no
 * object; the grade draw among them serves both the offers and DrawRelic.
 */
#include "game/player/equipment/StageOffers.h"
#include <algorithm>
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "game/player/equipment/EquipmentViewModel.h"
#include "game/tables/Constants.h"
#include "game/tables/hero/HeroEquipmentTable.h"
#include "game/tables/hero/StageRelicTable.h"
#include "game/tables/stage/StageEquipmentAppearTable.h"
#include "game/tables/stage/StageTable.h"
#include "game/tables/TableExtension.h"
#include "packages/logging/Log.h"
#include "packages/utility/Util.h"

namespace Brisel {
using MasterData::EquipmentFeatureType;
using MasterData::EquipmentType;
using MasterData::WeaponDistanceType;
using VelmorGames::Utility::Util;
namespace Constants = MasterData::Constants;
namespace TableExtension = MasterData::Extension::TableExtension;

namespace {
constexpr int MAX_ATTEMPTS = 1000;
constexpr int GUARANTEED_WEAPONS = 2, LAST_STAGE_WITH_GUARANTEED_WEAPONS = 10;
constexpr int FAMILIES = MasterData::COUNT_OF<EquipmentFeatureType>;
}  // namespace

StageOffers::StageOffers(const ViewModel::EquipmentViewModel& equipment, int stage)
    : _stage(stage),
      _carried(equipment.CarriedWeapons()),
      _familyWeights(FAMILIES, Constants::DEFAULT_FEATURE_TYPE_POINT) {
    // The count reads _carried, which the initializer list has already filled. In the loop below,
    // a weapon with two families raises both weights, and None entries raise nothing.
    std::tie(_near, _far) = GetEquippedWeaponDistanceTypeAmount();
    for (const auto* weapon : _carried)
        for (const EquipmentFeatureType family : weapon->EquipmentFeatures)
            if (family != EquipmentFeatureType::None)
                _familyWeights.at(static_cast<std::size_t>(family)) +=
                    Constants::MULTIPLY_FEATURE_TYPE_POINT_PER_EQUIPPED;
}

StageOffers::Row StageOffers::Draw(int amount, bool isFirst) {
    // IsOffered searches _row, so leftovers from an earlier draw would block their items.
    _row.clear();
    const int weapons = CountWeapons(amount, isFirst);
    for (int i = 0; i < amount; ++i)
        Add(i < weapons ? EquipmentType::StageWeapon : EquipmentType::StageRelic);
    return _row;
}

int StageOffers::CountWeapons(int amount, bool isFirst) const {
    int weapons = 0;
    for (int i = 0; i < amount; ++i) {
        const bool isGuaranteed =
            isFirst && i < GUARANTEED_WEAPONS && _stage <= LAST_STAGE_WITH_GUARANTEED_WEAPONS;
        // In a first draw of 3 offers at stage 10, the first two count as weapons and the third
        // has an even chance. At stage 11, all three have an even chance.
        weapons += Util::RandomRange(0, 100) < (isGuaranteed ? 100 : 50);
    }
    return weapons;
}

void StageOffers::Add(EquipmentType type) {
    // Each attempt draws the grade and the other traits anew, so a combination without items does
    // not block the offer.
    for (int attempt = 0; attempt < MAX_ATTEMPTS; ++attempt) {
        const int index = type == EquipmentType::StageWeapon ? TryWeapon() : TryRelic();
        if (index != 0 && !IsOffered(index)) return _row.push_back({type, index, {}});
    }
    AddAnyRemaining(type);
}

void StageOffers::AddAnyRemaining(EquipmentType type) {
    std::vector<int> left;
    const auto collect = [&](const auto& rows) {
        for (const auto* row : rows)
            if (!IsOffered(row->EquipmentIndex)) left.push_back(row->EquipmentIndex);
    };
    if (type == EquipmentType::StageWeapon)
        collect(TableExtension::GetStageEquipmentTableList());
    else
        collect(TableExtension::GetStageRelicTableList());
    // The empty offer keeps the row at the requested length.
    if (left.empty()) return _row.push_back({});
    _row.push_back({type, Util::Choice(left), {}});
}

bool StageOffers::IsOffered(int index) const {
    return std::any_of(_row.begin(), _row.end(),
                       [&](const auto& offer) { return offer.equipmentIndex == index; });
}

const MasterData::StageRelicTable* StageOffers::DrawRelic(int stage) {
    for (int attempt = 0; attempt < MAX_ATTEMPTS; ++attempt) {
        const int grade = GetAppearEquipmentGrade(stage);
        const auto& candidates = TableExtension::GetStageRelicTableListForGrade(grade);
        if (!candidates.empty()) return Util::Choice(candidates);
    }
    const auto& all = TableExtension::GetStageRelicTableList();
    return all.empty() ? nullptr : Util::Choice(all);
}

// Swaps random pairs in place, as many times as there are entries. For an empty list the loop does
// not run, so no position is drawn from an empty range.
void StageOffers::ShuffleList(Row& list) {
    const int count = static_cast<int>(list.size());
    for (int i = 0; i < count; ++i) {
        const auto a = static_cast<std::size_t>(Util::RandomRange(0, count));
        const auto b = static_cast<std::size_t>(Util::RandomRange(0, count));
        std::swap(list[a], list[b]);
    }
}

// ---- grade and price

// The rates of the other rows are subtracted from that of the first.
int StageOffers::GetAppearEquipmentGrade(int stage) {
    std::vector<float> rates;
    for (const auto* row : TableExtension::GetStageEquipmentAppearTableList(stage)) {
        // With a default rate of 10, an increase of 2 and a first stage of 5, stage 10 gives 20; a
        // maximum of 15 would cap it at 15.
        rates.push_back(
            std::min(row->MaxRate,
                     row->DefaultRate + row->IncreaseRate * static_cast<float>(stage - row->MinAppearStage)));
        if (rates.size() > 1) rates[0] -= rates.back();
    }
    // Rates of 100, 20 and 5 have become 75, 20 and 5 here. A draw of 80 is not below 75 but below
    // 95, which gives grade 2. Had the first rate been 90, the sum would end at 90 and a draw of
    // 95 would give 0.
    const float draw = Engine::App().random.Range(0.0f, 100.0f);
    float sum = 0;
    for (std::size_t i = 0; i < rates.size(); ++i)
        if (draw < (sum += rates[i])) return static_cast<int>(i) + 1;
    return 0;
}

int StageOffers::GetEquipmentCost(int stage, int originCost) {
    const auto cost = static_cast<float>(originCost);
    // The rate is a percentage of the original cost: a cost of 25 at a rate of 50 is 37.5 before
    // truncation.
    return Engine::Truncate(cost +
                            TableExtension::GetStageTable(stage).StageEquipmentCostUpRate * 0.01f * cost);
}

// ---- one attempt; returns 0 if nothing matches

int StageOffers::TryWeapon() const {
    const int grade = GetAppearEquipmentGrade(_stage);
    const auto weight = [](int carried) {
        return Constants::MULTIPLY_DISTANCE_TYPE_POINT_PER_EQUIPPED * carried +
               Constants::DEFAULT_DISTANCE_TYPE_POINT;
    };
    const int near = weight(_near), far = weight(_far);
    // With weights of 70 for near and 50 for far, the draws 0 to 69 out of 120 values give near.
    const auto reach =
        Util::RandomRange(0, near + far) < near ? WeaponDistanceType::Near : WeaponDistanceType::Far;
    const auto family = static_cast<EquipmentFeatureType>(SetSelectEquipmentFeatureType());
    const auto candidates = TableExtension::GetStageEquipmentTableList(grade, reach, family);
    if (!candidates.empty()) return Util::Choice(candidates)->EquipmentIndex;
    Log::Verbose("SelectableEquipmentArea", "SetStageEquipmentData weaponList.Count = 0");
    return 0;
}

int StageOffers::TryRelic() const {
    const auto& candidates = TableExtension::GetStageRelicTableListForGrade(GetAppearEquipmentGrade(_stage));
    return candidates.empty() ? 0 : Util::Choice(candidates)->EquipmentIndex;
}

std::pair<int, int> StageOffers::GetEquippedWeaponDistanceTypeAmount() const {
    int near = 0, far = 0;
    for (const auto* weapon : _carried) {
        near += weapon->WeaponDistanceType == WeaponDistanceType::Near;
        far += weapon->WeaponDistanceType == WeaponDistanceType::Far;
    }
    return {near, far};
}

int StageOffers::SetSelectEquipmentFeatureType() const {
    const int draw = Util::RandomRange(0, Util::Sum(_familyWeights));
    // The running sum finds the family whose share contains the draw. With weights 10, 30 and 10,
    // a draw of 25 is not below 10 but below 40, so it gives family 1.
    int sum = 0;
    for (int family = 0; family < FAMILIES; ++family)
        if (draw < (sum += _familyWeights[static_cast<std::size_t>(family)])) return family;
    return static_cast<int>(EquipmentFeatureType::None);
}
}  // namespace Brisel
