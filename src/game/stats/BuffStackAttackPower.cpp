/*
 * Computes the bonus for a hit as a buff's stacks times the operand's power. The operand classes
 * differ in FindBuff, which picks the buff that made the hit, the buff that created the hitting
 * bullet, or a listed buff on the target. Each branch creates its kind of operand through
 * NewBuffStackAttackPower and shares its settings with it.
 */
#include "game/stats/BuffStackAttackPower.h"

#include "engine/core/Describe.h"
#include "game/ammo/BuffAmmo.h"
#include "game/ammo/CommonBuff.h"
#include "game/ammo/CommonBullet.h"
#include "game/damage/DungeonDamage.h"
#include "game/roles/BattleRole.h"
#include "tree/ammo/BuffStack.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBuffStackAttackPowerData, _power, attribute, address, buffClassList);
ZORVAN_DESCRIBE(BuffStackAttackPowerSourceBranch) {
    ZORVAN_OPTIONAL(_buffStackAttackPower);
    type.Main("_buffStackAttackPower");
}
ZORVAN_REGISTER(CreatorBuffStackAttackPowerSourceBranch);
ZORVAN_FIELDS(TargetBuffStackAttackPowerSourceBranch, _buffClasses);

BuffStackAttackPowerLeaf::BuffStackAttackPowerLeaf() : buffStackObserverLeaf(New<BuffStackObserver>()) {}

void BuffStackAttackPowerLeaf::Construct() {
    AttackPowerLeaf::Construct();
    powerAttributeLeaf->SetInitial(attackPowerData->_power);
    BindAttribute(GetSymbol(), powerAttributeLeaf);
}

void BuffStackAttackPowerLeaf::Attach(FProbe* probe) {
    AttackPowerLeaf::Attach(probe);
    IAttachmentPort* port = probe ? Cast<IAttachmentPort>(probe->GetContent()) : nullptr;
    // A configured address takes precedence over the port in the probe, even if GetPort returns
    // null. The operand is then added to no port.
    if (attackPowerData->address.IsValid()) port = SkillAddressLibrary::GetPort(attackPowerData->address);
    if (port) port->AddPortElement(this, probe);
}

float BuffStackAttackPowerLeaf::GetValue(FProbe* probe) {
    BuffBranch* buff = probe ? FindBuff(*probe) : nullptr;
    if (!buff) return 0;
    // The observer takes its buff from a probe, so the buff is put into a context that is reused
    // for each call. With 3 stacks and a power of 0.1, the result is 0.3.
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
    // The order of the list is the priority: if the first buff is not live on the target but the
    // second is, the second one's stacks count.
    for (const BuffAmmoChunk* buffClass : attackPowerData->buffClassList)
        if (const BuffAmmoChunk* buff = target->GetBuffBoard()->FindBuff(buffClass); IsLive(buff))
            return buff->GetBuffObject();
    return nullptr;
}

AffixLeaf* BuffStackAttackPowerSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    BuffStackAttackPowerLeaf* leaf = HandTo(asking, NewBuffStackAttackPower());
    // Must be set before Construct, which reads the power and the symbol through it. It points
    // into this branch, so the branch must outlive the leaf.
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
    // Operands read the list from the shared settings, not from `_buffClasses`. The copy replaces
    // any list given inside `_buffStackAttackPower`.
    _buffStackAttackPower.buffClassList = _buffClasses;
}

} // namespace Zorvan::Game
