// Forward declarations of engine classes.
#pragma once

namespace Engine {
// These are incomplete types: a header can hold pointers and references to them, but code that
// uses their members needs the full definitions.
class AfterImage;
class Animator;
class Button;
class Camera;
class Canvas;
class CanvasGroup;
class CircleCollider;
class Collider;
class Figure;
class GridLayout;
class Image;
class Particles;
class PolygonCollider;
class Renderer;
class RigidBody;
class Slider;
class SortingGroup;
struct Sprite;
class SpriteRenderer;
class Text;
class TextInput;
class TweenAnimation;
class WorldText;
}  // namespace Engine
