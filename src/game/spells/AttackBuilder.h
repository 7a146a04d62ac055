#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "game/stats/CommonFormula.h"
#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

/// Adds spells to the hooks for the hits of a new bullet or buff. There are hooks for all hits that cause damage, for
/// direct hits, for critical hits and for kills.
class AttackBuilderLeaf : public Routable<SkillBuilderLeaf>, public IFormulaCombinable, public IPropertyDescribable {
    ZORVAN_CLASS(AttackBuilderLeaf, Routable<SkillBuilderLeaf>)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    /// Passes `formula` on to the spells of the hooks, so that runes can change the values of these spells.
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    FFlipbookProcedure* OnUsual() const { return usualProcedureLeaf; }
    FFlipbookProcedure* OnDirect() const { return directProcedureLeaf; }
    FFlipbookProcedure* OnCritical() const { return criticalProcedureLeaf; }
    FFlipbookProcedure* OnKill() const { return killProcedureLeaf; }

private:
    FFlipbookProcedure* usualProcedureLeaf = NewHook<FFlipbookProcedure>();
    FFlipbookProcedure* directProcedureLeaf = NewHook<FFlipbookProcedure>();
    FFlipbookProcedure* criticalProcedureLeaf = NewHook<FFlipbookProcedure>();
    FFlipbookProcedure* killProcedureLeaf = NewHook<FFlipbookProcedure>();
};

/// The spells and effects that content adds to the hooks for hits.
struct FAttackBuilderDefine {
    FFlipbookProcedureSourceData* _usual = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* _direct = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* _critical = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* _kill = New<FFlipbookProcedureSourceData>();

    static void Describe(RecordBuilder<FAttackBuilderDefine>& record);
};

/// Creates builders that add spells to the hit hooks of new bullets and buffs.
class AttackBuilderSourceBranch : public SkillBuilderSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(AttackBuilderSourceBranch, SkillBuilderSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    FFlipbookProcedureSourceData* OnUsual() const { return _attackBuilder._usual; }
    FFlipbookProcedureSourceData* OnDirect() const { return _attackBuilder._direct; }
    FFlipbookProcedureSourceData* OnCritical() const { return _attackBuilder._critical; }
    FFlipbookProcedureSourceData* OnKill() const { return _attackBuilder._kill; }

private:
    FAttackBuilderDefine _attackBuilder;
};

} // namespace Zorvan::Game
