#pragma once

#include "game/ammo/AmmoTarget.h"
#include "game/spells/FlipbookSpell.h"
#include "tree/spell/Intent.h"
#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

class BattleRoleBranch;

/// Something that keeps a list of roles.
class IBattleRoleCollector {
public:
    virtual ~IBattleRoleCollector() = default;
    virtual const std::vector<Ptr<BattleRoleBranch>>& GetRoleObjects() const = 0;
};

/// The roles that a bullet touches now, in the order in which it entered them. Playing it hits each of them once: that
/// is how a cloud or a field hurts all who stand in it.
class HostileCollectorLeaf : public FlipbookSpell<IntentSpellLeaf>, public IBattleRoleCollector {
    ZORVAN_CLASS(HostileCollectorLeaf, FlipbookSpell<IntentSpellLeaf>)
public:
    void Construct() override;
    /// Forgets the roles.
    void Init(FProbe* probe = nullptr) override;
    /// Attaches the spells of its hook to the bullet.
    void Attach(FProbe* probe) override;
    void Play(FProbe* probe) override;
    const std::vector<Ptr<BattleRoleBranch>>& GetRoleObjects() const override { return hostileList; }

    void AddHostile(BattleRoleBranch* role);
    void RemoveHostile(BattleRoleBranch* role);

private:
    std::vector<Ptr<BattleRoleBranch>> hostileList;
    /// Those of the play that is under way: a hit may kill a role, which then leaves the list.
    std::vector<Ptr<BattleRoleBranch>> playList;
    Ref<FAmmoTargetProbeContext> ammoTargetContext = MakeRef<FAmmoTargetProbeContext>();
};

/// Gives bullets a hostile collector. Played in one of such a bullet's hooks, it plays that collector.
class HostileCollectorBuilderLeaf : public FlipbookSpell<SkillBuilderLeaf>, public IPropertyDescribable {
    ZORVAN_CLASS(HostileCollectorBuilderLeaf, FlipbookSpell<SkillBuilderLeaf>)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    void Play(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// Makes such builders; the hook says what happens to each role.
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
