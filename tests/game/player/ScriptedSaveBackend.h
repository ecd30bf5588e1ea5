// A backend for tests. Like the real one, it executes each request id once. The test can delay or refuse
// requests, and lose them or their replies.
#pragma once
#include <functional>
#include <map>
#include <set>
#include "game/player/saves/UploadQueue.h"

// The two functions are asked anew for each request, and the outcome is decided after the first
// delay. A test that replaces outcomeOfRequest therefore also affects requests that are still on
// their way.
class ScriptedSaveBackend : public Brisel::SaveBackend {
public:
    // LOSE_REPLY differs from LOSE_REQUEST just for item changes, which are then made without an
    // answer. A storage save is dropped in both cases.
    enum RequestOutcome { REPLY, REFUSE, LOSE_REQUEST, LOSE_REPLY };
    std::function<RequestOutcome()> outcomeOfRequest = [] { return REPLY; };
    std::function<double()> delay = [] { return 0.0; };  // seconds, on the way there and back

    std::map<std::string, std::int64_t> items;
    std::map<std::string, std::string> slots;
    std::vector<std::string> log;  // changes such as "1100+5" and saved slots, in order of arrival
    std::string extra;

    Engine::Task<Outcome> SaveStorage(std::string slot, std::string data) override {
        co_await Engine::Delay(delay(), Engine::Clock::Real);
        const RequestOutcome now = outcomeOfRequest();
        if (now != REPLY) co_return now == REFUSE ? REFUSED : NO_REPLY;
        // The revision is stored like any other slot but kept out of the log, so tests need not
        // expect it there.
        if (slot != Brisel::UploadQueue::REVISION) log.push_back(slot);
        slots[slot] = data;
        co_return DONE;
    }
    Engine::Task<Slot> LoadStorage(std::string slot) override {
        const auto found = slots.find(slot);
        // A slot that was never saved is a successful answer without data, not a failure.
        co_return Slot{true, found == slots.end() ? std::nullopt : std::optional(found->second)};
    }
    Engine::Task<Outcome> UpdateExtra(std::string text) override {
        co_await Engine::Delay(delay(), Engine::Clock::Real);
        // Ignores outcomeOfRequest, so this text arrives even when other requests are lost.
        extra = std::move(text);
        co_return DONE;
    }
    Engine::Task<Inventory> ChangeItems(std::string requestId, Brisel::InventoryItems changes) override {
        co_await Engine::Delay(delay(), Engine::Clock::Real);
        const RequestOutcome now = outcomeOfRequest();
        if (now == REFUSE) co_return Inventory{REFUSED, {}};
        if (now == LOSE_REQUEST) co_return Inventory{};
        // A known id changes nothing but still gets the current totals, which lets a repeated
        // request succeed.
        if (_executed.insert(requestId).second) {
            for (const auto& change : changes) {
                log.push_back(change.Name + (change.Amount < 0 ? "" : "+") + std::to_string(change.Amount));
                // Totals stop at 0, while the log keeps the amount as it was requested.
                items[change.Name] = std::max<std::int64_t>(0, items[change.Name] + change.Amount);
            }
        }
        // Taken before the way back, so a slow reply can be older than the changes made in the
        // meantime.
        Inventory reply = Totals();
        co_await Engine::Delay(delay(), Engine::Clock::Real);
        co_return now == LOSE_REPLY ? Inventory{} : reply;
    }
    Engine::Task<Inventory> RetrieveItems() override {
        co_await Engine::Delay(delay(), Engine::Clock::Real);
        co_return outcomeOfRequest() == REPLY ? Totals() : Inventory{};
    }

private:
    Inventory Totals() const {
        Inventory reply{DONE, {}};
        for (const auto& [name, amount] : items) reply.totals.push_back({name, amount});
        return reply;
    }
    std::set<std::string> _executed;  // request ids
};
