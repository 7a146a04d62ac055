/*
 * Gives a piece of armor its main and sub attributes, and converts them to and from the archive.
 * Generation draws from a working list that is refilled for each stage and shrinks as sources are
 * used up, so the lists from content stay intact. Archives hold a symbol and a rank for each
 * attribute. Loading finds the source by symbol in dictionaries built in DataLoaded, so that must
 * have run first.
 */
#include "game/items/equipment/ArmorAttributeGenerator.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"
#include "game/items/equipment/Armor.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/EquipAttribute.h"
#include "tree/base/DigitScriptLibrary.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(ArmorAttributeGeneratorSourceBranch, _mainAttributes, _subAttributes);

void ArmorAttributeGeneratorSourceBranch::DataLoaded() {
    ItemSourceBranch::DataLoaded();
    // Null entries must go before the loops below, which dereference each source.
    std::erase(_mainAttributes, nullptr);
    std::erase(_subAttributes, nullptr);
    for (const Ptr<EquipAttributeSourceBranch>& source : _mainAttributes)
        mainAttributeDict[source->GetSymbol()] = source;
    // If two sources share a symbol, the later one replaces the earlier in the dictionary, though
    // both stay in the list for random draws.
    for (const Ptr<EquipAttributeSourceBranch>& source : _subAttributes) subAttributeDict[source->GetSymbol()] = source;
}

void ArmorAttributeGeneratorSourceBranch::Generate(ArmorLeaf* armor, FProbe* probe) {
    // The main attribute is drawn first, because the sub attributes must not repeat it.
    GenerateSub(armor, GenerateMain(armor, probe), probe);
}

EquipAttributeSourceBranch* ArmorAttributeGeneratorSourceBranch::GenerateMain(ArmorLeaf* armor, FProbe* probe) {
    // This is a copy held in a member, so two generations on the same generator must not overlap.
    generationList = _mainAttributes;
    EquipAttributeSourceBranch* source = GetRandSource();
    // A main attribute starts at rank 0, while sub attributes get a random rank.
    if (source) armor->mainAttributeLeaf = source->CreateAttribute(armor, 0, probe);
    return source;
}

void ArmorAttributeGeneratorSourceBranch::GenerateSub(ArmorLeaf* armor, const EquipAttributeSourceBranch* mainSource,
                                                      FProbe* probe) {
    // New values are low: they lie in the lowest 6.6% of the attribute's range.
    constexpr float mostShare = 0.32999998f, rankOfStep = 0.2f;
    constexpr int subCount = 2;
    // Refilled from the other list, so whatever the main draw left behind does not matter.
    generationList = _subAttributes;
    if (mainSource) Exclude(mainSource);
    for (int i = 0; i < subCount; ++i) {
        EquipAttributeSourceBranch* source = GetRandSource();
        // When no source can be drawn, the piece keeps the sub attributes it has so far, which may
        // be fewer than two.
        if (!source) return;
        // A draw of 0.25 gives the rank 0.25 * 0.2 = 0.05.
        armor->subAttributeList.push_back(
            source->CreateAttribute(armor, Utility::Rand(0.0f, mostShare) * rankOfStep, probe));
        // Keeps the second draw from picking the same attribute again.
        Exclude(source);
    }
}

EquipAttributeSourceBranch* ArmorAttributeGeneratorSourceBranch::GetRandSource() const {
    // The _prior of each source is passed as its weight in the draw.
    return CollectionExtention::RandomElement(
        generationList, [](const Ptr<EquipAttributeSourceBranch>& source) { return source->_prior; });
}

void ArmorAttributeGeneratorSourceBranch::Exclude(const EquipAttributeSourceBranch* drawn) {
    // Compares assets, not sources, because the main and sub lists can hold different sources for
    // the same attribute. All entries with that asset are removed.
    std::erase_if(generationList,
                  [&](const Ptr<EquipAttributeSourceBranch>& source) { return source->_asset == drawn->_asset; });
}

void ArmorAttributeGeneratorSourceBranch::Serialize(ArmorLeaf* armor, FArmorArchive& archive, FProbe*) const {
    auto store = [](const EquipAttributeLeaf* attribute) {
        // The rank is stored as a fixed-point number, which DeserializeAttribute converts back.
        return FArmorAttributeArchive{attribute->GetSymbol(),
                                      DigitScriptLibrary::FloatToFixed(attribute->rankFraction)};
    };
    if (armor->mainAttributeLeaf) archive.main = store(armor->mainAttributeLeaf);
    // Appends to the archive, so its list of sub attributes should be empty beforehand. The order
    // is kept.
    for (const EquipAttributeLeaf* attribute : armor->subAttributeList) archive.subs.push_back(store(attribute));
}

void ArmorAttributeGeneratorSourceBranch::Deserialize(ArmorLeaf* armor, const FArmorArchive& archive,
                                                      FProbe* probe) const {
    DeserializeMain(armor, archive, probe);
    DeserializeSub(armor, archive, probe);
}

void ArmorAttributeGeneratorSourceBranch::DeserializeMain(ArmorLeaf* armor, const FArmorArchive& archive,
                                                          FProbe* probe) const {
    // If the symbol is not found, the piece is left with a null main attribute.
    armor->mainAttributeLeaf = DeserializeAttribute(armor, mainAttributeDict, archive.main, probe);
}

void ArmorAttributeGeneratorSourceBranch::DeserializeSub(ArmorLeaf* armor, const FArmorArchive& archive,
                                                         FProbe* probe) const {
    // Sub attributes with an unknown symbol are skipped, so the others still load. Loading
    // appends, so the piece must not have sub attributes yet.
    for (const FArmorAttributeArchive& sub : archive.subs)
        if (EquipAttributeLeaf* attribute = DeserializeAttribute(armor, subAttributeDict, sub, probe))
            armor->subAttributeList.push_back(attribute);
}

EquipAttributeLeaf* ArmorAttributeGeneratorSourceBranch::DeserializeAttribute(ArmorLeaf* armor,
                                                                              const SourceDict& dictionary,
                                                                              const FArmorAttributeArchive& archive,
                                                                              FProbe* probe) {
    // The caller chooses the dictionary, so a symbol listed only among the sub attributes is not
    // found for a main attribute.
    auto found = dictionary.find(archive.symbol);
    // A saved attack attribute has the symbol "attackLow", but its source is listed under "attack".
    if (found == dictionary.end() && archive.symbol == FBattleAttributeSymbol::attackLow)
        found = dictionary.find(FBattleAttributeSymbol::attack);
    if (found != dictionary.end())
        return found->second->CreateAttribute(armor, DigitScriptLibrary::FixedToFloat(archive.rank), probe);
    Log::Error("Invalid armor attribute: '", archive.symbol, "'.");
    return nullptr;
}

} // namespace Zorvan::Game
