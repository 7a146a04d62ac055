#pragma once

#include <string>

#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// A banner that shows the name of the place at the beginning of a stage.
class DungeonTitleWidget : public Widget {
    ZORVAN_CLASS(DungeonTitleWidget, Widget)
public:
    /// Shows the banner with a picture and a name. Pass null to keep the previous picture.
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
