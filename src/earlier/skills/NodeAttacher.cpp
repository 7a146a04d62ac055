/*
 * Spreads one attach call over a whole node. InitSub collects the node's other components and
 * binds them to the skill, and Attach and DetachAll then walk that list. Until InitSub has run,
 * the list is empty and Attach reaches only the skill that _source names.
 */
#include "earlier/skills/NodeAttacher.h"

#include "earlier/casting/Caster.h"
#include "earlier/skills/Skill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(NodeAttacher, _overrideCaster, _source, _invert);

void NodeAttacher::InitSub() {
    attachComponents.clear();
    for (SkillComponent* component : GetNode().GetAll<SkillComponent>()) {
        if (component == this) continue;
        attachComponents.emplace_back(component);
        // Does nothing for a component that already has a skill, such as a Spell that Skill::Init
        // bound earlier on the same child.
        component->InitFor(*skill);
        if (Caster* caster = component->As<Caster>(); caster && _overrideCaster) skill->SetCaster(caster);
    }
}

void NodeAttacher::Attach(Skill* parent) {
    for (SkillComponent* component : attachComponents) {
        if (!component) continue;
        if (_invert)
            component->Detach(parent);
        else
            component->Attach(parent);
    }
    Skill* selected = _source.GetAttach(skill);
    if (!selected) return;
    if (_invert)
        selected->Detach();
    else
        selected->Attach();
}

void NodeAttacher::DetachAll() {
    for (SkillComponent* component : attachComponents)
        if (component) component->DetachAll();
}

} // namespace Zorvan::Game::Earlier
