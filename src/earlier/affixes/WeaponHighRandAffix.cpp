/*
 * Hands _highScale to the property handler of the hero who owns the parent skill, and does nothing
 * if there is no such handler.
 */
#include "earlier/affixes/WeaponHighRandAffix.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(WeaponHighRandAffix, _highScale);

void WeaponHighRandAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    const ProxySkill* body = parent ? parent->GetProxy() : nullptr;
    HeroPropertyHandler* stats = body ? body->GetHeroPropertyHandler() : nullptr;
    if (!stats) return;
    stats->weaponHighRandScale->Set(_highScale);
    stats->Apply();
}

// Gives the configured percentage whatever name, index or quality is asked for, and needs no
// attached parent.
std::string WeaponHighRandAffix::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    return PercentText(_highScale);
}

} // namespace Zorvan::Game::Earlier
