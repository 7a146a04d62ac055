/*
 * Plays a title banner forward on Show, lets Fade end it through an animator flag, and lets Dead
 * skip to its end.
 */
#include "game/screens/battle/DungeonTitleWidget.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(DungeonTitleWidget) {
    ZORVAN_REQUIRED(_effectAnimator, _titleImage);
    ZORVAN_OPTIONAL(_titleSprite, _nameLabel);
    ZORVAN_METHODS(Fade, Dead);
}

void DungeonTitleWidget::Show(Sprite* titleSprite, const std::string& name) {
    Widgets::ShowText(_nameLabel, name);
    // Without a new sprite, the image keeps the one it has.
    if (titleSprite) {
        _titleSprite = titleSprite;
        _titleImage->SetSprite(titleSprite);
    }
    // Clears the flag left by an earlier Fade, which could otherwise end the new banner early.
    _effectAnimator->SetBool(ScreenAnimation::disappear, false);
    ScreenAnimation::PlayForward(*_effectAnimator);
}

void DungeonTitleWidget::Fade() { _effectAnimator->SetBool(ScreenAnimation::disappear, true); }
void DungeonTitleWidget::Dead() { _effectAnimator->Play(ScreenAnimation::effect, 1); }

} // namespace Zorvan::Game
