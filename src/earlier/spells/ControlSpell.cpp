/*
 * Passes a cast on to something else: another caster, the sub skills of a group, another item's
 * spell, or a pickup. Each Affect looks up its goal anew and does nothing if a link on the way is
 * missing. The two spells that could reach their own item hold a ChainGuard while they play, which
 * stops them from calling themselves without end.
 */
#include "earlier/spells/ControlSpell.h"

#include "earlier/buildings/Pickup.h"
#include "earlier/casting/Caster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/skills/ChainGuard.h"
#include "earlier/triggers/ItemConditionCaster.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ReferenceCasterSpell, _referenceCaster);
ZORVAN_FIELDS(ResetAffectionSpell, _spell);
ZORVAN_FIELDS(GroupSubCastSpell, _group, _castType);
ZORVAN_FIELDS(ImmediateUseSpell, _skillSource);
ZORVAN_REGISTER(PickupActionSpell);

// StartCast and StopCast both depend on this test, so a cast that was never started here is not
// stopped either.
bool ReferenceCasterSpell::HasOtherCaster() const { return _referenceCaster && _referenceCaster != GetCaster(); }

void ReferenceCasterSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    if (HasOtherCaster()) _referenceCaster->StartCast(skill);
}

void ReferenceCasterSpell::Defect(Skill*, Vec3, const Quat&, Vec3) {
    if (HasOtherCaster()) _referenceCaster->StopCast(skill);
}

void ResetAffectionSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    if (_spell) _spell->affection.Reset();
}

void GroupSubCastSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    // Its own item may be one of the group's.
    const ChainGuard guard(isPlaying);
    // A refused guard gives a null owner and so a null group, which ends a nested call at the
    // check below.
    BattleCharacter* owner = guard ? GetOwner() : nullptr;
    const SkillGroup* group = owner ? owner->GetSkillGroup(_group) : nullptr;
    // An empty group must stop here: the modulo below would divide by zero, and there would be
    // nothing to pick at random.
    if (!group || group->subSkills.empty()) return;

    auto chosen = group->subSkills;
    if (_castType == GroupCastType::sequence) {
        // The group may have lost skills since the last cast.
        const std::size_t turn = current % chosen.size();
        // With three skills and current at 2, the third one casts and current returns to 0. If
        // only two are left, 2 % 2 picks the first.
        current = (turn + 1) % chosen.size();
        chosen = {chosen[turn]};
    } else if (_castType == GroupCastType::random) {
        chosen = {CollectionExtention::RandomElement(chosen)};
    }
    for (const Skill* subSkill : chosen)
        if (Caster* caster = subSkill ? subSkill->GetCaster() : nullptr) caster->Cast();
}

void ImmediateUseSpell::Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    // It may select its own item.
    const ChainGuard guard(isPlaying);
    if (!guard) return;
    // The slot may have got another skill or spell since the last time.
    Skill* used = _skillSource.GetAttach(skill);
    // The spell takes precedence, and ImmediateUse is called only for a skill without one.
    if (Spell* spell = _skillSource.GetSpell(used))
        spell->Affect(target, position, rotation, scale);
    else if (used)
        used->ImmediateUse();
}

void PickupActionSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    const ProcedureNode* procedure = GetParentProcedure();
    const Emitter* creater = procedure ? procedure->GetCreater() : nullptr;
    // The way back to the pickup leads from the procedure to its emitter and on to that emitter's
    // caster, which must be a SelectPickupConditionCaster.
    const auto* caster = creater ? Zorvan::Cast<SelectPickupConditionCaster>(creater->GetCaster()) : nullptr;
    if (caster && caster->pickup) caster->pickup->Regenerate();
}

} // namespace Zorvan::Game::Earlier
