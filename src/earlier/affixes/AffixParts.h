#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

/// Appends the components to the list, without duplicates. Components that belong to no skill yet are initialised for
/// the given skill.
template<class T, class Components>
void AdoptParts(Skill& skill, const Components& components, std::vector<Ptr<T>>& list) {
    for (T* component : components) {
        if (!component) continue;
        component->InitFor(skill);
        CollectionExtention::AddUnique(list, Ptr<T>(component));
    }
}

} // namespace Zorvan::Game::Earlier
