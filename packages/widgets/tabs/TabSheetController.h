// What one tab shows. The tab view drives it, not the view around both.
#pragma once
#include "packages/navigation/views/SubViewController.h"

namespace VelmorGames::Navigation {
class TabSheetController : public SubViewController {
public:
    bool IsManaged() const override { return false; }
    virtual void OnChangedTab(int index) { (void)index; }  // its tab has been chosen
    virtual void OnRefreshTab(int index) { (void)index; }

    BOOST_DESCRIBE_CLASS(TabSheetController, (SubViewController), (), (), ())
};
}  // namespace VelmorGames::Navigation
