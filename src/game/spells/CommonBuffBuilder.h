#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/spell/BuffBuilder.h"

namespace Zorvan::Game {

/// Gives a buff its affixes, and adds to its hooks.
class CommonBuffBuilderLeaf : public WithHooks<WithProcedure<BuffBuilderLeaf, FFlipbookProcedure>> {
    ZORVAN_CLASS(CommonBuffBuilderLeaf, WithHooks<WithProcedure<BuffBuilderLeaf, FFlipbookProcedure>>)
};

/// The affixes of a buff, and what content puts into its hooks.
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

/// Creates a builder that completes a buff.
class CommonBuffBuilderSourceBranch : public BuffBuilderSourceBranchBase {
    ZORVAN_CLASS(CommonBuffBuilderSourceBranch, BuffBuilderSourceBranchBase)
public:
    void DataLoaded() override;
    BuffBuilderLeaf* NewBuffBuilder() override { return New<CommonBuffBuilderLeaf>(); }

private:
    FCommonBuffBuilderDefine buffBuilder;
};

} // namespace Zorvan::Game
