#pragma once

#include "game/player/CommonInput.h"
#include "tree/domain/PlayerInput.h"

namespace Zorvan::Game {

class HeroBranch;

/// The input of the hero in a dungeon. The fire buttons attack, and the stick walks.
class HeroInputLeaf : public CommonInputLeaf {
    ZORVAN_CLASS(HeroInputLeaf, CommonInputLeaf)
public:
    void Construct() override;
    void Use(FPlayerInputProbeContext* context) override;
    void Cancel(FPlayerInputProbeContext* context) override;
    void Axis(FPlayerInputProbeContext* context) override;
    void InteractiveEnabled(bool enabled) override;
    HeroBranch* GetHero() const;
};

} // namespace Zorvan::Game
