#pragma once

#include "tree/base/DataAsset.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

/// A named attribute or parameter. Its symbol is the key that placeholders and formulas use.
class PropertyAsset : public DataAsset {
    ZORVAN_CLASS(PropertyAsset, DataAsset)
public:
    const std::string& GetSymbol() const { return symbol; }
    /// Returns the symbol of an asset by its file name: what stands behind the last "_", with a small first letter.
    static std::string CalculateSymbol(const std::string& name);

protected:
    /// Sets the symbol from the name of the file. Kinds that are named after their file call it when they are loaded.
    void TakeSymbolFromName();

private:
    std::string symbol;
};

/// The base of leaves that provide the numbers of a chamber or a ticker.
class PropertyLeaf : public SkillLeaf {
    ZORVAN_CLASS(PropertyLeaf, SkillLeaf)
};

/// The named place of an item into which others put their elements.
class ItemParameterPropertyAsset : public PropertyAsset {
    ZORVAN_CLASS(ItemParameterPropertyAsset, PropertyAsset)
public:
    void OnLoaded() override { TakeSymbolFromName(); }
};

} // namespace Zorvan::Game
