/*
 * Keeps the branches by name, and a history that decides which branch becomes the top one when the
 * current one closes.
 */
#include "extras/navigation/Tree.h"

namespace VelmorGames::Navigation {
BranchPointer Tree::GetBranch(const std::string& name) {
    // A new name first gets a null pointer, which is then filled through the reference.
    BranchPointer& branch = _branches[name];
    if (!branch) branch = std::make_shared<Branch>(Branch{name, {}});
    return branch;
}

BranchPointer Tree::Find(const std::string& name) const {
    const BranchPointer* found = _branches.Find(name);
    return found ? *found : nullptr;
}

std::vector<BranchPointer> Tree::All() const {
    std::vector<BranchPointer> all;
    for (const auto& [name, branch] : _branches) all.push_back(branch);
    return all;
}

std::vector<BranchPointer> Tree::GetBranches() const {
    auto branches = All();
    std::erase(branches, Root);
    return branches;
}

void Tree::ClearBranch() {
    _branches.Clear();
    // Clear drops the root too, so it is put back. History and TopBranch stay as they are.
    if (Root) _branches.Set(Root->Name, Root);
}

void Tree::Deinit() {
    _branches.Clear();
    BranchHistory.clear();
    Root = TopBranch = nullptr;
}

std::string Tree::GetTopViewName() const { return IsEmptyOpenedView() ? "None" : TopBranch->Top().Name; }

void Tree::TryRemoveBranchHistory(const std::string& name) {
    // Only the latest entry goes: [A, B, A] without A becomes [A, B]. The base of the next reverse
    // iterator points to the found element itself.
    const auto found = std::find(BranchHistory.rbegin(), BranchHistory.rend(), name);
    if (found != BranchHistory.rend()) BranchHistory.erase(std::next(found).base());
}

Tree::Popped Tree::PopFromTopBranch() {
    // Needs a top branch with a view. The copy outlives pop_back.
    const ViewDescription popped = TopBranch->Top();
    TopBranch->Views.pop_back();
    if (TopBranch->IsEmpty()) {
        // History [Home, Shop] becomes [Home] when Shop's page closes, and Home is the new top.
        if (!BranchHistory.empty()) BranchHistory.pop_back();
        Remove(TopBranch->Name);
        if (TopBranch == Root) Root = nullptr;
        TopBranch = BranchHistory.empty() ? nullptr : GetBranch(BranchHistory.back());
    }
    if (IsEmptyOpenedView()) return {popped, std::nullopt};
    return {popped, TopBranch->Top()};
}
}  // namespace VelmorGames::Navigation
