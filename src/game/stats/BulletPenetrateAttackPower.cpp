/*
 * Turns a bullet's count of targets into a bonus for the current hit, which is the power times the
 * number of targets before this one. The count is read anew in each GetValue call, while the power
 * starts from the branch's settings and can be raised through its bound symbol.
 */
#include "game/stats/BulletPenetrateAttackPower.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBullet.h"
#include "tree/ammo/BulletPenetrate.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBulletPenetrateAttackPowerData, power, attribute);
ZORVAN_DESCRIBE(BulletPenetrateAttackPowerSourceBranch) {
    ZORVAN_OPTIONAL(attackPower);
    type.Main("attackPower");
}

BulletPenetrateAttackPowerLeaf::BulletPenetrateAttackPowerLeaf()
    : penetrateCountObserverLeaf(New<PenetrateCountObserver>()) {}

void BulletPenetrateAttackPowerLeaf::Construct() {
    AttackPowerLeaf::Construct();
    powerAttributeLeaf->SetInitial(attackPowerData->power);
    BindAttribute(GetSymbol(), powerAttributeLeaf);
}

float BulletPenetrateAttackPowerLeaf::GetValue(FProbe* probe) {
    // Passing this check also proves that `probe` and its parent are not null, which the return
    // statement relies on. With a power of 0.2, a count of 1 gives 0 and a count of 3 gives (3 -
    // 1) * 0.2 = 0.4.
    if (!HittingAmmoOf<CommonBulletBranch>(probe)) return 0;
    // The count is 0 if the bullet does not count its targets. The result must not become negative then.
    return std::max(penetrateCountObserverLeaf->GetValue(probe->GetParent()) - 1, 0.0f) * GetPower();
}

std::string BulletPenetrateAttackPowerLeaf::GetSymbol() const {
    return AttackPowerSymbolOf(attackPowerData->attribute);
}

AffixLeaf* BulletPenetrateAttackPowerSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    BulletPenetrateAttackPowerLeaf* leaf = HandTo(asking, NewBulletPenetrateAttackPower());
    // Construct reads the settings through this pointer, so it must be set first. The branch owns
    // them and must outlive the leaf.
    leaf->attackPowerData = &attackPower;
    leaf->Construct();
    return leaf;
}

std::string BulletPenetrateAttackPowerSourceBranch::DescribeProperty(const std::string& propertyName,
                                                                     const std::string&, FProbe*) {
    return DescribeAttackPower(attackPower.power, propertyName);
}

} // namespace Zorvan::Game
