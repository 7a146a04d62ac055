#pragma once

#include "engine/scene/Component.h"

namespace Zorvan {
class Image;
}

namespace Zorvan::Game {

class CooldownBranch;
class PracticeWandBranch;

/// Shows one of the mage's wands on the screen, darkened while it recovers from a shot.
class WandSlot : public Component {
    ZORVAN_CLASS(WandSlot, Component)
public:
    void OnFrame() override;

private:
    int number = 0;
    Ptr<Image> icon, shade;
    Ptr<PracticeWandBranch> wand;
    Ptr<CooldownBranch> cooldown;

    void FindWand();
};

} // namespace Zorvan::Game
