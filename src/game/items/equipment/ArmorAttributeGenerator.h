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

/// Picks the attributes of a new piece of armor at random, and restores those of a saved piece. Each category of armor
/// has its own.
class ArmorAttributeGeneratorSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ArmorAttributeGeneratorSourceBranch, ItemSourceBranch)
public:
    using Sources = std::vector<Ptr<EquipAttributeSourceBranch>>;
    using SourceDict = std::map<std::string, Ptr<EquipAttributeSourceBranch>>;

    void DataLoaded() override;
    /// Gives the piece one main attribute and two others, all of them different and picked at random by weight.
    void Generate(ArmorLeaf* armor, FProbe* probe = nullptr);
    EquipAttributeSourceBranch* GenerateMain(ArmorLeaf* armor, FProbe* probe = nullptr);
    void GenerateSub(ArmorLeaf* armor, const EquipAttributeSourceBranch* mainSource, FProbe* probe = nullptr);
    // These write the attributes of a piece into its saved record, and read them back.
    void Serialize(ArmorLeaf* armor, FArmorArchive& archive, FProbe* probe = nullptr) const;
    void Deserialize(ArmorLeaf* armor, const FArmorArchive& archive, FProbe* probe = nullptr) const;
    void DeserializeMain(ArmorLeaf* armor, const FArmorArchive& archive, FProbe* probe = nullptr) const;
    void DeserializeSub(ArmorLeaf* armor, const FArmorArchive& archive, FProbe* probe = nullptr) const;
    /// Restores one attribute. A symbol that the dictionary lacks is an error line, and returns null.
    static EquipAttributeLeaf* DeserializeAttribute(ArmorLeaf* armor, const SourceDict& dictionary,
                                                    const FArmorAttributeArchive& archive, FProbe* probe = nullptr);

    const Sources& GetMainAttributes() const { return _mainAttributes; }
    const Sources& GetSubAttributes() const { return _subAttributes; }

private:
    Sources _mainAttributes;
    Sources _subAttributes;
    SourceDict mainAttributeDict, subAttributeDict;
    /// The attributes that the piece can still get, while it is being generated.
    Sources generationList;

    EquipAttributeSourceBranch* GetRandSource() const;
    void Exclude(const EquipAttributeSourceBranch* drawn);
};

} // namespace Zorvan::Game
