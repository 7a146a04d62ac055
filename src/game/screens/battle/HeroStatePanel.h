#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class BuffBagView;
class PercentBar;

/// Shows the hero's portrait, health and mana, and how many ember stones and how much wisdom he has.
class HeroStatePanel : public Widget {
    ZORVAN_CLASS(HeroStatePanel, Widget)
public:
    /// Shows the portrait of the hero who plays.
    void InitRoleRoot();
    /// Without a hero the bars stay as they are.
    void RefreshRoot();

protected:
    Ptr<Image> _rolePicture;
    Ptr<PercentBar> _hpBar, _spBar, _mpBar;
    Ptr<Node> _spPanel;
    Ptr<AnyLabel> _hpLabelText, _wisdomText, _stoneText;
    Ptr<BuffBagView> _buffBag;
};

} // namespace Zorvan::Game
