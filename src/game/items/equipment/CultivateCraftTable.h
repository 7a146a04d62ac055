#pragma once

#include <map>
#include <string>
#include <vector>

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class CultivateCraftChunk;

/// The table of all materials in the game, and of its three currencies: experience, wisdom and fate.
class CultivateCraftTableAsset : public DataAsset {
    ZORVAN_CLASS(CultivateCraftTableAsset, DataAsset)
public:
    /// Returns the table of the running game, and loads its data if necessary. Returns null if there is no table.
    static CultivateCraftTableAsset* Get();
    void DataLoaded() override;
    /// Returns the material or currency with the given item name, or null.
    CultivateCraftChunk* GetClass(const std::string& itemName) const;
    /// Returns all materials, followed by experience, wisdom and fate.
    std::vector<CultivateCraftChunk*> GetCultivateClasses() const;
    CultivateCraftChunk* GetExp() const { return _exp; }
    CultivateCraftChunk* GetWisdom() const { return _wisdom; }
    CultivateCraftChunk* GetFate() const { return _fate; }

private:
    std::vector<Ptr<CultivateCraftChunk>> _crafts;
    Ptr<CultivateCraftChunk> _exp;
    Ptr<CultivateCraftChunk> _wisdom;
    Ptr<CultivateCraftChunk> _fate;
    std::map<std::string, Ptr<CultivateCraftChunk>> craftClassDict;
};

} // namespace Zorvan::Game
