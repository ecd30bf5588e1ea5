// Sends nothing. Tests can read the records.
#pragma once
#include "engine/base/Json.h"
#include "engine/device/providers/LogCollectorProvider.h"
#include "simulation/Simulation.h"

namespace Engine {
// Turns what the game reports into text and passes it to Note as an EVENT. The Send overloads
// differ only in the label they give to Take, which appends the record as JSON. Nothing is stored
// here, and no callback or delay is involved, so an event is noted before the call returns.
class SimulatedLogCollector : public LogCollectorProvider, public SimulatedService {
public:
    using SimulatedService::SimulatedService;
    void Connect(const std::string& address, const std::string&) override {
        // Only the address is noted; the second argument is ignored.
        Note(RecordedCall::EVENT, "Connect " + address);
    }
    void DescribeApp() override { Note(RecordedCall::EVENT, "DescribeApp"); }
    std::string InstallReferrer() const override { return "desktop"; }

    void Send(const Collected::Connection& record) override { Take("Connection ", record); }
    void Send(const Collected::Activity& record) override { Take("Activity ", record); }
    // A list becomes one event: three changes in one call give a single text with all three.
    void Send(const std::vector<Collected::ItemChange>& records) override { Take("ItemChange ", records); }
    void Send(const std::vector<Collected::MoneyChange>& records) override { Take("MoneyChange ", records); }
    void Send(const Collected::ResourceChange& record) override { Take("ResourceChange ", record); }
    void Send(const Collected::Purchase& record) override { Take("Purchase ", record); }
    void Send(const Collected::AdPerformance& record) override { Take("AdPerformance ", record); }
    void Send(const Collected::FileDownload& record) override { Take("FileDownload ", record); }
    void Send(const Collected::Installation& record) override { Take("Installation ", record); }
    void Send(const Collected::Friendship& record) override { Take("Friendship ", record); }

private:
    // The auto parameter lets one body serve single records and lists. No separator is added, so
    // kind must end with a space.
    void Take(const std::string& kind, const auto& record) {
        Note(RecordedCall::EVENT, kind + ToJson(record));
    }
};
}  // namespace Engine
