#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

class FFlipbookEffectPlayerLeaf;
class FFlyInEffectReceiver;
class FFlyOutEffectReceiver;
class FlipbookParticleBranch;
class IncollidableSpellLeaf;
struct FHeroActionDefine;

/// Moves the player's role from one room to the next in a flight. During the flight the role is invisible, cannot act
/// and cannot be hit.
class TeleportBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(TeleportBehaviorLeaf, RoleBehaviorLeaf)
public:
    /// True during a flight, which lasts from FlyOut until the effect of FlyIn has stopped.
    bool flyingFlag = false;
    const FHeroActionDefine* actionDefine = nullptr;

    TeleportBehaviorLeaf();

    void Construct() override;

    /// Moves the role to the position and plays the effect of its arrival. Calls `stopped` when the effect has ended.
    void FlyIn(Vec3 position, FProbe* probe, Callback<> stopped = {});
    /// Hides the role and plays the effect of its departure. Calls `stopped` when the effect has ended. Does nothing if
    /// the role is already on the way to another room.
    void FlyOut(FProbe* probe, Callback<> stopped = {});
    void PlayFlyOutEffect(FProbe* probe);
    /// Stops the role's wands and the wands of its cards, and ends all bullets that are attached to the role.
    void StopAllAbility();
    /// Makes it impossible to hit the role until the next call of FlyInStopped.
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
