#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/spell/AffectBuilder.h"

namespace Zorvan::Game {

class CommonAffectBuilderSourceBranch;

/// Provides the start, finish and stop hooks for a particle that has no AffectorLeaf of its own. There is no tick hook.
class CommonAffectorLeaf : public WithProcedure<AffectorLeaf, FFlipbookProcedure> {
    ZORVAN_CLASS(CommonAffectorLeaf, WithProcedure<AffectorLeaf, FFlipbookProcedure>)

protected:
    void SetUp() override { MakeProcedures(); }
};

/// Adds spells to the start, tick, finish and stop hooks of a new ammo. If the ammo is a particle without such hooks,
/// first gives it a CommonAffectorLeaf.
class CommonAffectBuilderLeaf : public WithHooks<WithProcedure<AffectBuilderLeaf, FFlipbookProcedure>> {
    ZORVAN_CLASS(CommonAffectBuilderLeaf, WithHooks<WithProcedure<AffectBuilderLeaf, FFlipbookProcedure>>)
public:
    Ptr<CommonAffectBuilderSourceBranch> sourceBranch;

    void Build(SkillBranch* component, FProbe* probe) override;
    SpellSourceBranch* GetSource() const override;

private:
    /// The affectors that were created for particles. They are reused when a particle comes back from the pool.
    std::vector<Ptr<CommonAffectorLeaf>> keptAffectors;

    CommonAffectorLeaf* GetAffectorFor(SkillBranch& ammo);
};

/// The spells and effects that content adds to the start, tick, finish and stop hooks of an ammo or of a wand's pose.
struct FCommonAffectBuilderData {
    FFlipbookProcedureSourceData* start = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* tick = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* finish = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* stop = New<FFlipbookProcedureSourceData>();

    void LoadData() const;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) const;
    static void Describe(RecordBuilder<FCommonAffectBuilderData>& record);
};

/// Creates builders that add spells to the start, tick, finish and stop hooks of an ammo.
class CommonAffectBuilderSourceBranch : public AffectBuilderSourceBranchBase {
    ZORVAN_CLASS(CommonAffectBuilderSourceBranch, AffectBuilderSourceBranchBase)
public:
    void DataLoaded() override;
    AffectBuilderLeaf* NewAffectBuilder() override;

private:
    FCommonAffectBuilderData affectBuilder;
};

/// Creates builders that add spells to the start, tick, finish and stop hooks of a wand's pose. A pose is the animation
/// of the hero while he uses the wand.
class PoseAffectBuilderSourceBranch : public CommonAffectBuilderSourceBranch {
    ZORVAN_CLASS(PoseAffectBuilderSourceBranch, CommonAffectBuilderSourceBranch)
};

} // namespace Zorvan::Game
