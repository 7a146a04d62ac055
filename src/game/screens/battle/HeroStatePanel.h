#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class BuffBagView;
class PercentBar;

/// Shows the hero's portrait, health, mana, ember stones and wisdom.
class HeroStatePanel : public Widget {
    ZORVAN_CLASS(HeroStatePanel, Widget)
public:
    /// Shows the portrait of the active hero.
    void InitRoleRoot();
    /// Refreshes all values. If there is no hero, the bars do not change.
    void RefreshRoot();

protected:
    Ptr<Image> _rolePicture;
    Ptr<PercentBar> _hpBar, _spBar, _mpBar;
    Ptr<Node> _spPanel;
    Ptr<AnyLabel> _hpLabelText, _wisdomText, _stoneText;
    Ptr<BuffBagView> _buffBag;
};

} // namespace Zorvan::Game
