#pragma once

#include <string>

#include "tree/base/Describable.h"
#include "tree/spell/Provider.h"

namespace Zorvan::Game {

class ConsumeLeaf;
class HeroBranch;

/// Something that a consumable card gives the hero who picks it, such as health or stones. Providers act by themselves
/// and create no leaves.
class CommonProviderSourceBranch : public ProviderSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(CommonProviderSourceBranch, ProviderSourceBranch)
public:
    /// Returns the name of the consumable's card if the probe asks for a description, and an empty text otherwise.
    virtual std::string GetItemName(ConsumeLeaf* consume, FProbe* probe);
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    /// Returns the hero who gets something now, or null. When a saved run is resumed, the inventory takes up all cards
    /// again; the hero then gets nothing, since those cards have been used already.
    static HeroBranch* GetReceiver(FProbe* probe);
    /// Returns the name of the card that brings the consumable, or an empty text.
    static std::string GetCardNameOf(const ConsumeLeaf* consume);
};

} // namespace Zorvan::Game
