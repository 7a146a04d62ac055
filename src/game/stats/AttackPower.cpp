#include "game/stats/AttackPower.h"

#include <cmath>

#include "engine/core/Describe.h"
#include "game/ammo/AmmoTarget.h"
#include "game/ammo/BulletMovement.h"
#include "game/ammo/CommonAmmo.h"
#include "game/ammo/CommonBuff.h"
#include "game/ammo/CommonBullet.h"
#include "game/damage/DungeonDamage.h"
#include "game/roles/BattleRole.h"
#include "game/stats/AttackFormula.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ValueTexts.h"
#include "tree/ammo/BuffStack.h"
#include "tree/ammo/BulletPenetrate.h"
#include "tree/emitter/Barrel.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBuffStackAttackPowerData, _power, attribute, address, buffClassList);
ZORVAN_DESCRIBE(BuffStackAttackPowerSourceBranch) {
    ZORVAN_OPTIONAL(_buffStackAttackPower);
    type.Main("_buffStackAttackPower");
}
ZORVAN_REGISTER(CreatorBuffStackAttackPowerSourceBranch);
ZORVAN_FIELDS(TargetBuffStackAttackPowerSourceBranch, _buffClasses);
ZORVAN_RECORD(FBulletPenetrateAttackPowerData, power, attribute);
ZORVAN_DESCRIBE(BulletPenetrateAttackPowerSourceBranch) {
    ZORVAN_OPTIONAL(attackPower);
    type.Main("attackPower");
}
ZORVAN_RECORD(FSurroundBulletAttackHighDefine, attackHigh);
ZORVAN_DESCRIBE(SurroundBulletAttackHighSourceBranch) {
    ZORVAN_OPTIONAL(_surroundBulletAttackHigh);
    type.Main("_surroundBulletAttackHigh");
}

namespace {

/// Returns the ammo whose hit a damage record describes, or null if it is of another class.
template<class T> T* HittingAmmoOf(FProbe* probe) {
    const FProbe* hit = probe ? probe->GetParent() : nullptr;
    return hit ? Cast<T>(hit->GetObject()) : nullptr;
}

std::string AttackPowerSymbolOf(const BattleAttributeSourceAsset* attribute) {
    return attribute ? attribute->_symbol : FBattleAttributeSymbol::attackPower;
}

std::string DescribeAttackPower(float power, const std::string& propertyName) {
    if (propertyName == FBattleAttributeSymbol::attack) return ValueTexts::Whole(power);
    if (propertyName == FBattleAttributeSymbol::attackPower) return ValueTexts::Share(power);
    return std::string(IPropertyDescribable::NoProperty);
}

} // namespace

void AttackPowerLeaf::AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) {
    const auto* attack = Cast<HeroAttackFormulaLeaf>(formula);
    if (AttributeLeaf* power = attack ? attack->GetPowerAttribute() : nullptr) power->AddAttribute(this, probe);
}

std::string AttackPowerLeaf::DescribeProperty(const std::string& propertyName, const std::string&, FProbe*) {
    return DescribeAttackPower(GetPower(), propertyName);
}

BuffStackAttackPowerLeaf::BuffStackAttackPowerLeaf() : buffStackObserverLeaf(New<BuffStackObserver>()) {}

void BuffStackAttackPowerLeaf::Construct() {
    AttackPowerLeaf::Construct();
    powerAttributeLeaf->SetInitial(attackPowerData->_power);
    BindAttribute(GetSymbol(), powerAttributeLeaf);
}

void BuffStackAttackPowerLeaf::Attach(FProbe* probe) {
    AttackPowerLeaf::Attach(probe);
    IAttachmentPort* port = probe ? Cast<IAttachmentPort>(probe->GetContent()) : nullptr;
    if (attackPowerData->address.IsValid()) port = SkillAddressLibrary::GetPort(attackPowerData->address);
    if (port) port->AddPortElement(this, probe);
}

float BuffStackAttackPowerLeaf::GetValue(FProbe* probe) {
    BuffBranch* buff = probe ? FindBuff(*probe) : nullptr;
    if (!buff) return 0;
    buffProbeContext->SetObject(buff);
    return buffStackObserverLeaf->GetValue(buffProbeContext) * GetPower();
}

std::string BuffStackAttackPowerLeaf::GetSymbol() const { return AttackPowerSymbolOf(attackPowerData->attribute); }

