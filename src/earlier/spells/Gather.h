#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"
#include "engine/scene/Node.h"

namespace Zorvan::Game::Earlier {

/// Returns the components of a class on a node, followed by those of a list, without null entries.
template<class T> std::vector<Ptr<T>> GatherWith(const Node& node, const std::vector<Ptr<T>>& listed) {
    const std::vector<T*> own = node.GetAll<T>();
    std::vector<Ptr<T>> all(own.begin(), own.end());
    all.insert(all.end(), listed.begin(), listed.end());
    std::erase(all, nullptr);
    return all;
}

/// Binds and initialises those of the components that belong to no skill yet.
template<class T> void InitAllFor(Skill& skill, const std::vector<Ptr<T>>& components) {
    for (T* component : components)
        if (component) component->InitFor(skill);
}

} // namespace Zorvan::Game::Earlier
