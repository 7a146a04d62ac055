/*
 * Raises the upper end of a hero's attack for each full turn that a circling bullet has made. The
 * source branch creates the leaf and points it at the settings, and Construct then loads the bonus
 * per turn as the initial power. AttachFormula adds the leaf to the upper attack of a hero's
 * formula, where GetValue supplies the bonus for the bullet that hits.
 */
#include "game/stats/SurroundBulletAttackHigh.h"

#include <cmath>

#include "engine/core/Describe.h"
#include "game/ammo/CommonBullet.h"
#include "game/ammo/SurroundBulletMovement.h"
#include "game/stats/AttackFormula.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ValueTexts.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FSurroundBulletAttackHighDefine, attackHigh);
ZORVAN_DESCRIBE(SurroundBulletAttackHighSourceBranch) {
    ZORVAN_OPTIONAL(_surroundBulletAttackHigh);
    type.Main("_surroundBulletAttackHigh");
}

void SurroundBulletAttackHighLeaf::Construct() {
    AttackPowerLeaf::Construct();
    // Reads defineData, so the pointer must be set before Construct runs, as CreateAffix does.
    powerAttributeLeaf->SetInitial(defineData->attackHigh);
}

void SurroundBulletAttackHighLeaf::AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) {
    if (const auto* attack = Cast<HeroAttackFormulaLeaf>(formula))
        attack->GetAttackHighAttribute()->AddAttribute(this, probe);
}

float SurroundBulletAttackHighLeaf::GetValue(FProbe* probe) {
    const auto* bullet = HittingAmmoOf<CommonBulletBranch>(probe);
    const auto* orbit = bullet ? Cast<SurroundBulletMovementLeaf>(bullet->GetMovement()) : nullptr;
    // Only whole turns count: after 800 degrees, floor(2.22) is 2, so a power of 5 adds 10. Ammo
    // that does not circle adds 0.
    return orbit ? std::floor(orbit->GetAngleDistance() / 360) * GetPower() : 0;
}

std::string SurroundBulletAttackHighLeaf::DescribeProperty(const std::string& propertyName, const std::string&,
                                                           FProbe*) {
    // Shows the bonus for one turn, not the sum that GetValue returns.
    return propertyName == FBattleAttributeSymbol::attackHigh ? ValueTexts::Whole(GetPower()) : std::string(NoProperty);
}

AffixLeaf* SurroundBulletAttackHighSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<SurroundBulletAttackHighLeaf>(asking);
    // The leaf points into this branch instead of copying the settings, so the branch must outlive
    // it.
    leaf->defineData = &_surroundBulletAttackHigh;
    leaf->Construct();
    return leaf;
}

std::string SurroundBulletAttackHighSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                                   FProbe*) {
    if (propertyName != FBattleAttributeSymbol::attackHigh) return std::string(NoProperty);
    return ValueTexts::Whole(_surroundBulletAttackHigh.attackHigh);
}

} // namespace Zorvan::Game
