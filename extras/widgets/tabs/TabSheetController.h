// The content of one tab. TabViewController opens and closes it, not the parent view.
#pragma once
#include "packages/navigation/views/SubViewController.h"

namespace VelmorGames::Navigation {
class TabSheetController : public SubViewController {
public:
    bool IsManaged() const override { return false; }
    virtual void OnChangedTab(int index) { (void)index; }  // its tab has been selected
    virtual void OnRefreshTab(int index) { (void)index; }

    BOOST_DESCRIBE_CLASS(TabSheetController, (SubViewController), (), (), ())
};
}  // namespace VelmorGames::Navigation
