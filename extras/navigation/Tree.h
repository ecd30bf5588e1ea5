// The open views of TreeNavigation. A branch is a page with the views opened over it. One branch is visible,
// the others are hidden. The history lists the branches in the order in which they were entered.
#pragma once
#include <memory>
#include <optional>
#include "engine/base/OrderedMap.h"
#include "packages/navigation/ViewDescription.h"

namespace VelmorGames::Navigation {
struct Branch {
    std::string Name;                    // name of its page
    std::vector<ViewDescription> Views;  // the page is first, the top view last

    bool IsEmpty() const { return Views.empty(); }
    const ViewDescription& Page() const { return Views.front(); }
    const ViewDescription& Top() const { return Views.back(); }
};
using BranchPointer = std::shared_ptr<Branch>;

class Tree {
public:
    BranchPointer Root, TopBranch;
    std::vector<std::string> BranchHistory;  // the latest is last

    BranchPointer GetBranch(const std::string& name);  // creates an empty one if it is missing
    BranchPointer Find(const std::string& name) const;
    std::vector<BranchPointer> GetBranches() const;  // all except the root
    std::vector<BranchPointer> All() const;
    void Put(const BranchPointer& branch) { _branches.Set(branch->Name, branch); }
    void Remove(const std::string& name) { _branches.Remove(name); }
    void ClearBranch();  // removes all branches except the root
    bool IsEmptyOpenedView() const { return !TopBranch || TopBranch->IsEmpty(); }
    void Deinit();
    std::string GetTopViewName() const;  // "None" if there is none
    void TryRemoveBranchHistory(const std::string& name);

    struct Popped {
        ViewDescription popped;
        std::optional<ViewDescription> newTop;
    };
    // Removes a branch that becomes empty, and makes the one entered before it the top branch. Root becomes
    // null if its page is closed.
    Popped PopFromTopBranch();

private:
    Engine::OrderedMap<std::string, BranchPointer> _branches;
};
}  // namespace VelmorGames::Navigation
