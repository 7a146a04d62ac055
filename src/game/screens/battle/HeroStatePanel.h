#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class BuffBagView;
class CommonItemChunk;
class PercentBar;

/// The hero's portrait with health and mana, and what there is to spend.
class HeroStatePanel : public Widget {
    ZORVAN_CLASS(HeroStatePanel, Widget)
public:
    /// Shows the portrait.
    void InitRoleRoot();
    /// Without a hero the bars keep what they show.
    void RefreshRoot();

protected:
    Ptr<Image> _rolePicture;
    Ptr<PercentBar> _hpBar, _spBar, _mpBar;
    Ptr<Node> _spPanel;
    Ptr<AnyLabel> _hpLabelText, _wisdomText, _stoneText;
    Ptr<BuffBagView> _buffBag;
};

/// The button of a wand: its icon, how long it still cools down, and whether there is mana for it.
class SkillButton : public Widget {
    ZORVAN_CLASS(SkillButton, Widget)
public:
    /// Redraws; none leaves the button empty.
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
