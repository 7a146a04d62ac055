#pragma once

#include "game/player/CommonPlayerController.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class FDungeonDamage;
class FloatingNumberEffectGroupAsset;
class FloatingNumberEffectLeaf;
class HeroInventoryLeaf;
struct FFloatingMessageDefine;

/// What the player has during a run: the hero's inventory.
class DungeonPlayerStateLeaf : public CommonPlayerStateLeaf {
    ZORVAN_CLASS(DungeonPlayerStateLeaf, CommonPlayerStateLeaf)
public:
    DungeonPlayerStateLeaf();
    /// Returns the state of the present run, and null outside a dungeon.
    static DungeonPlayerStateLeaf* Get();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    HeroInventoryLeaf* GetHeroInventory() const { return heroInventoryLeaf; }

private:
    HeroInventoryLeaf* heroInventoryLeaf;
};

/// The player's controller in a dungeon. It gives the inventory to the hero, shows damage as floating numbers, and
/// notifies cards and runes when an enemy is hit or dies.
class DungeonPlayerControllerBranch : public CommonPlayerControllerBranch {
    ZORVAN_CLASS(DungeonPlayerControllerBranch, CommonPlayerControllerBranch)
public:
    DungeonPlayerControllerBranch();
    /// Returns the controller of the present scene, and null outside a dungeon.
    static DungeonPlayerControllerBranch* Get();

    void Edit() override;
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    /// Gives the player control of a hero. The hero gets the wands and cards of the inventory, and the health and mana
    /// of the last checkpoint.
    void Posses(RolePawn* pawn, FProbe* probe = nullptr) override;

    void PlayDamageNumber(FDungeonDamage* damage);
    void PlayRecoverNumber(FDungeonDamage* damage);
    void PlayFloatingMessage(const FFloatingMessageDefine& message, BattleRoleBranch* role);

    DungeonPlayerStateLeaf* GetState() const { return stateLeaf; }
    FloatingNumberEffectGroupAsset* GetFloatingNumberEffectGroup() const { return floatingNumberEffectGroup; }
    /// Returns the object that notifies its listeners of each hit on an enemy. Hits that a DamageHitListenerLeaf has
    /// caused are left out.
    SkillListenerNotifyLeaf* GetEnemyHurtNotify() const { return enemyHurtNotifyLeaf; }
    /// Returns the object that notifies its listeners of each enemy that has died.
    SkillListenerNotifyLeaf* GetEnemyDeadNotify() const { return enemyDeadNotifyLeaf; }

private:
    Ptr<FloatingNumberEffectGroupAsset> floatingNumberEffectGroup;

    DungeonPlayerStateLeaf* stateLeaf;
    FloatingNumberEffectLeaf* floatingNumberEffectLeaf;
    SkillListenerNotifyLeaf* enemyHurtNotifyLeaf;
    SkillListenerNotifyLeaf* enemyDeadNotifyLeaf;
};

} // namespace Zorvan::Game
