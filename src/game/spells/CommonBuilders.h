#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/spell/AffectBuilder.h"
#include "tree/spell/BuffBuilder.h"
#include "tree/spell/BulletBuilder.h"

namespace Zorvan::Game {

class CommonAffectBuilderSourceBranch;

// The builders for the phases of affectors, buffs and bullets, with hooks that can show effects.

/// The affector of an ammo that has brought none. It has no ticks.
class CommonAffectorLeaf : public WithProcedure<AffectorLeaf, FFlipbookProcedure> {
    ZORVAN_CLASS(CommonAffectorLeaf, WithProcedure<AffectorLeaf, FFlipbookProcedure>)

protected:
    void SetUp() override { MakeProcedures(); }
};

/// Adds to the phases of an ammo's affector, and first gives one to a particle that has none.
class CommonAffectBuilderLeaf : public WithHooks<WithProcedure<AffectBuilderLeaf, FFlipbookProcedure>> {
    ZORVAN_CLASS(CommonAffectBuilderLeaf, WithHooks<WithProcedure<AffectBuilderLeaf, FFlipbookProcedure>>)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    SpellSourceBranch* GetSource() const override;
    Ptr<CommonAffectBuilderSourceBranch> sourceBranch;

private:
    /// One for each pooled particle that has needed one.
    std::vector<Ptr<CommonAffectorLeaf>> keptAffectors;

    CommonAffectorLeaf* GetAffectorFor(SkillBranch& ammo);
};

/// What content says about the phases of an affector.
struct FCommonAffectBuilderData {
    FFlipbookProcedureSourceData* start = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* tick = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* finish = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* stop = New<FFlipbookProcedureSourceData>();

    void LoadData() const;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) const;
    static void Describe(RecordBuilder<FCommonAffectBuilderData>& record);
};

/// Makes builders for the phases of an affector.
class CommonAffectBuilderSourceBranch : public AffectBuilderSourceBranchBase {
    ZORVAN_CLASS(CommonAffectBuilderSourceBranch, AffectBuilderSourceBranchBase)
public:
    void DataLoaded() override;
    AffectBuilderLeaf* NewAffectBuilder() override;

private:
    FCommonAffectBuilderData affectBuilder;
};

/// The same for the pose of a wand.
class PoseAffectBuilderSourceBranch : public CommonAffectBuilderSourceBranch {
    ZORVAN_CLASS(PoseAffectBuilderSourceBranch, CommonAffectBuilderSourceBranch)
};

/// Gives a buff its affixes and adds to its hooks.
class CommonBuffBuilderLeaf : public WithHooks<WithProcedure<BuffBuilderLeaf, FFlipbookProcedure>> {
    ZORVAN_CLASS(CommonBuffBuilderLeaf, WithHooks<WithProcedure<BuffBuilderLeaf, FFlipbookProcedure>>)
};

/// What content says about a buff.
struct FCommonBuffBuilderDefine {
    std::vector<Ptr<AffixSourceBranch>> affixes;
    FFlipbookProcedureSourceData* affect = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* stack = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* suffice = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* refresh = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* reduce = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* defect = New<FFlipbookProcedureSourceData>();

    static void Describe(RecordBuilder<FCommonBuffBuilderDefine>& record);
};

/// Makes builders for buffs.
class CommonBuffBuilderSourceBranch : public BuffBuilderSourceBranchBase {
    ZORVAN_CLASS(CommonBuffBuilderSourceBranch, BuffBuilderSourceBranchBase)
public:
    void DataLoaded() override;
    BuffBuilderLeaf* NewBuffBuilder() override { return New<CommonBuffBuilderLeaf>(); }

private:
    FCommonBuffBuilderDefine buffBuilder;
};

/// Adds to all hooks of a bullet, also to the one for the first target that it enters.
class CommonBulletBuilderLeaf : public WithHooks<WithProcedure<BulletBuilderLeaf, FFlipbookProcedure>> {
    ZORVAN_CLASS(CommonBulletBuilderLeaf, WithHooks<WithProcedure<BulletBuilderLeaf, FFlipbookProcedure>>)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    FFlipbookProcedure* GetFirstEnterProcedure() const { return firstEnterFlipbookProcedure; }

private:
    FFlipbookProcedure* firstEnterFlipbookProcedure = NewHook<FFlipbookProcedure>();
};

/// What content says about the hooks of a bullet.
struct FCommonBulletBuilderDefine {
    FFlipbookProcedureSourceData* emit = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* enter = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* firstEnter = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* penetrate = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* exit = New<FFlipbookProcedureSourceData>();

    static void Describe(RecordBuilder<FCommonBulletBuilderDefine>& record);
};

/// Makes builders for bullets.
class CommonBulletBuilderSourceBranch : public BulletBuilderSourceBranchBase {
    ZORVAN_CLASS(CommonBulletBuilderSourceBranch, BulletBuilderSourceBranchBase)
public:
    void DataLoaded() override;
    BulletBuilderLeaf* NewBulletBuilder() override { return New<CommonBulletBuilderLeaf>(); }
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FCommonBulletBuilderDefine _bulletBuilder;
};

} // namespace Zorvan::Game