BuffBranch* BuffStackAttackPowerLeaf::FindBuff(FProbe& probe) const { return HittingAmmoOf<CommonBuffBranch>(&probe); }

BuffBranch* CreatorBuffStackAttackPowerLeaf::FindBuff(FProbe& probe) const {
    const auto* bullet = HittingAmmoOf<CommonBulletBranch>(&probe);
    return bullet ? bullet->GetLeaf()->GetCreatorBuff() : nullptr;
}

BuffBranch* TargetBuffStackAttackPowerLeaf::FindBuff(FProbe& probe) const {
    const auto* damage = probe.As<FDungeonDamage>();
    const BattleRoleBranch* target = damage ? damage->targetRoleBranch.Get() : nullptr;
    if (!target) return nullptr;
    for (const BuffAmmoChunk* buffClass : attackPowerData->buffClassList)
        if (const BuffAmmoChunk* buff = target->GetBuffBoard()->FindBuff(buffClass); IsLive(buff))
            return buff->GetBuffObject();
    return nullptr;
}

AffixLeaf* BuffStackAttackPowerSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    BuffStackAttackPowerLeaf* leaf = HandTo(asking, NewBuffStackAttackPower());
    leaf->attackPowerData = &_buffStackAttackPower;
    leaf->Construct();
    return leaf;
}

std::string BuffStackAttackPowerSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                               FProbe*) {
    return DescribeAttackPower(_buffStackAttackPower._power, propertyName);
}

void TargetBuffStackAttackPowerSourceBranch::DataLoaded() {
    BuffStackAttackPowerSourceBranch::DataLoaded();
    _buffStackAttackPower.buffClassList = _buffClasses;
}

BulletPenetrateAttackPowerLeaf::BulletPenetrateAttackPowerLeaf()
    : penetrateCountObserverLeaf(New<PenetrateCountObserver>()) {}

void BulletPenetrateAttackPowerLeaf::Construct() {
    AttackPowerLeaf::Construct();
    powerAttributeLeaf->SetInitial(attackPowerData->power);
    BindAttribute(GetSymbol(), powerAttributeLeaf);
}

float BulletPenetrateAttackPowerLeaf::GetValue(FProbe* probe) {
    if (!HittingAmmoOf<CommonBulletBranch>(probe)) return 0;
    // A bullet that does not count its targets has 0, which must not lower the damage.
    return std::max(penetrateCountObserverLeaf->GetValue(probe->GetParent()) - 1, 0.0f) * GetPower();
}

std::string BulletPenetrateAttackPowerLeaf::GetSymbol() const {
    return AttackPowerSymbolOf(attackPowerData->attribute);
}

AffixLeaf* BulletPenetrateAttackPowerSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    BulletPenetrateAttackPowerLeaf* leaf = HandTo(asking, NewBulletPenetrateAttackPower());
    leaf->attackPowerData = &attackPower;
    leaf->Construct();
    return leaf;
}

std::string BulletPenetrateAttackPowerSourceBranch::DescribeProperty(const std::string& propertyName,
                                                                     const std::string&, FProbe*) {
    return DescribeAttackPower(attackPower.power, propertyName);
}

void SurroundBulletAttackHighLeaf::Construct() {
    AttackPowerLeaf::Construct();
    powerAttributeLeaf->SetInitial(defineData->attackHigh);
}

void SurroundBulletAttackHighLeaf::AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) {
    if (const auto* attack = Cast<HeroAttackFormulaLeaf>(formula))
        attack->GetAttackHighAttribute()->AddAttribute(this, probe);
}

float SurroundBulletAttackHighLeaf::GetValue(FProbe* probe) {
    const auto* bullet = HittingAmmoOf<CommonBulletBranch>(probe);
    const auto* orbit = bullet ? Cast<SurroundBulletMovementLeaf>(bullet->GetMovement()) : nullptr;
    return orbit ? std::floor(orbit->GetAngleDistance() / 360) * GetPower() : 0;
}

std::string SurroundBulletAttackHighLeaf::DescribeProperty(const std::string& propertyName, const std::string&,
                                                           FProbe*) {
    return propertyName == FBattleAttributeSymbol::attackHigh ? ValueTexts::Whole(GetPower()) : std::string(NoProperty);
}

AffixLeaf* SurroundBulletAttackHighSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<SurroundBulletAttackHighLeaf>(asking);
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
