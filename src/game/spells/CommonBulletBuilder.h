#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/spell/BulletBuilder.h"

namespace Zorvan::Game {

/// Adds spells to the hooks of a new bullet, including the hook for the first target that it hits.
class CommonBulletBuilderLeaf : public WithHooks<WithProcedure<BulletBuilderLeaf, FFlipbookProcedure>> {
    ZORVAN_CLASS(CommonBulletBuilderLeaf, WithHooks<WithProcedure<BulletBuilderLeaf, FFlipbookProcedure>>)
public:
    void Build(SkillBranch* component, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    FFlipbookProcedure* GetFirstEnterProcedure() const { return firstEnterFlipbookProcedure; }

private:
    FFlipbookProcedure* firstEnterFlipbookProcedure = NewHook<FFlipbookProcedure>();
};

/// The spells and effects that content adds to the hooks of a bullet.
struct FCommonBulletBuilderDefine {
    FFlipbookProcedureSourceData* emit = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* enter = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* firstEnter = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* penetrate = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* exit = New<FFlipbookProcedureSourceData>();

    static void Describe(RecordBuilder<FCommonBulletBuilderDefine>& record);
};

/// Creates builders that add spells to the hooks of bullets.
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
