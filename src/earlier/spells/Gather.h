#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"
#include "engine/scene/Node.h"

namespace Zorvan::Game::Earlier {

/// Returns all components of type T on the node, followed by the components in `listed`. Leaves out null entries.
template<class T> std::vector<Ptr<T>> GatherWith(const Node& node, const std::vector<Ptr<T>>& listed) {
    const std::vector<T*> own = node.GetAll<T>();
    std::vector<Ptr<T>> all(own.begin(), own.end());
    all.insert(all.end(), listed.begin(), listed.end());
    std::erase(all, nullptr);
    return all;
}

/// Initialises the components for the skill. Components that already belong to a skill are skipped.
template<class T> void InitAllFor(Skill& skill, const std::vector<Ptr<T>>& components) {
    for (T* component : components)
        if (component) component->InitFor(skill);
}

} // namespace Zorvan::Game::Earlier
