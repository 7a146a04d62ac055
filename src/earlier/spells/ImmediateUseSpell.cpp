#include "earlier/spells/ImmediateUseSpell.h"

#include "earlier/skills/ChainGuard.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ImmediateUseSpell, _skillSource);

void ImmediateUseSpell::Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    // It may select its own item.
    const ChainGuard guard(isPlaying);
    if (!guard) return;
    // The slot may have got another skill or spell since the last time.
    Skill* used = _skillSource.GetAttach(skill);
    if (Spell* spell = _skillSource.GetSpell(used))
        spell->Affect(target, position, rotation, scale);
    else if (used)
        used->ImmediateUse();
}

} // namespace Zorvan::Game::Earlier
