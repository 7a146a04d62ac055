/*
 * Arranges the bullets of a barrel in a ring and ties the barrel's fire to it. CreateSpell makes a
 * builder for the asking barrel, Construct adds the builder's attributes to that barrel, and Build
 * sets up the orbit of a bullet. The chamber, the machine, the frequency adjustment and the runes
 * share one bullet count attribute, so a change to it reaches them all.
 */
#include "game/spells/SurroundBuilder.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBullet.h"
#include "game/ammo/SurroundBulletMovement.h"
#include "game/emitters/BulletBarrel.h"
#include "game/stats/BattleAttributeSymbol.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FSurroundBulletDefine, muzzleCount, _radius, _invertRotation, _forwardSpeed);
ZORVAN_DESCRIBE(SurroundAmmoBehaviorSourceBranch) {
    ZORVAN_OPTIONAL(_surround);
    type.Main("_surround");
}

float SurroundBulletMachineAdjustLeaf::GetValue(FProbe* probe) {
    const CommonBulletBarrelLeaf* barrel = builderPointer->thisBarrelLeaf;
    const FBulletMovementDefine* movement =
        barrel && barrel->barrelDefineBase ? barrel->barrelDefineBase->movementData : nullptr;
    const int authoredCount = builderPointer->defineData.muzzleCount;
    if (!movement || movement->emitSpeed == 0 || authoredCount <= 0) return 0;
    // With 6 authored bullets and 8 after runes, the count part is 8 / 6 - 1, about 0.33. The
    // check above keeps both divisors from being 0.
    return builderPointer->GetMuzzleCount() / static_cast<float>(authoredCount) - 1 +
           barrel->GetEmitSpeedAttribute()->GetValue(probe) / movement->emitSpeed;
}

void SurroundBulletBuilderLeaf::Construct() {
    SkillBuilderLeaf::Construct();
    muzzleCountAttributeLeaf->SetInitial(static_cast<float>(defineData.muzzleCount));
    // The adjustment uses this pointer without a check, so it must be set before the barrel can
    // ask for a value.
    bulletMachineAdjustLeaf->builderPointer = this;
    if (!thisBarrelLeaf) return;
    thisBarrelLeaf->GetChamberProperty()->GetMuzzleCountAttribute()->AddAttribute(muzzleCountAttributeLeaf);
    thisBarrelLeaf->GetMachineProperty()->GetTickMaxAttribute()->AddAttribute(muzzleCountAttributeLeaf);
    thisBarrelLeaf->GetMachineProperty()->GetFrequencyAttribute()->AddAttribute(bulletMachineAdjustLeaf);
}

void SurroundBulletBuilderLeaf::AttachFormula(CommonFormulaLeaf* formula, FProbe*) {
    if (formula) formula->BindAttribute(FBattleAttributeSymbol::muzzleCount, muzzleCountAttributeLeaf);
}

void SurroundBulletBuilderLeaf::Build(SkillBranch* component, FProbe* probe) {
    const auto* bullet = Cast<CommonBulletBranch>(component);
    auto* orbit = bullet ? Cast<SurroundBulletMovementLeaf>(bullet->GetMovement()) : nullptr;
    if (!orbit) return;
    orbit->radiusValue = defineData._radius;
    orbit->invertRotationValue = defineData._invertRotation;
    orbit->forwardSpeedValue = defineData._forwardSpeed;
    orbit->Start(probe);
}

SpellLeaf* SurroundAmmoBehaviorSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<SurroundBulletBuilderLeaf>(asking);
    // Construct reads the barrel and the data, so both must be set first. If the asker is not such
    // a barrel, the pointer stays null and Construct ties nothing.
    leaf->thisBarrelLeaf = Cast<CommonBulletBarrelLeaf>(asking);
    leaf->defineData = _surround;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
