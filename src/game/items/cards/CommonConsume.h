#pragma once

#include <string>

#include "tree/base/Describable.h"
#include "tree/item/Consume.h"

namespace Zorvan::Game {

struct FCardData;
class HeroItemWidgetStream;

/// Base class for all consumables. A consumable is the part of a card that has an effect once, when the card is
/// mounted.
class CommonConsumeLeaf : public ConsumeLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(CommonConsumeLeaf, ConsumeLeaf)
public:
    /// Pays the price and applies the effect. Does nothing if CanPick returns false.
    void Pick(FProbe* probe = nullptr);
    virtual bool CanPick(FProbe* probe = nullptr) { return true; }
    /// Applies the effect, after the price was paid.
    virtual void Picked(FProbe* probe = nullptr) {}
    virtual void CostCurrency(FProbe* probe = nullptr) {}
    /// Returns the name of the card that must be picked again when a saved run is resumed. Returns an empty text if the
    /// effect is saved in another way.
    virtual std::string GetItemName(FProbe* probe = nullptr) { return {}; }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Adds the price to the card's description, and whether the player can pay it.
    virtual void DescribePrice(HeroItemWidgetStream* widgetStream, FProbe* probe = nullptr) {}
};

/// Base class for components that create a card's consumable.
class CommonConsumeSourceBranch : public ConsumeSourceBranch {
    ZORVAN_CLASS(CommonConsumeSourceBranch, ConsumeSourceBranch)
public:
    /// Makes this the consumable of the given card.
    void SetCard(FCardData* value);
};

} // namespace Zorvan::Game
