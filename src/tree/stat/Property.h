#pragma once

#include "tree/base/DataAsset.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// Names an attribute or a parameter. Description texts and formulas refer to it by the symbol of this asset.
class PropertyAsset : public DataAsset {
    ZORVAN_CLASS(PropertyAsset, DataAsset)
public:
    const std::string& GetSymbol() const { return symbol; }
    /// Returns the symbol for a file name: the part after the last "_", with a small first letter. Returns "<format
    /// error>" if there is no such part.
    static std::string CalculateSymbol(const std::string& name);

protected:
    /// Sets the symbol from the name of this asset. Some subclasses call this when they are loaded.
    void TakeSymbolFromName();

private:
    std::string symbol;
};

/// Base class for leaves that provide settings, such as the number of shots in a volley or the time between two ticks.
class PropertyLeaf : public SkillLeaf {
    ZORVAN_CLASS(PropertyLeaf, SkillLeaf)
};

/// Names a part of an item. Other objects, such as runes, find the part by this name.
class ItemParameterPropertyAsset : public PropertyAsset {
    ZORVAN_CLASS(ItemParameterPropertyAsset, PropertyAsset)
public:
    void OnLoaded() override { TakeSymbolFromName(); }
};

} // namespace Zorvan::Game
