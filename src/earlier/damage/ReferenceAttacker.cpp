/*
 * Builds a hit by letting another attacker fill the record, then laying this attacker's own spell
 * stats and scale over it. Init has to pick the lender first, because BuildDamage reads it.
 * Without a lender, BuildDamage writes only the scale.
 */
#include "earlier/damage/ReferenceAttacker.h"

#include "earlier/damage/MainAttacker.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ReferenceAttacker, _source, _damageScale, _chargePower);

void ReferenceAttacker::Init() {
    reference = _source ? _source.Get() : Cast<MainAttacker>(skill->GetAttacker());
    if (reference) return;
    const Skill* mainSkill = Skill::FindAttachTarget(*skill, skill->GetGroupId(), nullptr);
    reference = mainSkill ? Cast<MainAttacker>(mainSkill->GetAttacker()) : nullptr;
    // Only a reference found through the group gets this fallback, and a spell table that is
    // already set is kept.
    if (reference && !spellProp) spellProp = GetRootSpellTable();
}

std::string ReferenceAttacker::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    return PercentText(_damageScale);
}

MainAttacker* ReferenceAttacker::GetMain() { return Cast<MainAttacker>(reference); }

void ReferenceAttacker::BuildDamage(Damage& damage) {
    if (Attacker* lender = GetLender()) lender->BuildDamage(damage);
    if (const MainAttacker* main = GetMain(); main && spellProp) ApplySpellTable(*main, damage);
    // Assigned last, so it replaces any scale from the lender: 100 plus a charge of 50 gives 150.
    damage.baseScale = _chargePower + _damageScale;
}

void ReferenceAttacker::ApplySpellTable(const MainAttacker& main, Damage& damage) const {
    // Without such a property, the state from the lender stands.
    if (spellProp->directRate->GetPropertyCount() > 0) {
        const bool isDirect = NumberExtention::RandPercent(spellProp->directRate->GetFloat());
        damage.state = isDirect ? DamageState::direct : DamageState::usual;
    }
    // Reads the state settled above, since a direct hit takes the high end of the range.
    if (const float extra = spellProp->weaponHighScale->GetFloat(); extra > 0.01f) {
        const RandFloat range = main.GetWeaponHighScale() + extra;
        const float percent = damage.state == DamageState::direct ? range.GetHigh() : range.Get();
        damage.baseValue = NumberExtention::MulPercent(main.GetAttackRange().GetHigh(), percent);
    }
    if (spellProp->armorBreak->GetPropertyCount() > 0)
        damage.armorBreak = main.armorBreak + spellProp->armorBreak->GetInt();
    damage.criticalRate += spellProp->criticalRate->GetFloat();
}

} // namespace Zorvan::Game::Earlier
