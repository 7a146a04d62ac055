#pragma once

#include "engine/animation/HashName.h"
#include "engine/scene/Scenes.h"
#include "framework/widgets/Widget.h"
#include "tree/base/Names.h"

namespace Zorvan {
class AnimationClip;
class Animator;
class AnyLabel;
class AudioClip;
class Button;
class CanvasGroup;
class Font;
class Image;
class Slider;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game {

/// The states and parameters that the animators of all screens have in common, and functions to play them.
namespace ScreenAnimation {

constexpr int effect = HashName("Effect"), appear = HashName("Appear");
constexpr int speed = HashName("speed"), disappear = HashName("disappear");

/// These functions enable the animator and play the state "Effect" forwards or backwards.
void PlayForward(Animator& animator, float rate = 1);
void PlayBackward(Animator& animator, float rate = 1);

} // namespace ScreenAnimation

/// Helper functions for refreshing a widget. Each does nothing if the given part of the widget is null.
namespace Widgets {

inline void SetShown(Node* node, bool value) {
    if (node) node->SetActive(value);
}
inline void SetShown(const Component* part, bool value) {
    if (part) part->GetNode().SetActive(value);
}
template<class... Parts> void Hide(const Parts&... parts) { (SetShown(parts, false), ...); }
void ShowText(AnyLabel* label, const std::string& text);
void ShowSprite(Image* image, Sprite* sprite);

/// Destroys all entries of a list. Can also be called by one of these entries.
void DestroyChildren(Node* list);
/// Adds a copy of the template `source` to the end of a list, and makes it visible.
template<class T> T& AddEntry(const Ptr<T>& source, Node* list) {
    T& entry = Instantiate(*source, list);
    SetShown(&entry, true);
    return entry;
}

/// If `isLarge` is true, shows the icon in the image `large` and hides `small`. Otherwise shows the icon in `small` and
/// hides `large`. `frame` is the frame around `small`.
void ShowItemIcon(Sprite* icon, bool isLarge, Image* small, Image* large, Image* frame);

/// Plays a sound of the user interface, if the clip is not null.
void PlaySound(AudioClip* sound);
/// Plays the click sound of the current scene.
void PlayClick();

} // namespace Widgets

} // namespace Zorvan::Game
