#pragma once

#include <string>

#include "tree/base/Describable.h"
#include "tree/spell/Provider.h"

namespace Zorvan::Game {

class ConsumeLeaf;
class HeroBranch;

/// Base class for components that give something to the hero, such as health or stones, when he picks a consumable
/// card.
class CommonProviderSourceBranch : public ProviderSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(CommonProviderSourceBranch, ProviderSourceBranch)
public:
    /// If the probe asks for a description, returns the name of the consumable's card. Otherwise returns an empty text.
    virtual std::string GetItemName(ConsumeLeaf* consume, FProbe* probe);
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    /// Returns the hero who gets what the picked card provides, or null if there is no hero. When a saved run is
    /// resumed, the inventory picks all cards again. This function then returns null, because the cards have already
    /// been used.
    static HeroBranch* GetReceiver(FProbe* probe);
    /// Returns the name of the consumable's card, or an empty text if there is no card.
    static std::string GetCardNameOf(const ConsumeLeaf* consume);
};

} // namespace Zorvan::Game
