#include "earlier/spells/ImmediateUseSpell.h"

#include "earlier/skills/ChainGuard.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ImmediateUseSpell, _skillSource);

void ImmediateUseSpell::Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    // _skillSource may name the item of this spell, which would play the spell again.
    const ChainGuard guard(isPlaying);
    if (!guard) return;
    // Look the skill up each time, since its slot may hold another skill now.
    Skill* used = _skillSource.GetAttach(skill);
    if (Spell* spell = _skillSource.GetSpell(used))
        spell->Affect(target, position, rotation, scale);
    else if (used)
        used->ImmediateUse();
}

} // namespace Zorvan::Game::Earlier
