// Helpers for screens: show and hide groups, find the canvas, test what is under a touch.
#pragma once
#include "engine/render/Camera.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "extras/engine/EventTrigger.h"

namespace VelmorGames::Utility::UtilityExtension {
void Hide(Engine::CanvasGroup& g);  // invisible, and touches pass through
void Show(Engine::CanvasGroup& g);
inline void SetAlpha(Engine::Graphic& graphic, float alpha) { graphic.SetOpacity(alpha); }
inline void SetAlpha(Engine::SpriteRenderer& renderer, float alpha) { renderer.color.a = alpha; }
void ChangeColorToHex(Engine::Graphic& g, const std::string& code);  // "RRGGBB" or "RRGGBBAA"

// The outermost active canvas on the object or above it; null if there is none.
inline Engine::Canvas* GetCanvas(const Engine::Transform& rect) {
    return Engine::Canvas::OutermostAbove(rect.Owner());
}
Engine::Vector2 GetCanvasSize(const Engine::Transform& rect);  // 0 0 without a canvas
// Converts a world position to canvas units, relative to the canvas's pivot.
Engine::Vector2 WorldToCanvasPosition(const Engine::Canvas& canvas, Engine::Vector3 world,
                                      const Engine::Camera& camera);

void AddTrigger(Engine::EventTrigger& trigger, Engine::PointerEventType type,
                Engine::EventTrigger::Callback callback);

// Returns true if the target is the front-most object at that position.
bool IsUIHit(Engine::Vector3 screenPosition, const Engine::SceneObject& target);
bool IsUIHitForThrough(Engine::Vector3 screenPosition, const Engine::SceneObject& target);  // even if covered
}  // namespace VelmorGames::Utility::UtilityExtension
