#pragma once

#include <optional>

#include "engine/core/Event.h"
#include "framework/timers/CoroutineTask.h"
#include "game/roles/SurviveBehavior.h"

namespace Zorvan::Game {

/// Applies hits to the hero. A hit can be evaded, and the hero's attributes reduce its damage. After each hit, further
/// hits are ignored for a moment.
class HeroSurviveBehaviorLeaf : public BattleSurviveBehaviorLeaf {
    ZORVAN_CLASS(HeroSurviveBehaviorLeaf, BattleSurviveBehaviorLeaf)
public:
    /// After a hit, further hits are ignored for this many seconds.
    static constexpr float HurtGuardDuration = 0.1f;
    /// However high the hero's damage reduction is, this fraction of a hit's damage remains.
    static constexpr float LeastHurtShare = 0.05f;

    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    /// Applies a hit. If the damage is not marked as fatal, the hero keeps at least 1 health.
    void Hurt(FAmmoTargetProbeContext* context) override;
    void Heal(FAmmoTargetProbeContext* context) override;
    /// Restores mana. The value in the damage record is a fraction of the maximum mana.
    void RecoverMana(FAmmoTargetProbeContext* context);
    /// Returns the callbacks for hits. They are called for each hit that is not ignored, when its final damage is known
    /// and before the hero can die from it.
    CallbackList<FAmmoTargetProbeContext*>& OnHurt() { return hurtListeners; }

private:
    CallbackList<FAmmoTargetProbeContext*> hurtListeners;
    bool hurtGuard = false;
    std::optional<CoroutineTask> hurtGuardTask;
};

} // namespace Zorvan::Game
