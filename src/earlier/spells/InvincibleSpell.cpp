/*
 * Affect adds one property of value 1 to the invincibility stats of the target, and Defect removes
 * the same property. Both get the stats from FindNodes, so they reach the same stats only if
 * `elements` doesn't change in between. A target without a proxy or hero stats is left as it is.
 */
#include "earlier/spells/InvincibleSpell.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/damage/Damage.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(InvincibleSpell, elements);

void InvincibleSpell::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    for (PropertyNode* node : FindNodes(target)) {
        node->AddProperty(*invincibleData);
        node->Apply();
    }
}

void InvincibleSpell::Defect(Skill* target, Vec3, const Quat&, Vec3) {
    for (PropertyNode* node : FindNodes(target)) {
        node->RemoveProperty(*invincibleData);
        node->Apply();
    }
}

std::vector<PropertyNode*> InvincibleSpell::FindNodes(Skill* target) const {
    const ProxySkill* body = target ? target->GetProxy() : nullptr;
    const HeroPropertyHandler* stats = body ? body->GetHeroPropertyHandler() : nullptr;
    if (!stats) return {};
    if (elements.empty()) return {stats->globalInvincible};
    std::vector<PropertyNode*> nodes;
    // Each light or dark entry adds its stat, so {light, dark} gives two. A list of other elements
    // gives none, and the spell changes nothing.
    for (const ElementType element : elements) {
        if (element == ElementType::light) nodes.push_back(stats->lightElementInvincible);
        if (element == ElementType::dark) nodes.push_back(stats->darkElementInvincible);
    }
    return nodes;
}

} // namespace Zorvan::Game::Earlier
