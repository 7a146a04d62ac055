#pragma once

#include "tree/item/ItemRoute.h"
#include "tree/spell/SkillBuilder.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class RoleSlotAsset;

/// How often a bullet leaps on to another role, and at which of its slots it aims.
struct FBulletBounceData {
    int bounceCount = 1;
    Ptr<RoleSlotAsset> roleSlot;

    static void Describe(RecordBuilder<FBulletBounceData>& record);
};

/// Makes bullets bounce. Modifiers of "penetrateCount" add bounces.
class BulletBounceBuilderLeaf : public SkillBuilderLeaf, public IAttachmentPort, public IPropertyDescribable {
    ZORVAN_CLASS(BulletBounceBuilderLeaf, SkillBuilderLeaf)
public:
    void Construct() override;
    void Build(SkillBranch* component, FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    FBulletBounceData bounceData;

private:
    AccumulateExpressLeaf* penetrateCountAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Makes builders for bouncing bullets.
class BulletBounceBuilderSourceBranch : public SkillBuilderSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(BulletBounceBuilderSourceBranch, SkillBuilderSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FBulletBounceData bounce;
};

} // namespace Zorvan::Game
