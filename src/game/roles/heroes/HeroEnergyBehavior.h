#pragma once

#include <optional>

#include "framework/timers/CoroutineTask.h"
#include "game/roles/RoleBehavior.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class HeroLeaf;
class FBattleRoleDefaultStatisticDefine;

/// Manages the hero's mana. Using a wand costs mana, and mana is restored only during fights.
class HeroEnergyBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(HeroEnergyBehaviorLeaf, RoleBehaviorLeaf)
public:
    HeroLeaf* thisHeroLeaf = nullptr;
    const FBattleRoleDefaultStatisticDefine* defaultStatisticData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    void CostMana(float value, FProbe* probe = nullptr);
    bool HasEnoughMana(float value, FProbe* probe = nullptr) const;
    /// Shows the message that the hero has too little mana, at most twice per second.
    void PlayManaOutMessage();

private:
    bool floatingMessageGuard = false;
    /// The mana that is restored in one step, as a fraction of the maximum. During a fight there are about ten steps
    /// per second.
    AccumulateExpressLeaf* manaRecoverSpeed = New<AccumulateExpressLeaf>(0.0f);
    std::optional<CoroutineTask> manaRecoverTask;

    Routine RecoverMana();
};

} // namespace Zorvan::Game
