// What is to be shown next. Who cannot show a thing himself leaves a note here, and the screen whose turn it is
// takes it; so it is shown once, however often it was asked for. Notes survive changes of the scene.
#pragma once
#include <algorithm>
#include <vector>
#include "engine/core/Application.h"

namespace Brisel::Helper {
enum class Next {
    HeroAppearEffect,         // with the hero's first step in idle play
    StageClearRewardPopup,    // the workshop, when idle play starts
    SameMenu,                 // when idle play starts anew after a death: the menu that was open
    NoAdsPurchaseGuidePopup,  // when idle play has nothing else to tell
    AttendancePassPopup       // when he leaves the workshop
};

class ShownNext {
public:
    static ShownNext& Get() { return Engine::App().Get<ShownNext>(); }

    void Add(Next what) {
        if (!Has(what)) _queue.push_back(what);
    }
    bool Has(Next what) const { return std::find(_queue.begin(), _queue.end(), what) != _queue.end(); }
    bool Take(Next what) { return std::erase(_queue, what) > 0; }

private:
    std::vector<Next> _queue;
};
}  // namespace Brisel::Helper
