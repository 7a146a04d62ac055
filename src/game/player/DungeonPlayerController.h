#pragma once

#include "game/player/CommonPlayerController.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class FDungeonDamage;
class FloatingNumberEffectGroupAsset;
class FloatingNumberEffectLeaf;
class HeroInventoryLeaf;
struct FFloatingMessageDefine;

/// What the player holds during a run.
class DungeonPlayerStateLeaf : public CommonPlayerStateLeaf {
    ZORVAN_CLASS(DungeonPlayerStateLeaf, CommonPlayerStateLeaf)
public:
    DungeonPlayerStateLeaf();
    static DungeonPlayerStateLeaf* Get();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    HeroInventoryLeaf* GetHeroInventory() const { return heroInventoryLeaf; }

private:
    HeroInventoryLeaf* heroInventoryLeaf;
};

/// Steers the hero through a run. It holds the inventory, shows the numbers of hits and tells cards and runes what
/// happens to the enemies.
class DungeonPlayerControllerBranch : public CommonPlayerControllerBranch {
    ZORVAN_CLASS(DungeonPlayerControllerBranch, CommonPlayerControllerBranch)
public:
    DungeonPlayerControllerBranch();
    static DungeonPlayerControllerBranch* Get();

    void Edit() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// The hero gets the inventory's wands and cards, and the health and mana of the last checkpoint.
    void Posses(RolePawn* pawn, FProbe* probe = nullptr) override;

    void PlayDamageNumber(FDungeonDamage* damage);
    void PlayRecoverNumber(FDungeonDamage* damage);
    void PlayFloatingMessage(const FFloatingMessageDefine& message, BattleRoleBranch* role);

    DungeonPlayerStateLeaf* GetState() const { return stateLeaf; }
    FloatingNumberEffectGroupAsset* GetFloatingNumberEffectGroup() const { return floatingNumberEffectGroup; }
    /// Broadcast each time an enemy is hurt, and when one has finished dying.
    SkillListenerNotifyLeaf* GetEnemyHurtNotify() const { return enemyHurtNotifyLeaf; }
    SkillListenerNotifyLeaf* GetEnemyDeadNotify() const { return enemyDeadNotifyLeaf; }

private:
    Ptr<FloatingNumberEffectGroupAsset> floatingNumberEffectGroup;

    DungeonPlayerStateLeaf* stateLeaf;
    FloatingNumberEffectLeaf* floatingNumberEffectLeaf;
    SkillListenerNotifyLeaf* enemyHurtNotifyLeaf;
    SkillListenerNotifyLeaf* enemyDeadNotifyLeaf;
};

} // namespace Zorvan::Game
