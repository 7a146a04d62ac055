#pragma once

#include "game/ammo/AmmoTarget.h"
#include "game/spells/FlipbookSpell.h"
#include "tree/spell/IntentSpell.h"
#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

class BattleRoleBranch;

/// Interface for objects with a list of roles, such as the enemies in a poison cloud.
class IBattleRoleCollector {
public:
    virtual ~IBattleRoleCollector() = default;
    virtual const std::vector<Ptr<BattleRoleBranch>>& GetRoleObjects() const = 0;
};

/// Contains the enemies that a bullet is touching, in the order in which the contacts began. Play plays the hook once
/// for each of these enemies. Clouds, for example, use this to hurt all enemies inside.
class HostileCollectorLeaf : public FlipbookSpell<IntentSpellLeaf>, public IBattleRoleCollector {
    ZORVAN_CLASS(HostileCollectorLeaf, FlipbookSpell<IntentSpellLeaf>)
public:
    void Construct() override;
    /// Removes all roles from the list.
    void Init(FProbe* probe = nullptr) override;
    /// Attaches the spells of this collector's hook to its bullet.
    void Attach(FProbe* probe) override;
    void Play(FProbe* probe) override;
    const std::vector<Ptr<BattleRoleBranch>>& GetRoleObjects() const override { return hostileList; }

    void AddHostile(BattleRoleBranch* role);
    void RemoveHostile(BattleRoleBranch* role);

private:
    std::vector<Ptr<BattleRoleBranch>> hostileList;
    /// A copy of hostileList for Play. The original can change during Play, because a hit can kill a role.
    std::vector<Ptr<BattleRoleBranch>> playList;
    Ref<FAmmoTargetProbeContext> ammoTargetContext = MakeRef<FAmmoTargetProbeContext>();
};

/// Gives each new bullet a list of the enemies that it is touching. When a hook of the bullet plays this builder,
/// `onPlay` is played once for each enemy in the list.
class HostileCollectorBuilderLeaf : public FlipbookSpell<SkillBuilderLeaf>, public IPropertyDescribable {
    ZORVAN_CLASS(HostileCollectorBuilderLeaf, FlipbookSpell<SkillBuilderLeaf>)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    void Play(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Creates builders that let a bullet affect each enemy that it is touching. Content sets in `onPlay` what happens to
/// the enemy.
class HostileCollectorBuilderSourceBranch : public SkillBuilderSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(HostileCollectorBuilderSourceBranch, SkillBuilderSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FFlipbookProcedureSourceData* onPlay = New<FFlipbookProcedureSourceData>();
};

} // namespace Zorvan::Game
