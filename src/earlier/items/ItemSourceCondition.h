#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// A rule on a source's node that can take sources out of the offers, once that source has been on offer.
class ItemSourceCondition : public ActorComponent {
    ZORVAN_CLASS(ItemSourceCondition, ActorComponent)
public:
    Ptr<ItemSource> source;

    /// Hears that the hero has taken an item from the list.
    virtual void FilterNodes(const Item& selection, std::vector<Ptr<ItemSource>>& nodes) {}
};

/// Lets a hero have only so many of some items.
class MaxSourceCondition : public ItemSourceCondition {
    ZORVAN_CLASS(MaxSourceCondition, ItemSourceCondition)
public:
    void FilterNodes(const Item& selection, std::vector<Ptr<ItemSource>>& nodes) override;

private:
    std::vector<Ptr<ItemSource>> _sources;
    int _maxCount = 0;
};

} // namespace Zorvan::Game::Earlier
