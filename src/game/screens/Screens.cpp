/*
 * Helpers that screens share to play the effect animation, show parts of a widget, clear lists and
 * play sounds. Showing a text or sprite also activates its node, so a part that an earlier refresh
 * hid appears again.
 */
#include "game/screens/Screens.h"

#include "engine/animation/Animator.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "framework/animation/AnimationExtension.h"
#include "game/common/TextureExtention.h"
#include "game/shell/GameLayer.h"

namespace Zorvan::Game {

void ScreenAnimation::PlayForward(Animator& animator, float rate) {
    animator.SetEnabled(true);
    AnimationExtension::PlayForward(animator, effect, speed, rate);
}

void ScreenAnimation::PlayBackward(Animator& animator, float rate) {
    animator.SetEnabled(true);
    AnimationExtension::PlayBackward(animator, effect, speed, rate);
}

void Widgets::ShowText(AnyLabel* label, const std::string& text) {
    if (!label) return;
    SetShown(label, true);
    label->SetText(text);
}

void Widgets::ShowSprite(Image* image, Sprite* sprite) {
    if (!image) return;
    SetShown(image, true);
    image->SetSprite(sprite);
}

// Asks for the first child anew each time, so the loop relies on Destroy taking the child out of
// the list at once.
void Widgets::DestroyChildren(Node* list) {
    while (list && list->GetFirstChild()) list->GetFirstChild()->Destroy();
}

void Widgets::ShowItemIcon(Sprite* icon, bool isLarge, Image* small, Image* large, Image* frame) {
    Hide(isLarge ? small : large);
    Image* shown = isLarge ? large : small;
    // Activates the image even for a null icon, so the SetShown call below must come after it.
    ShowSprite(shown, icon);
    // Hides the image if there is no icon, because an image without an icon would be a white square.
    SetShown(shown, icon != nullptr);
    SetShown(frame, !isLarge && icon && !TextureExtention::IsPolygonIcon(icon));
}

void Widgets::PlaySound(AudioClip* sound) {
    if (sound) GameLayer::Get().PlaySound(*sound);
}

void Widgets::PlayClick() { GameLayer::Get().PlayClick(); }

} // namespace Zorvan::Game
