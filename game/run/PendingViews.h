// Popups that another screen must open later. Add() requests one, and the screen that can open it takes the
// request. Repeated requests count once. Requests survive scene changes.
#pragma once
#include <algorithm>
#include <vector>
#include "engine/core/Application.h"

namespace Brisel::Helper {
enum class PendingView {
    StageClearRewardPopup,    // the workshop, when idle play starts
    NoAdsPurchaseGuidePopup,  // when idle play has nothing else to show
    AttendancePassPopup       // when the player leaves the workshop
};

class PendingViews {
public:
    static PendingViews& Get() { return Engine::App().Get<PendingViews>(); }

    void Add(PendingView what) {
        if (!Has(what)) _queue.push_back(what);
    }
    bool Has(PendingView what) const { return std::find(_queue.begin(), _queue.end(), what) != _queue.end(); }
    bool Take(PendingView what) { return std::erase(_queue, what) > 0; }

private:
    std::vector<PendingView> _queue;
};
}  // namespace Brisel::Helper
