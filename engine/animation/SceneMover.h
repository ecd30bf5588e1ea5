// Shows a clip on scene objects: each track moves the object of its name below the animator's. What the clip
// does is added to how the object lay when it was first moved; with the next clip, all are put back first.
#pragma once
#include "engine/animation/Clip.h"
#include "engine/core/SceneObject.h"

namespace Engine {
class SceneMover {
public:
    explicit SceneMover(SceneObject& root) : _root(root) {}
    void Show(const ClipMoment& moment);
    void Rest();  // everything as it was

private:
    struct Part {
        std::string name;
        Ref<SceneObject> object;
        Vector3 position, angles, scale;
        Color color;
        float opacity = 1;
        bool active = true;
        unsigned moved = 0;  // bits of ClipTrack::Value
    };
    void Bind(const Clip& clip);
    std::size_t PartOf(const std::string& name);
    void Move(Part& part, ClipTrack::Value value, const std::array<float, 4>& now);

    SceneObject& _root;
    std::vector<Part> _parts;
    const Clip* _clip = nullptr;
    std::vector<std::size_t> _bound;  // the clip's pieces in _parts
    std::vector<Asset<Sprite>> _looks;
};
}  // namespace Engine
