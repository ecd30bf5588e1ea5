// Parts of the engine, for headers that only refer to them.
#pragma once

namespace Engine {
class Animator;
class Button;
class Figure;
class GridLayout;
class Image;
class Slider;
struct Sprite;
class Text;
class TextInput;
class TweenAnimation;
}  // namespace Engine
