#pragma once

#include "game/roles/FightBehavior.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

/// Passes the attack buttons on to the hero's item groups. During a fight it also uses the amulets whenever they are
/// ready.
class HeroFightBehaviorLeaf : public FightBehaviorLeaf {
    ZORVAN_CLASS(HeroFightBehaviorLeaf, FightBehaviorLeaf)
public:
    /// Whether there are enemies to fight, so that amulets are used.
    bool fightingFlag = false;

    void Construct() override;
    void Update(float deltaTime, FProbe* probe) override;
    void StartAttack(FProbe* probe) override;
    void StopAttack(FProbe* probe) override;

    void StartFight(FProbe* probe = nullptr) { fightingFlag = true; }
    void StopFight(FProbe* probe = nullptr) { fightingFlag = false; }
    /// Returns what tells listeners about each amulet that was used.
    SkillListenerNotifyLeaf* GetAmuletUseNotify() const { return amuletUseNotify; }

private:
    SkillListenerNotifyLeaf* amuletUseNotify = New<SkillListenerNotifyLeaf>();
};

} // namespace Zorvan::Game
