// Applies a clip to scene objects: each track moves the descendant of the animator's object that has its
// name. Values are relative to the state that the object had when it was first animated. Before another clip,
// Restore() returns to that state.
#pragma once
#include "engine/animation/Clip.h"
#include "engine/core/SceneObject.h"

namespace Engine {
class SceneMover {
public:
    explicit SceneMover(SceneObject& root) : _root(root) {}
    void Show(const ClipMoment& moment);
    void Restore();

private:
    struct Target {
        std::string name;
        Ref<SceneObject> object;
        Vector3 position, angles, scale;
        Color color;
        float opacity = 1, fill = 1;
        Asset<Sprite> sprite;
        bool active = true;
        unsigned moved = 0;  // values that the clip animates; one bit for each ClipTrack::Value
    };
    void Bind(const Clip& clip);
    std::size_t IndexOf(const std::string& name);
    void Move(Target& target, ClipTrack::Value value, const std::array<float, 4>& numbers);

    SceneObject& _root;
    std::vector<Target> _targets;
    const Clip* _clip = nullptr;
    std::vector<std::size_t> _bound;  // index in _targets for each of the clip's pieces
    std::vector<Asset<Sprite>> _looks;
};
}  // namespace Engine
