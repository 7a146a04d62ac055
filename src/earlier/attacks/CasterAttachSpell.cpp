/*
 * Ties a group of casters to the life of one spell. Init links the HurtConditionCasters back to
 * this spell, Affect attaches the casters to the target, and Defect detaches them and then runs
 * DetachAll.
 */
#include "earlier/attacks/CasterAttachSpell.h"

#include "earlier/skills/ChainGuard.h"
#include "earlier/skills/Skill.h"
#include "earlier/triggers/HurtConditionCaster.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CasterAttachSpell, _caster, _casters);

// Puts _caster first and removes null entries, so callers can use each result without a check.
std::vector<Ptr<Caster>> CasterAttachSpell::GetCasters() const {
    std::vector<Ptr<Caster>> all = _casters;
    all.insert(all.begin(), _caster);
    std::erase(all, nullptr);
    return all;
}

void CasterAttachSpell::Init() {
    Spell::Init();
    _localCaster = _caster;
    for (Caster* caster : GetCasters())
        if (auto* hurt = caster->As<HurtConditionCaster>()) hurt->casterAttachSelfSpell = this;
}

// A caster without a skill is skipped. _caster is attached even if its node is inactive.
void CasterAttachSpell::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    for (Caster* caster : GetCasters())
        if (caster->skill && (_caster == caster || caster->GetNode().IsActive())) caster->Attach(target);
}

void CasterAttachSpell::Defect(Skill* target, Vec3, const Quat&, Vec3) {
    for (Caster* caster : GetCasters()) caster->Detach(target);
    // Detach alone leaves the casters subscribed to their events.
    DetachAll();
}

void CasterAttachSpell::DetachAll() {
    const ChainGuard guard(isDetachingAll);
    if (!guard) return;
    for (Caster* caster : GetCasters()) caster->DetachAll();
}

} // namespace Zorvan::Game::Earlier
