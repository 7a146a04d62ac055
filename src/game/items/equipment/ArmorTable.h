#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/items/equipment/ArmorCategory.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class ArmorAttributeGeneratorSourceBranch;
class ArmorChunk;
class CommonAttributeSourceAsset;
class SuiteChunk;

/// The table of all armor in the game, grouped by suite.
class ArmorTableAsset : public DataAsset {
    ZORVAN_CLASS(ArmorTableAsset, DataAsset)
public:
    /// Returns the table of the running game, and loads its data if necessary. Returns null if there is no table.
    static ArmorTableAsset* Get();
    void DataLoaded() override;
    /// Returns the class of armor with the given item name, or null.
    ArmorChunk* GetClass(const std::string& itemName) const;
    /// Returns all attributes that armor can have. The player can sort lists of armor by them.
    std::vector<CommonAttributeSourceAsset*> GetArmorAttributes() const;
    const std::vector<Ptr<SuiteChunk>>& GetSuites() const { return suites; }
    const FArmorCategoryAssetDefine& GetCategory() const { return _category; }

private:
    std::vector<Ptr<SuiteChunk>> suites;
    FArmorCategoryAssetDefine _category;
    Ptr<ArmorAttributeGeneratorSourceBranch> _armorAttributeGenerator;
    std::map<std::string, Ptr<ArmorChunk>> armorClassDict;
};

} // namespace Zorvan::Game
