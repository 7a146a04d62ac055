/*
 * Carries an attack through its three steps: AttackBegin raises an event whose listeners can still
 * change the record, Attack hands the record to the target, and AttackEnd raises a second event.
 */
#include "earlier/damage/Attacker.h"

#include <algorithm>

#include "earlier/casting/ChargeCaster.h"
#include "earlier/skills/Skill.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(Attacker);

Attacker::Attacker() = default;
Attacker::~Attacker() = default;

void Attacker::AttackBegin(Skill*, Damage& damage) {
    if (const DamageEvent* event = GetOnPreAttack()) event->Invoke(&damage);
}

void Attacker::Attack(Skill* target, Damage& damage) {
    if (target) target->Receive(damage);
}

void Attacker::AttackEnd(Skill*, Damage& damage) {
    // Listeners must get the record before Finish, while `value` and the states of the hit are
    // still in it.
    if (const DamageEvent* event = GetOnAttack()) event->Invoke(&damage);
    damage.Finish();
}

float Attacker::CalculateChargePower(float chargePercent, const std::vector<ChargePercentPower>& chargePercentPowers) {
    // The count serves as an index, so the steps must be sorted by ascending chargePercent. With
    // steps at 50 and 100, a charge of 99.995 reaches both, because of the tolerance of 0.01.
    const auto reached = std::ranges::count_if(chargePercentPowers, [&](const ChargePercentPower& step) {
        return step.chargePercent < chargePercent + 0.01f;
    });
    return reached > 0 ? chargePercentPowers[reached - 1].power : 0;
}

SpellPropertyHandler* Attacker::GetRootSpellTable() const {
    return Cast<SpellPropertyHandler>(skill->GetRoot()->propertyHandler);
}

} // namespace Zorvan::Game::Earlier
