/*
 * Switches the hero's incollidable state on in Play and off in Stop. Both go through Hold, which
 * passes this leaf's own attribute, so Stop withdraws with the same attribute that Play handed in
 * and does not name those of other tasks.
 */
#include "game/spells/IncollidableSpell.h"

#include "engine/core/Describe.h"
#include "game/roles/heroes/Hero.h"
#include "game/spells/ServedRole.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(IncollidableSpellSourceBranch, InvincibleSpellSourceBranch);

void IncollidableSpellLeaf::Play(FProbe* probe) {
    TaskSpellLeaf::Play(probe);
    Hold(true);
}

void IncollidableSpellLeaf::Stop(FProbe* probe) {
    TaskSpellLeaf::Stop(probe);
    Hold(false);
}

void IncollidableSpellLeaf::Hold(bool isOn) {
    if (const auto* hero = GetServedRole<HeroBranch>(*this))
        hero->GetHeroSurvive()->SetIncollidable(attributeLeaf, isOn);
}

SpellLeaf* IncollidableSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<IncollidableSpellLeaf>();
}

SpellLeaf* InvincibleSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    return asking->NewLeaf<InvincibleSpellLeaf>();
}

} // namespace Zorvan::Game
