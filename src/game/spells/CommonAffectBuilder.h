#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/spell/AffectBuilder.h"

namespace Zorvan::Game {

class CommonAffectBuilderSourceBranch;

/// Carries the phases of an ammo that has no affector itself. It has no ticks.
class CommonAffectorLeaf : public WithProcedure<AffectorLeaf, FFlipbookProcedure> {
    ZORVAN_CLASS(CommonAffectorLeaf, WithProcedure<AffectorLeaf, FFlipbookProcedure>)

protected:
    void SetUp() override { MakeProcedures(); }
};

/// Adds hooks to the phases of an ammo: its start, its ticks, its finish and its stop. A particle without an affector
/// gets one first.
class CommonAffectBuilderLeaf : public WithHooks<WithProcedure<AffectBuilderLeaf, FFlipbookProcedure>> {
    ZORVAN_CLASS(CommonAffectBuilderLeaf, WithHooks<WithProcedure<AffectBuilderLeaf, FFlipbookProcedure>>)
public:
    Ptr<CommonAffectBuilderSourceBranch> sourceBranch;

    void Build(SkillBranch* component, FProbe* probe) override;
    SpellSourceBranch* GetSource() const override;

private:
    /// The affectors of all particles that had none, for when the pool brings them back.
    std::vector<Ptr<CommonAffectorLeaf>> keptAffectors;

    CommonAffectorLeaf* GetAffectorFor(SkillBranch& ammo);
};

/// What content puts into the hooks of the four phases.
struct FCommonAffectBuilderData {
    FFlipbookProcedureSourceData* start = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* tick = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* finish = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* stop = New<FFlipbookProcedureSourceData>();

    void LoadData() const;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) const;
    static void Describe(RecordBuilder<FCommonAffectBuilderData>& record);
};

/// Creates a builder that adds hooks to the phases of an ammo.
class CommonAffectBuilderSourceBranch : public AffectBuilderSourceBranchBase {
    ZORVAN_CLASS(CommonAffectBuilderSourceBranch, AffectBuilderSourceBranchBase)
public:
    void DataLoaded() override;
    AffectBuilderLeaf* NewAffectBuilder() override;

private:
    FCommonAffectBuilderData affectBuilder;
};

/// Creates a builder that adds hooks to the phases of a wand's pose.
class PoseAffectBuilderSourceBranch : public CommonAffectBuilderSourceBranch {
    ZORVAN_CLASS(PoseAffectBuilderSourceBranch, CommonAffectBuilderSourceBranch)
};

} // namespace Zorvan::Game
