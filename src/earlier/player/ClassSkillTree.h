#pragma once

#include <vector>

#include "earlier/player/ItemTrees.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// The attribute from which a class takes its strength.
enum class classPowerAffixType { none, strength, intellect, spirit };

/// A class of roles, with all that its heroes can find. Like a source it is never copied.
class ClassSkillTree : public ActorComponent, public ItemTrees {
    ZORVAN_CLASS(ClassSkillTree, ActorComponent)
public:
    classPowerAffixType powerAffixType = classPowerAffixType::none;
    Ptr<ItemSource> enterTree;
    std::vector<Ptr<Role>> roles; ///< The spawned roles of the class.

    /// Returns whether the player holds one of its roles.
    bool HasValidRole() const;
};

} // namespace Zorvan::Game::Earlier
