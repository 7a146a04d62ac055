/*
 * Gives each enemy of a fight a bonus to its maximum health as it appears. The source component
 * passes its settings to a leaf, which stores the bonus in an attribute when constructed and adds
 * that attribute to the state of every enemy it receives.
 */
#include "game/dungeon/legions/HealthMaxLegionAffix.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/roles/enemies/Enemy.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(HealthMaxLegionAffixSourceBranch) {
    ZORVAN_OPTIONAL(provider);
    type.Main("provider");
}

void HealthMaxLegionAffixLeaf::Construct() {
    LegionAffixLeaf::Construct();
    attributeLeaf->SetValue(defineData->point);
}

void HealthMaxLegionAffixLeaf::Affect(EnemyPawnChunk* enemyPawn, FProbe* probe) {
    // All enemies get the same attribute leaf, so a change to its value would not be limited to
    // one enemy.
    enemyPawn->GetEnemy()->GetEnemyState()->AddHealthMaxScale(attributeLeaf, probe);
}

AffixLeaf* HealthMaxLegionAffixSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<HealthMaxLegionAffixLeaf>(asking);
    // Has to come before Construct, which reads the point from these settings.
    leaf->defineData = &provider;
    leaf->Construct();
    return leaf;
}

std::string HealthMaxLegionAffixSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                               FProbe*) {
    if (propertyName != "healthMax") return std::string(NoProperty);
    // The flag selects the text format: a percentage or a whole number.
    return HeroItemDescriptorLeaf::ToPropertyColorText(provider.percentage
                                                           ? NumberExtention::ToPercentString(provider.point)
                                                           : NumberExtention::ToIntText(provider.point));
}

} // namespace Zorvan::Game
