/*
 * Translates the save calls of the game into calls of ZantorClient and their replies into
 * outcomes. Changes carry the token of the current cancellation source and a ticket, which tells a
 * refusal from a missing reply when a call fails. Loading a slot and retrieving items take no
 * token, so CancelChanges does not reach them.
 */
#include "game/boot/ZantorSaveBackend.h"
#include "packages/zantor/ZantorClient.h"
#include "Protos/inventory.pb.h"

namespace Brisel {
using Engine::Task;
using ZantorSDK::CallTicket;
using ZantorSDK::ZantorClient;

namespace {
// The ticket matters only for a call that was not done. Success wins, whatever the ticket says.
SaveBackend::Outcome OutcomeOf(bool isDone, const CallTicket& ticket) {
    if (isDone) return SaveBackend::DONE;
    return ticket.IsRefused() ? SaveBackend::REFUSED : SaveBackend::NO_REPLY;
}

template <class Reply>
SaveBackend::Inventory Read(const std::optional<Reply>& reply, const CallTicket& ticket) {
    // Without a reply the totals stay empty, just as for an empty inventory, so callers must look
    // at the outcome before they use them.
    SaveBackend::Inventory inventory{OutcomeOf(reply.has_value(), ticket), {}};
    if (reply)
        for (const auto& item : reply->items()) inventory.totals.push_back({item.name(), item.totalamount()});
    return inventory;
}
}  // namespace

Task<SaveBackend::Outcome> ZantorSaveBackend::SaveStorage(std::string slot, std::string data) {
    const auto ticket = std::make_shared<CallTicket>();
    const bool isDone =
        co_await ZantorClient::SaveStorageAsync(std::move(data), std::move(slot), _changes->Token(), ticket);
    co_return OutcomeOf(isDone, *ticket);
}

Task<SaveBackend::Slot> ZantorSaveBackend::LoadStorage(std::string slot) {
    const auto loaded = co_await ZantorClient::LoadStorageAsync(std::move(slot));
    // Missing data and an empty string both become nullopt. Whether the load itself worked is told
    // by Result alone.
    const bool isEmpty = !loaded.Data || loaded.Data->empty();
    co_return Slot{loaded.Result, isEmpty ? std::nullopt : loaded.Data};
}

Task<SaveBackend::Outcome> ZantorSaveBackend::UpdateExtra(std::string extra) {
    const auto ticket = std::make_shared<CallTicket>();
    const bool isDone = co_await ZantorClient::UpdateExtraAsync(std::move(extra), _changes->Token(), ticket);
    co_return OutcomeOf(isDone, *ticket);
}

// The backend has separate calls for gains and losses, both with positive amounts.
Task<SaveBackend::Inventory> ZantorSaveBackend::ChangeItems(std::string requestId, InventoryItems changes) {
    const auto ticket = std::make_shared<CallTicket>(CallTicket{std::move(requestId), {}});
    std::vector<ZantorSDK::DTOs::InventoryItem> items;
    for (const InventoryItem& change : changes) items.push_back({change.Name, std::abs(change.Amount)});
    // The first change chooses the call for the whole list, so the list must not be empty and its
    // amounts must share one sign. A change of -30 goes to DecreaseItemsAsync as 30.
    if (changes.front().Amount < 0)
        co_return Read(co_await ZantorClient::DecreaseItemsAsync(std::move(items), _changes->Token(), ticket),
                       *ticket);
    co_return Read(co_await ZantorClient::IncreaseItemsAsync(std::move(items), _changes->Token(), ticket),
                   *ticket);
}

Task<SaveBackend::Inventory> ZantorSaveBackend::RetrieveItems() {
    // This call takes no ticket, so Read gets a blank one, and no refusal noted by the client
    // reaches the outcome.
    co_return Read(co_await ZantorClient::RetrieveAllItemsAsync(), {});
}

void ZantorSaveBackend::CancelChanges() {
    // The new source is in place before the old one is cancelled, so a change started in response
    // to the cancellation gets a fresh token. Calls already running hold the old token.
    const auto former = std::exchange(_changes, std::make_unique<Engine::CancellationSource>());
    former->Cancel();
}
}  // namespace Brisel
