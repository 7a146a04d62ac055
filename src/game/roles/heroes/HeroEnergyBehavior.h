#pragma once

#include <optional>

#include "framework/timers/CoroutineTask.h"
#include "game/roles/RoleBehavior.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class HeroLeaf;
class FBattleRoleDefaultStatisticDefine;

/// The hero's mana. It pays for the use of wands, and comes back during fights only.
class HeroEnergyBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(HeroEnergyBehaviorLeaf, RoleBehaviorLeaf)
public:
    HeroLeaf* thisHeroLeaf = nullptr;
    const FBattleRoleDefaultStatisticDefine* defaultStatisticData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    void CostMana(float value, FProbe* probe = nullptr);
    bool HasEnoughMana(float value, FProbe* probe = nullptr) const;
    /// Shows that the hero lacks mana, at most twice a second.
    void PlayManaOutMessage();

private:
    bool floatingMessageGuard = false;
    /// The fraction of the highest mana that comes back at a time, about ten times a second.
    AccumulateExpressLeaf* manaRecoverSpeed = New<AccumulateExpressLeaf>(0.0f);
    std::optional<CoroutineTask> manaRecoverTask;

    Routine RecoverMana();
};

} // namespace Zorvan::Game
