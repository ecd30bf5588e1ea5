/*
 * Stores branches by name and keeps the order of entry apart from them, as a list of names. Root
 * and TopBranch share their objects with the map, so a view popped through one of them is gone for
 * all. Lookups leave the history alone.
 */
#include "packages/navigation/branches/ViewTree.h"

namespace VelmorGames::Navigation {
BranchPointer ViewTree::GetBranch(const std::string& name) {
    // A reference into the map, so filling the null pointer also stores the new branch.
    BranchPointer& branch = _branches[name];
    if (!branch) branch = std::make_shared<Branch>(Branch{name, {}});
    return branch;
}

BranchPointer ViewTree::Find(const std::string& name) const {
    const BranchPointer* found = _branches.Find(name);
    return found ? *found : nullptr;
}

std::vector<BranchPointer> ViewTree::All() const {
    std::vector<BranchPointer> all;
    for (const auto& [name, branch] : _branches) all.push_back(branch);
    return all;
}

std::vector<BranchPointer> ViewTree::GetBranches() const {
    auto branches = All();
    std::erase(branches, Root);
    return branches;
}

void ViewTree::ClearBranch() {
    _branches.Clear();
    if (Root) _branches.Set(Root->Name, Root);
}

void ViewTree::Deinit() {
    _branches.Clear();
    BranchHistory.clear();
    Root = TopBranch = nullptr;
}

std::string ViewTree::GetTopViewName() const { return IsEmptyOpenedView() ? "None" : TopBranch->Top().Name; }

void ViewTree::TryRemoveBranchHistory(const std::string& name) {
    const auto found = std::find(BranchHistory.rbegin(), BranchHistory.rend(), name);
    // base() points one past the found name, hence next. From A, B, A, removing A leaves A, B.
    if (found != BranchHistory.rend()) BranchHistory.erase(std::next(found).base());
}

// Needs a top branch with a view in it, and a history that ends with that branch: the last name is
// dropped uncompared.
ViewTree::Popped ViewTree::PopFromTopBranch() {
    const ViewDescription popped = TopBranch->Top();
    TopBranch->Views.pop_back();
    if (TopBranch->IsEmpty()) {
        if (!BranchHistory.empty()) BranchHistory.pop_back();
        Remove(TopBranch->Name);
        if (TopBranch == Root) Root = nullptr;
        TopBranch = BranchHistory.empty() ? nullptr : GetBranch(BranchHistory.back());
    }
    if (IsEmptyOpenedView()) return {popped, std::nullopt};
    return {popped, TopBranch->Top()};
}
}  // namespace VelmorGames::Navigation
