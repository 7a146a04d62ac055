#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

/// Binds components to a skill and initialises them, unless they have a skill already, and appends them to a list.
template<class T, class Components>
void AdoptParts(Skill& skill, const Components& components, std::vector<Ptr<T>>& list) {
    for (T* component : components) {
        if (!component) continue;
        component->InitFor(skill);
        CollectionExtention::AddUnique(list, Ptr<T>(component));
    }
}

} // namespace Zorvan::Game::Earlier
