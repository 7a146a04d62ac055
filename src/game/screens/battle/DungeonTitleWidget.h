#pragma once

#include <string>

#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Names the place at the beginning of a stage, on a banner.
class DungeonTitleWidget : public Widget {
    ZORVAN_CLASS(DungeonTitleWidget, Widget)
public:
    /// Writes the name over the picture. Pass null to keep the last picture.
    void Show(Sprite* titleSprite, const std::string& name = {});
    void Fade();
    /// Hides the banner at once.
    void Dead();

private:
    Ptr<Animator> _effectAnimator;
    Ptr<Image> _titleImage;
    Ptr<Sprite> _titleSprite;
    Ptr<AnyLabel> _nameLabel;
};

} // namespace Zorvan::Game
