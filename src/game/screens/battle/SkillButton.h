#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class CommonItemChunk;

/// Shows a wand on its button: the icon, how long it still cools down, and whether there is enough mana for it.
class SkillButton : public Widget {
    ZORVAN_CLASS(SkillButton, Widget)
public:
    /// Sets the wand of the button, and redraws it. Pass null to leave the button empty.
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
