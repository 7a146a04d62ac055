#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

class FFlipbookEffectPlayerLeaf;
class FFlyInEffectReceiver;
class FFlyOutEffectReceiver;
class FlipbookParticleBranch;
class IncollidableSpellLeaf;
struct FHeroActionDefine;

/// Flies the player's role out of one room and into the next. During the flight the role is invisible, can't act and
/// can't be hit.
class TeleportBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(TeleportBehaviorLeaf, RoleBehaviorLeaf)
public:
    /// Whether the role is flying. A flight lasts from FlyOut until the effect of FlyIn has stopped.
    bool flyingFlag = false;
    const FHeroActionDefine* actionDefine = nullptr;

    TeleportBehaviorLeaf();

    void Construct() override;

    /// Lets the role appear at the position, and calls back when the effect has stopped.
    void FlyIn(Vec3 position, FProbe* probe, Callback<> stopped = {});
    /// Lets the role vanish, and calls back when the effect has stopped. Does nothing for a role that is flying
    /// already.
    void FlyOut(FProbe* probe, Callback<> stopped = {});
    void PlayFlyOutEffect(FProbe* probe);
    /// Ends the role's bullets, and what its wands and cards are doing.
    void StopAllAbility();
    /// Keeps the role from being hit until the end of the next flight.
    void SetIncollidable(FProbe* probe = nullptr);
    void FlyInStopped(FProbe* probe);
    void FlyOutStopped(FProbe* probe) {}

private:
    FFlipbookEffectPlayerLeaf *flyInEffectPlayerLeaf, *flyOutEffectPlayerLeaf;
    FFlyInEffectReceiver* flyInEffectReceiver;
    FFlyOutEffectReceiver* flyOutEffectReceiver;
    IncollidableSpellLeaf* incollidableSpellLeaf;

    void FlyInParticleEmitted(FlipbookParticleBranch* particle);
    void FlyOutParticleEmitted(FlipbookParticleBranch* particle);
};

} // namespace Zorvan::Game
