/*
 * Gives each Referable a Life, reusing spare ones first. The deque grows only at its end, so the
 * Life pointers held by references stay valid.
 */
#include "engine/core/Reference.h"
#include <deque>
#include <vector>

namespace Engine {
namespace {
struct Lives {
    std::deque<Referable::Life> all;
    std::vector<Referable::Life*> spare;
};
Lives& AllLives() {
    static Lives& lives = *new Lives;  // never freed
    return lives;
}
}  // namespace

Referable::Referable() {
    Lives& lives = AllLives();
    if (lives.spare.empty()) {
        _life = &lives.all.emplace_back();
        return;
    }
    _life = lives.spare.back();
    lives.spare.pop_back();
}

Referable::~Referable() {
    // Must change before the Life is reused, or old references would match the next object.
    ++_life->generation;
    AllLives().spare.push_back(_life);
}
}  // namespace Engine
