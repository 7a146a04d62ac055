/*
 * Makes a spell react to the hero's amulets: CreateSpell builds and equips the listener, and
 * Attach binds it to the notification.
 */
#include "game/spells/AmuletUseListener.h"

#include "engine/core/Describe.h"
#include "game/roles/heroes/Hero.h"
#include "game/spells/ServedRole.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(AmuletUseListenerSourceBranch, onPlay);

void AmuletUseListenerLeaf::Attach(FProbe* probe) {
    SkillListenerLeaf::Attach(probe);
    // If the served role is not a hero, nothing is bound and no amulet triggers the spell.
    if (const auto* hero = GetServedRole<HeroBranch>(*this))
        hero->GetHeroFight()->GetAmuletUseNotify()->BindListener(this);
}

SpellLeaf* AmuletUseListenerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<AmuletUseListenerLeaf>(asking);
    leaf->Construct();
    return Equip(leaf, asking, probe);
}

} // namespace Zorvan::Game
