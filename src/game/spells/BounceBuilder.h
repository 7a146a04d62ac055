#pragma once

#include "tree/item/ItemRoute.h"
#include "tree/spell/SkillBuilder.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class RoleSlotAsset;

/// How a bullet bounces from one enemy to the next.
struct FBulletBounceData {
    int bounceCount = 1;
    /// The part of the next enemy's body at which the bullet aims.
    Ptr<RoleSlotAsset> roleSlot;

    static void Describe(RecordBuilder<FBulletBounceData>& record);
};

/// Makes bullets bounce from one enemy to the next. Runes that raise "penetrateCount" add bounces.
class BulletBounceBuilderLeaf : public SkillBuilderLeaf, public IAttachmentPort, public IPropertyDescribable {
    ZORVAN_CLASS(BulletBounceBuilderLeaf, SkillBuilderLeaf)
public:
    FBulletBounceData bounceData;

    void Construct() override;
    void Build(SkillBranch* component, FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    AccumulateExpressLeaf* penetrateCountAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Creates a builder that makes bullets bounce.
class BulletBounceBuilderSourceBranch : public SkillBuilderSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(BulletBounceBuilderSourceBranch, SkillBuilderSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FBulletBounceData bounce;
};

} // namespace Zorvan::Game
