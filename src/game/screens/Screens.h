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

/// Names the states and parameters that the animators of all screens have, and plays them.
namespace ScreenAnimation {

constexpr int effect = HashName("Effect"), appear = HashName("Appear");
constexpr int speed = HashName("speed"), disappear = HashName("disappear");

/// These switch the animator on and play "Effect" from its start to its end, or from its end to its start.
void PlayForward(Animator& animator, float rate = 1);
void PlayBackward(Animator& animator, float rate = 1);

} // namespace ScreenAnimation

/// These are the everyday steps of redrawing a widget. Each does nothing for a part that content has left out.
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

/// Empties a list. One of the list's own entries may call it.
void DestroyChildren(Node* list);
/// Adds a copy of a template to the end of a list, and shows it.
template<class T> T& AddEntry(const Ptr<T>& source, Node* list) {
    T& entry = Instantiate(*source, list);
    SetShown(&entry, true);
    return entry;
}

/// Shows an icon in the large image, or in the small one with its frame, and hides the others.
void ShowItemIcon(Sprite* icon, bool isLarge, Image* small, Image* large, Image* frame);

/// Plays a sound of the user interface, if the clip is not null.
void PlaySound(AudioClip* sound);
/// Plays the click that buttons make in the present scene.
void PlayClick();

} // namespace Widgets

} // namespace Zorvan::Game
