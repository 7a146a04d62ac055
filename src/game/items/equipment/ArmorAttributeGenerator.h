#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/items/equipment/ItemArchive.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class ArmorLeaf;
class EquipAttributeLeaf;
class EquipAttributeSourceBranch;

/// Picks random attributes for new pieces of armor, and restores the attributes of saved pieces. Each category of armor
/// has its own generator.
class ArmorAttributeGeneratorSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ArmorAttributeGeneratorSourceBranch, ItemSourceBranch)
public:
    using Sources = std::vector<Ptr<EquipAttributeSourceBranch>>;
    using SourceDict = std::map<std::string, Ptr<EquipAttributeSourceBranch>>;

    void DataLoaded() override;
    /// Gives the piece one main attribute and two other attributes. All three are different, and are picked at random
    /// by weight.
    void Generate(ArmorLeaf* armor, FProbe* probe = nullptr);
    EquipAttributeSourceBranch* GenerateMain(ArmorLeaf* armor, FProbe* probe = nullptr);
    void GenerateSub(ArmorLeaf* armor, const EquipAttributeSourceBranch* mainSource, FProbe* probe = nullptr);
    // These functions write the attributes of a piece to its saved record, and read them from there.
    void Serialize(ArmorLeaf* armor, FArmorArchive& archive, FProbe* probe = nullptr) const;
    void Deserialize(ArmorLeaf* armor, const FArmorArchive& archive, FProbe* probe = nullptr) const;
    void DeserializeMain(ArmorLeaf* armor, const FArmorArchive& archive, FProbe* probe = nullptr) const;
    void DeserializeSub(ArmorLeaf* armor, const FArmorArchive& archive, FProbe* probe = nullptr) const;
    /// Restores one attribute. If the dictionary does not contain the attribute's symbol, logs an error and returns
    /// null.
    static EquipAttributeLeaf* DeserializeAttribute(ArmorLeaf* armor, const SourceDict& dictionary,
                                                    const FArmorAttributeArchive& archive, FProbe* probe = nullptr);

    const Sources& GetMainAttributes() const { return _mainAttributes; }
    const Sources& GetSubAttributes() const { return _subAttributes; }

private:
    Sources _mainAttributes;
    Sources _subAttributes;
    SourceDict mainAttributeDict, subAttributeDict;
    /// Used only while a piece is generated. Contains the attributes that it can still get.
    Sources generationList;

    EquipAttributeSourceBranch* GetRandSource() const;
    void Exclude(const EquipAttributeSourceBranch* drawn);
};

} // namespace Zorvan::Game
