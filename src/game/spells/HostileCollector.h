#pragma once

#include "game/ammo/AmmoTarget.h"
#include "game/spells/FlipbookSpell.h"
#include "tree/spell/IntentSpell.h"
#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

class BattleRoleBranch;

/// Something that keeps a list of roles, such as those that stand in a cloud.
class IBattleRoleCollector {
public:
    virtual ~IBattleRoleCollector() = default;
    virtual const std::vector<Ptr<BattleRoleBranch>>& GetRoleObjects() const = 0;
};

/// Knows the enemies that a bullet touches at this moment, in the order in which it has met them. When it is played it
/// hits each of them once: that is how a cloud or a field hurts all who stand in it.
class HostileCollectorLeaf : public FlipbookSpell<IntentSpellLeaf>, public IBattleRoleCollector {
    ZORVAN_CLASS(HostileCollectorLeaf, FlipbookSpell<IntentSpellLeaf>)
public:
    void Construct() override;
    /// Forgets all roles.
    void Init(FProbe* probe = nullptr) override;
    /// Attaches the spells of the hook to the bullet.
    void Attach(FProbe* probe) override;
    void Play(FProbe* probe) override;
    const std::vector<Ptr<BattleRoleBranch>>& GetRoleObjects() const override { return hostileList; }

    void AddHostile(BattleRoleBranch* role);
    void RemoveHostile(BattleRoleBranch* role);

private:
    std::vector<Ptr<BattleRoleBranch>> hostileList;
    /// The roles that are being hit. A hit can kill a role, which then leaves the list of those that the bullet
    /// touches.
    std::vector<Ptr<BattleRoleBranch>> playList;
    Ref<FAmmoTargetProbeContext> ammoTargetContext = MakeRef<FAmmoTargetProbeContext>();
};

/// Gives bullets a hostile collector. Played in a hook of such a bullet, it hits everybody whom the bullet touches.
class HostileCollectorBuilderLeaf : public FlipbookSpell<SkillBuilderLeaf>, public IPropertyDescribable {
    ZORVAN_CLASS(HostileCollectorBuilderLeaf, FlipbookSpell<SkillBuilderLeaf>)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    void Play(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Creates a builder for hostile collectors. Its hook says what happens to each enemy.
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
