// The views of the branch navigator. A branch is a page and what was opened on top of it; one branch is on
// screen, the others wait hidden. The history says in which order branches were entered.
#pragma once
#include <memory>
#include <optional>
#include "engine/base/OrderedMap.h"
#include "packages/navigation/ViewDescription.h"

namespace VelmorGames::Navigation {
struct Branch {
    std::string Name;                    // of the page that opened it
    std::vector<ViewDescription> Views;  // the page first, the top last

    bool IsEmpty() const { return Views.empty(); }
    const ViewDescription& Page() const { return Views.front(); }
    const ViewDescription& Top() const { return Views.back(); }
};
using BranchPointer = std::shared_ptr<Branch>;

class Tree {
public:
    BranchPointer Root, TopBranch;
    std::vector<std::string> BranchHistory;  // the one entered last stands last

    BranchPointer GetBranch(const std::string& name);  // an empty one if there was none
    BranchPointer Find(const std::string& name) const;
    std::vector<BranchPointer> GetBranches() const;  // all but the root
    std::vector<BranchPointer> All() const;
    void Put(const BranchPointer& branch) { _branches.Set(branch->Name, branch); }
    void Remove(const std::string& name) { _branches.Remove(name); }
    void ClearBranch();  // only the root stays
    bool IsEmptyOpenedView() const { return !TopBranch || TopBranch->IsEmpty(); }
    void Deinit();
    std::string GetTopViewName() const;  // "None" if there is none
    void TryRemoveBranchHistory(const std::string& name);

    struct Popped {
        ViewDescription popped;
        std::optional<ViewDescription> newTop;
    };
    // An emptied branch goes, and the one entered before it is on top. Without its page the root is none.
    Popped PopFromTopBranch();

private:
    Engine::OrderedMap<std::string, BranchPointer> _branches;
};
}  // namespace VelmorGames::Navigation
