#pragma once

#include <vector>

#include "earlier/player/ItemTrees.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// The attribute that increases the damage of a hero class.
enum class classPowerAffixType { none, strength, intellect, spirit };

/// A hero class, such as monk or bard, and the items that its heroes can find in a run. It is never copied.
class ClassSkillTree : public ActorComponent, public ItemTrees {
    ZORVAN_CLASS(ClassSkillTree, ActorComponent)
public:
    classPowerAffixType powerAffixType = classPowerAffixType::none;
    /// The nextNodes of this source are the first items that ItemGenerator::User can offer. Only the developers'
    /// console calls User.
    Ptr<ItemSource> enterTree;
    std::vector<Ptr<Role>> roles; ///< The player's roles of this hero class.

    /// Returns whether the player owns a role of this hero class.
    bool HasValidRole() const;
};

} // namespace Zorvan::Game::Earlier
