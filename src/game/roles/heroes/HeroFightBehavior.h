#pragma once

#include "game/roles/FightBehavior.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

/// Forwards the attack buttons to the hero's item groups. During a fight it also uses each amulet whenever it is ready.
class HeroFightBehaviorLeaf : public FightBehaviorLeaf {
    ZORVAN_CLASS(HeroFightBehaviorLeaf, FightBehaviorLeaf)
public:
    /// True during a fight. Amulets are used only then.
    bool fightingFlag = false;

    void Construct() override;
    void Update(float deltaTime, FProbe* probe) override;
    void StartAttack(FProbe* probe) override;
    void StopAttack(FProbe* probe) override;

    void StartFight(FProbe* probe = nullptr) { fightingFlag = true; }
    void StopFight(FProbe* probe = nullptr) { fightingFlag = false; }
    /// Returns the notifier that calls its listeners each time an amulet was used.
    SkillListenerNotifyLeaf* GetAmuletUseNotify() const { return amuletUseNotify; }

private:
    SkillListenerNotifyLeaf* amuletUseNotify = New<SkillListenerNotifyLeaf>();
};

} // namespace Zorvan::Game
