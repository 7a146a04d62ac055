#pragma once

#include <optional>

#include "engine/core/Event.h"
#include "framework/timers/CoroutineTask.h"
#include "game/roles/SurviveBehavior.h"

namespace Zorvan::Game {

/// Takes the hits on the hero. A hit may be evaded, and its damage is reduced. For a moment after a hit others are
/// ignored.
class HeroSurviveBehaviorLeaf : public BattleSurviveBehaviorLeaf {
    ZORVAN_CLASS(HeroSurviveBehaviorLeaf, BattleSurviveBehaviorLeaf)
public:
    /// How long further hits are ignored after one that counts, in seconds.
    static constexpr float HurtGuardDuration = 0.1f;
    /// The fraction of a hit's damage that always remains, however strong the reductions are.
    static constexpr float LeastHurtShare = 0.05f;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    /// Takes a hit. Damage that isn't marked as fatal leaves the hero with at least 1 health.
    void Hurt(FAmmoTargetProbeContext* context) override;
    void Heal(FAmmoTargetProbeContext* context) override;
    /// Gives mana back. The value of the damage record is a fraction of the highest mana.
    void RecoverMana(FAmmoTargetProbeContext* context);
    /// Returns the listeners that are called with each hit that counts. They hear its final damage before the hero may
    /// die of it.
    CallbackList<FAmmoTargetProbeContext*>& OnHurt() { return hurtListeners; }

private:
    CallbackList<FAmmoTargetProbeContext*> hurtListeners;
    bool hurtGuard = false;
    std::optional<CoroutineTask> hurtGuardTask;
};

} // namespace Zorvan::Game
