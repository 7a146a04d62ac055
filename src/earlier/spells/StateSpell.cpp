/*
 * Implements spells that come as pairs of calls: Affect switches a state on, and Defect switches
 * the same state off. Between the calls a spell keeps no record of what it changed. Defect looks
 * up the handler, group, body or stats again, so the settings of the spell must stay the same
 * until then.
 */
#include "earlier/spells/StateSpell.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/damage/Damage.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EffectSpell, _effect);
ZORVAN_DESCRIBE(ForbidGroupSpell) { type.Field("_group", &ForbidGroupSpell::groupId); }
ZORVAN_REGISTER(StunSpell);
ZORVAN_FIELDS(InvincibleSpell, elements);

// A configured effect handler takes precedence over the one found here. If neither exists, _effect
// stays null, and Affect and Defect do nothing.
void EffectSpell::OnCreate() {
    if (!_effect) _effect = Get<EffectHandler>();
}

void EffectSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    if (_effect) _effect->Play(EffectHandler::All);
}

void EffectSpell::Defect(Skill*, Vec3, const Quat&, Vec3) {
    if (_effect) _effect->Stop(EffectHandler::All);
}

void ForbidGroupSpell::Affect(Skill*, Vec3, const Quat&, Vec3) { SetGroupForbid(true); }

void ForbidGroupSpell::Defect(Skill*, Vec3, const Quat&, Vec3) { SetGroupForbid(false); }

void ForbidGroupSpell::SetGroupForbid(bool value) {
    BattleCharacter* owner = GetOwner();
    if (!owner) return;
    using enum SkillGroupId;
    // The loop needs treasure0 to treasure2 to have consecutive ids. A groupId of treasure1, for
    // example, sets the flag on all three, while body gives first and last the same value and
    // changes one group. Groups that the owner lacks are skipped.
    const bool isTreasure = groupId >= treasure0 && groupId <= treasure2;
    const int first = static_cast<int>(isTreasure ? treasure0 : groupId);
    const int last = static_cast<int>(isTreasure ? treasure2 : groupId);
    for (int id = first; id <= last; ++id)
        if (SkillGroup* group = owner->GetSkillGroup(id)) group->forbid = value;
}

void StunSpell::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    if (ProxySkill* body = target ? target->GetProxy() : nullptr) body->SetStun(*stunData);
}

// Hands over the same stunData member as Affect, so that the stun can be matched with the one that
// was set.
void StunSpell::Defect(Skill* target, Vec3, const Quat&, Vec3) {
    if (ProxySkill* body = target ? target->GetProxy() : nullptr) body->RemoveStun(*stunData);
}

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

// Affect and Defect both choose their nodes here, so each property that was added is removed from
// the same node. A list of light and fire gives one node. A list with only fire gives none, which
// differs from the empty list and its global node. Naming light twice gives its node twice, and
// the property is then added and removed twice.
std::vector<PropertyNode*> InvincibleSpell::FindNodes(Skill* target) const {
    const ProxySkill* body = target ? target->GetProxy() : nullptr;
    const HeroPropertyHandler* stats = body ? body->GetHeroPropertyHandler() : nullptr;
    if (!stats) return {};
    if (elements.empty()) return {stats->globalInvincible};
    std::vector<PropertyNode*> nodes;
    for (const ElementType element : elements) {
        if (element == ElementType::light) nodes.push_back(stats->lightElementInvincible);
        if (element == ElementType::dark) nodes.push_back(stats->darkElementInvincible);
    }
    return nodes;
}

} // namespace Zorvan::Game::Earlier
