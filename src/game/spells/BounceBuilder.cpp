/*
 * Gives bullets a number of bounces that runes can raise. The source branch copies the content's
 * data into a new leaf, and Construct makes bounceCount the initial value of an attribute. Build
 * passes this attribute and the role slot to the bullet, and AddPortElement adds to the same
 * attribute.
 */
#include "game/spells/BounceBuilder.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBullet.h"
#include "game/roles/RoleSlot.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ValueTexts.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBulletBounceData, bounceCount, roleSlot);
ZORVAN_DESCRIBE(BulletBounceBuilderSourceBranch) {
    ZORVAN_OPTIONAL(bounce);
    type.Main("bounce");
}

void BulletBounceBuilderLeaf::Construct() {
    SkillBuilderLeaf::Construct();
    penetrateCountAttributeLeaf->SetInitial(static_cast<float>(bounceData.bounceCount));
}

void BulletBounceBuilderLeaf::Build(SkillBranch* component, FProbe*) {
    // Components that are not common bullets stay unchanged.
    if (const auto* bullet = Cast<CommonBulletBranch>(component))
        bullet->GetLeaf()->BuildBounce(penetrateCountAttributeLeaf, bounceData.roleSlot);
}

void BulletBounceBuilderLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    auto* attribute = Cast<AttributeLeaf>(element);
    // The symbol must match too, so an attribute for any other stat does not change the number of
    // bounces.
    if (attribute && attribute->GetSymbol() == FBattleAttributeSymbol::penetrateCount)
        penetrateCountAttributeLeaf->AddAttribute(attribute, probe);
}

std::string BulletBounceBuilderLeaf::DescribeProperty(const std::string& propertyName, const std::string&, FProbe*) {
    if (propertyName != FBattleAttributeSymbol::penetrateCount) return std::string(NoProperty);
    return ValueTexts::Whole(penetrateCountAttributeLeaf->GetValue());
}

SpellLeaf* BulletBounceBuilderSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<BulletBounceBuilderLeaf>(asking);
    // Must come before Construct, which reads bounceCount. Otherwise the leaf would start from the
    // default of 1.
    leaf->bounceData = bounce;
    leaf->Construct();
    return leaf;
}

std::string BulletBounceBuilderSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                              FProbe*) {
    if (propertyName != FBattleAttributeSymbol::penetrateCount) return std::string(NoProperty);
    // The source branch has no attribute to ask, so this number leaves out what runes add.
    return ValueTexts::Whole(static_cast<float>(bounce.bounceCount));
}

} // namespace Zorvan::Game
