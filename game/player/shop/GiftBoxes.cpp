/*
 * Manages a gift box per currency, with a daily amount and a random cool-down. The table supplies
 * limits and stage conditions, while giftBoxDataList holds what remains and when a box is ready
 * again. Callers should ask CheckActiveGiftBox before SetOpenGiftBox, which starts the cool-down,
 * uses up an amount and saves, but does not check the time or the stage itself.
 */
#include "game/player/shop/GiftBoxes.h"
#include "engine/base/Numbers.h"
#include "engine/core/Application.h"
#include "game/player/records/StageData.h"
#include "game/player/saves/SavedRecord.h"
#include "game/tables/shop/GiftBox.h"
#include "game/tables/TableExtension.h"

namespace Brisel::ViewModel {
using Helper::TimeHelper;
using MasterData::CurrencyType;
using namespace MasterData::Extension::TableExtension;

void GiftBoxes::InitializeGiftBoxes() {
    giftBoxDataList.clear();
    AddMissingBoxes();
}

void GiftBoxes::SetDefaultGiftBoxTimes() {
    // CheckActiveGiftBox accepts a time equal to the present, so the boxes are past their
    // cool-down at once.
    for (GiftBoxData& box : giftBoxDataList) box.nextActiveDateTime = TimeHelper::GetServerTimeUtc();
}

void GiftBoxes::AddMissingBoxes() {
    for (const MasterData::GiftBox* row : GetGiftBoxTableList()) {
        // Loaded boxes keep their amount and time; a missing one is added with its full amount.
        if (Find(row->CurrencyType)) continue;
        GiftBoxData& box = giftBoxDataList.emplace_back(row->CurrencyType);
        box.remainAmount = box.maxAmount = row->MaxAmountPerDay;
    }
}

void GiftBoxes::RefillAmounts() {
    const Engine::DateTime now = TimeHelper::GetServerTimeUtc();
    for (GiftBoxData& box : giftBoxDataList) {
        const auto* row = GetGiftBoxTable(box.giftCurrencyType);
        // A box whose currency is no longer in the table stays in the list unchanged.
        if (!row) continue;
        // With a MaxCooldown of 600, a box due in two hours becomes due in ten minutes, while one
        // due in five minutes keeps its time.
        box.remainAmount = box.maxAmount = row->MaxAmountPerDay;
        // A longer cool-down began with a clock that was ahead.
        box.nextActiveDateTime = std::min(box.nextActiveDateTime, now.AddSeconds(row->MaxCooldown));
    }
}

void GiftBoxes::SaveGiftBoxData() const {
    // GiftBoxData is an AUTOMATIC section, where the backend's version wins, so its saves are not
    // marked as progress.
    SaveRecord(ServerStorageId::GiftBoxData, giftBoxDataList, NO_PROGRESS);
}
void GiftBoxes::LoadGiftBoxDataFromServer(const std::string& jsonData) {
    LoadRecord(jsonData, giftBoxDataList);
    AddMissingBoxes();  // boxes added by a later version of the game
}

const GiftBoxData* GiftBoxes::Find(CurrencyType currencyType) const {
    for (const GiftBoxData& box : giftBoxDataList)
        if (box.giftCurrencyType == currencyType) return &box;
    return nullptr;
}

bool GiftBoxes::CheckActiveGiftBox(CurrencyType currencyType) const {
    const auto* row = GetGiftBoxTable(currencyType);
    const GiftBoxData* box = Find(currencyType);
    if (!row || !box || _stageData.ReachedMaxStage < row->ReachedMaxStageCondition) return false;
    return box->nextActiveDateTime <= TimeHelper::GetServerTimeUtc();
}

void GiftBoxes::SetOpenGiftBox(CurrencyType currencyType) {
    const auto* row = GetGiftBoxTable(currencyType);
    if (!row) return;
    if (!Find(currencyType)) giftBoxDataList.emplace_back(currencyType);
    // Find returns a pointer to const, but this method is not const, so the box may be changed.
    // The lookup comes after the insertion above and therefore finds a box.
    auto& box = const_cast<GiftBoxData&>(*Find(currencyType));
    const int seconds = Engine::App().random.Range(row->MinCooldown, row->MaxCooldown);
    box.nextActiveDateTime = TimeHelper::GetServerTimeUtc().AddSeconds(seconds);
    box.SetUseRemainAmount();
    Log::Verbose("PlayerViewModel", "SetOpenGiftBox CurrencyType: {0}, randTime(s) = {1}",
                 boost::describe::enum_to_string(currencyType, ""), seconds);
    SaveGiftBoxData();
}

std::pair<int, int> GiftBoxes::GetGiftBoxAmount(CurrencyType currencyType) const {
    const GiftBoxData* box = Find(currencyType);
    return box ? std::pair(box->remainAmount, box->maxAmount) : std::pair(0, 0);
}

int GiftBoxes::GetGifBoxCurrencyAmount(CurrencyType currencyType) const {
    const auto* row = GetGiftBoxTable(currencyType);
    if (!row) return 0;
    const int stage =
        currencyType == CurrencyType::Gpoint ? _stageData.SelectStage : _stageData.ReachedMaxStage;
    // Adding 1 keeps stage 0 from giving a base of zero. With a default of 100, stage 4 and rates
    // of 10 and 20, the base is 500 and the random bonus lies between 50 and 100, so the result is
    // between 550 and 600.
    const int base = row->DefualtValue * (stage + 1);
    const auto part = [&](float rate) { return rate * 0.01f * static_cast<float>(base); };
    return base + Engine::Truncate(
                      Engine::App().random.Range(part(row->MinAddRewardRate), part(row->MaxAddRewardRate)));
}

void GiftBoxes::ResetGiftBoxRemainAmount() {
    RefillAmounts();
    SaveGiftBoxData();
}

void GiftBoxes::CheatResetGiftBox(bool isOnlyTimeReset) {
    SetDefaultGiftBoxTimes();
    // With isOnlyTimeReset the boxes become ready but keep their used amounts. Refilling
    // afterwards does not delay them, as RefillAmounts can only bring a time forward.
    if (!isOnlyTimeReset) RefillAmounts();
    SaveGiftBoxData();
}
}  // namespace Brisel::ViewModel
