#pragma once

#include "earlier/skills/SkillComponent.h"
#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

/// Puts a price on an item, which the hero pays in stones when the item is attached.
class ItemAttachStoneCoster : public SkillComponent {
    ZORVAN_CLASS(ItemAttachStoneCoster, SkillComponent)
public:
    void Init() override { SetStoneCost(_stoneCost); }
    /// Takes the price from the hero's stones. Does nothing if the hero has too few.
    void Attach(Skill* parent) override;

    int GetStoneCost() const { return stoneCostNode ? stoneCostNode->GetInt() : _stoneCost; }
    void SetStoneCost(int value);
    /// Returns whether the hero has enough stones for the price.
    bool CanCost() const;

private:
    int _stoneCost = 0;
    Ref<IntPropertyNode> stoneCostNode;
};

} // namespace Zorvan::Game::Earlier
