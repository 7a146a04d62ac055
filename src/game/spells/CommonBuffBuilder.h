#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/spell/BuffBuilder.h"

namespace Zorvan::Game {

/// Gives affixes to a new buff, and adds spells to its hooks.
class CommonBuffBuilderLeaf : public WithHooks<WithProcedure<BuffBuilderLeaf, FFlipbookProcedure>> {
    ZORVAN_CLASS(CommonBuffBuilderLeaf, WithHooks<WithProcedure<BuffBuilderLeaf, FFlipbookProcedure>>)
};

/// What content sets for a builder: the affixes that each new buff gets, and the spells and effects for the buff's
/// hooks.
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

/// Creates builders that prepare new buffs.
class CommonBuffBuilderSourceBranch : public BuffBuilderSourceBranchBase {
    ZORVAN_CLASS(CommonBuffBuilderSourceBranch, BuffBuilderSourceBranchBase)
public:
    void DataLoaded() override;
    BuffBuilderLeaf* NewBuffBuilder() override { return New<CommonBuffBuilderLeaf>(); }

private:
    FCommonBuffBuilderDefine buffBuilder;
};

} // namespace Zorvan::Game
