#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class CommonItemChunk;

/// The button of a wand. Shows the wand's icon and remaining cooldown, and whether the hero has enough mana for it.
class SkillButton : public Widget {
    ZORVAN_CLASS(SkillButton, Widget)
public:
    /// Sets the wand of the button, and refreshes the button. Pass null to empty it.
    void SetWand(CommonItemChunk* value);
    void RefreshRoot();

protected:
    Ptr<Node> _manaOutMask;
    Ptr<CommonItemChunk> wandItem;
    Ptr<Image> icon;
    Ptr<Slider> cooldown;
    Ptr<AnyLabel> cost;
};

} // namespace Zorvan::Game
