#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// The base of rules that stop chests from offering certain items. A rule lies on the node of an ItemSource, and
/// applies as soon as chests can offer that source.
class ItemSourceCondition : public ActorComponent {
    ZORVAN_CLASS(ItemSourceCondition, ActorComponent)
public:
    Ptr<ItemSource> source; ///< Written, but never read.

    /// Called when the hero has taken the item `selection`. `nodes` lists the sources that chests can offer. Overrides
    /// remove the sources that are no longer allowed.
    virtual void FilterNodes(const Item& selection, std::vector<Ptr<ItemSource>>& nodes) {}
};

/// Lets a hero have at most _maxCount of the items in _sources. When the hero has that many, chests offer none of these
/// items.
class MaxSourceCondition : public ItemSourceCondition {
    ZORVAN_CLASS(MaxSourceCondition, ItemSourceCondition)
public:
    void FilterNodes(const Item& selection, std::vector<Ptr<ItemSource>>& nodes) override;

private:
    std::vector<Ptr<ItemSource>> _sources;
    int _maxCount = 0;
};

} // namespace Zorvan::Game::Earlier
