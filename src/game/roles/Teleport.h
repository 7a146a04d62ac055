#pragma once

#include "game/roles/RoleBehavior.h"

namespace Zorvan::Game {

class FFlipbookEffectPlayerLeaf;
class FFlyInEffectReceiver;
class FFlyOutEffectReceiver;
class FlipbookParticleBranch;
class IncollidableSpellLeaf;
struct FHeroActionDefine;

/// Flies the player's role out of one room and into the next. In between it is unseen, does not obey and cannot be hit.
class TeleportBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(TeleportBehaviorLeaf, RoleBehaviorLeaf)
public:
    TeleportBehaviorLeaf();

    void Construct() override;

    /// Each calls back when its effect has stopped. A role that is flying cannot fly out again.
    void FlyIn(Vec3 position, FProbe* probe, Callback<> stopped = {});
    void FlyOut(FProbe* probe, Callback<> stopped = {});
    void PlayFlyOutEffect(FProbe* probe);
    /// Ends the bullets, wands and cards that hang on the role.
    void StopAllAbility();
    /// Until the end of the next flight.
    void SetIncollidable(FProbe* probe = nullptr);
    void FlyInStopped(FProbe* probe);
    void FlyOutStopped(FProbe* probe) {}

    /// From FlyOut until the effect of FlyIn has stopped.
    bool flyingFlag = false;
    const FHeroActionDefine* actionDefine = nullptr;

private:
    FFlipbookEffectPlayerLeaf *flyInEffectPlayerLeaf, *flyOutEffectPlayerLeaf;
    FFlyInEffectReceiver* flyInEffectReceiver;
    FFlyOutEffectReceiver* flyOutEffectReceiver;
    IncollidableSpellLeaf* incollidableSpellLeaf;

    void FlyInParticleEmitted(FlipbookParticleBranch* particle);
    void FlyOutParticleEmitted(FlipbookParticleBranch* particle);
};

} // namespace Zorvan::Game
