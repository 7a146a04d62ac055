/*
 * Searches from a skill or actor to a related object, returning null when nothing fits.
 */
#include "earlier/skills/SkillExtention.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/emitters/Emitter.h"

namespace Zorvan::Game::Earlier {

ProxySkill* SkillExtention::GetProxySkill(Component* actor) {
    if (const BattleCharacter* character = Cast<BattleCharacter>(actor)) return character->proxySkill;
    return Cast<ProxySkill>(actor);
}

Emitter* SkillExtention::FindEmitterByProcedureSource(const Skill& skill, ProcedureNode* source) {
    if (skill.spell) {
        std::vector<Ptr<Spell>> spells = skill.spell->GetSubSpells();
        // Puts the skill's own spell ahead of its sub-spells, so it is checked first. Only the
        // local list changes.
        spells.insert(spells.begin(), skill.spell);
        for (Spell* spell : spells)
            if (Emitter* emitter = spell->As<Emitter>(); emitter && emitter->ProcedureEqual(source)) return emitter;
    }
    // Searches depth first, and the first match ends it. A child node without a Skill is passed
    // over together with everything below it.
    for (const Node* child : skill.GetNode().GetChildren()) {
        const Skill* below = child->Get<Skill>();
        if (Emitter* found = below ? FindEmitterByProcedureSource(*below, source) : nullptr) return found;
    }
    return nullptr;
}

} // namespace Zorvan::Game::Earlier
