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

/// The states and parameters that the animators of all screens know.
namespace ScreenAnimation {

constexpr int effect = HashName("Effect"), appear = HashName("Appear");
constexpr int speed = HashName("speed"), disappear = HashName("disappear");

/// Switches the animator on and plays "Effect" from its start to its end, or the other way round.
void PlayForward(Animator& animator, float rate = 1);
void PlayBackward(Animator& animator, float rate = 1);

} // namespace ScreenAnimation

/// Everyday steps of redrawing a widget. Each does nothing for a part that content has left out.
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

/// Empties a list. It may be called from inside one of the entries.
void DestroyChildren(Node* list);
/// A shown copy of a template at the end of a list.
template<class T> T& AddEntry(const Ptr<T>& source, Node* list) {
    T& entry = Instantiate(*source, list);
    SetShown(&entry, true);
    return entry;
}

/// Shows an item's icon in the large image, or in the small one with its frame, and hides the others.
void ShowItemIcon(Sprite* icon, bool isLarge, Image* small, Image* large, Image* frame);

/// Plays a sound of the user interface; silent without a clip or a player.
void PlaySound(AudioClip* sound);
/// The click of the present scene's HUD.
void PlayClick();

} // namespace Widgets

} // namespace Zorvan::Game
