#pragma once

#include <string>

#include "tree/base/Describable.h"
#include "tree/item/Consume.h"

namespace Zorvan::Game {

struct FCardData;
class HeroItemWidgetStream;

/// The base of all consumables: the part of a card that takes effect once, as soon as the card is mounted.
class CommonConsumeLeaf : public ConsumeLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CommonConsumeLeaf, ConsumeLeaf)
public:
    /// Pays the price and takes effect. Does nothing when the player can't pay.
    void Pick(FProbe* probe = nullptr);
    virtual bool CanPick(FProbe* probe = nullptr) { return true; }
    /// Takes effect. The price has been paid.
    virtual void Picked(FProbe* probe = nullptr) {}
    virtual void CostCurrency(FProbe* probe = nullptr) {}
    /// Returns the name of the card that a resumed run has to pick again. Empty when there is none, because the effect
    /// is saved by other means.
    virtual std::string GetItemName(FProbe* probe = nullptr) { return {}; }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Writes the price, and whether the player can pay it, into the card's description.
    virtual void DescribePrice(HeroItemWidgetStream* widgetStream, FProbe* probe = nullptr) {}
};

/// The base of the sources that create a card's consumable.
class CommonConsumeSourceBranch : public ConsumeSourceBranch {
    ZORVAN_CLASS(CommonConsumeSourceBranch, ConsumeSourceBranch)
public:
    /// Makes this the consumable of the given card.
    void SetCard(FCardData* value);
};

} // namespace Zorvan::Game
