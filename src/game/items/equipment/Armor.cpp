/*
 * Implements pieces of armor from creation to saving and wearing. A source creates a piece that
 * points to the source's shared definition. The piece then gets its potential and attributes
 * either by random generation or from an archive, and the generator of its category does the
 * attribute part in both cases. Mounting and unloading keep the equipment inventory of the wearing
 * hero in step with the piece.
 */
#include "game/items/equipment/Armor.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/cultivation/CultivateEquipInventory.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/items/descriptions/CultivateEquipDescriptor.h"
#include "game/items/equipment/ArmorAttributeGenerator.h"
#include "game/items/equipment/ArmorCategory.h"
#include "game/items/equipment/ItemArchive.h"
#include "game/items/equipment/Suite.h"
#include "game/saves/CultivateItemArchiveSerializer.h"
#include "game/stats/SuiteAffix.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FArmorDefine, _category);
ZORVAN_DESCRIBE(ArmorSourceBranch) {
    ZORVAN_OPTIONAL(_armor, _description);
    type.Main("_armor");
}
ZORVAN_DESCRIBE(ArmorChunk) { ZORVAN_REQUIRED(_armorSource); }

FArmorCategoryDefine* FArmorDefine::GetCategory() const { return _category ? _category->GetCategory() : nullptr; }

void ArmorLeaf::Construct() {
    CultivateEquipLeaf::Construct();
    // Reads defineData, so CreateArmor must have set it before this runs, and DataLoaded of the
    // source must have set the description.
    SetCultivateDescriptor(NewLeaf<ArmorDescriptorLeaf>(), defineData->descriptionData);
}

void ArmorLeaf::Init(FProbe* probe) {
    CultivateEquipLeaf::Init(probe);
    // Init has to come before Generate or Deserialize, as it would wipe the potential that they
    // set.
    potentialPercent = {};
}

void ArmorLeaf::Generate(FProbe* probe) {
    CultivateEquipLeaf::Generate(probe);
    constexpr int step = ArmorSourceBranch::protentialStep, leastSteps = 4;
    // The bounds passed to the draw are 4 and 200 / 5 = 40 steps, so the maximum is a multiple of
    // 5 and at least 20. A draw of 19 steps gives 95.
    SetInitPotential(Utility::Rand(leastSteps, ArmorSourceBranch::potentialMax / step) * step);
    potentialPercent.Fill();
    // A piece whose category or generator is not set still gets its potential, but no attributes.
    if (ArmorAttributeGeneratorSourceBranch* generator = GetGenerator()) generator->Generate(this, probe);
}

void ArmorLeaf::Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe) {
    // The serializer must already point to an armor archive, since the pointer is used without a
    // check.
    FArmorArchive& archive = *serializer->armorArchiveData;
    WriteIdentity(archive);
    archive.potential = potentialPercent.value;
    archive.potentialMax = potentialPercent.max;
    if (const ArmorAttributeGeneratorSourceBranch* generator = GetGenerator())
        generator->Serialize(this, archive, probe);
}

void ArmorLeaf::Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe) {
    const FArmorArchive& archive = *serializer->armorArchiveData;
    ReadIdentity(archive);
    // The quality is not saved. It follows from the maximum restored here.
    potentialPercent = {archive.potential, archive.potentialMax};
    if (const ArmorAttributeGeneratorSourceBranch* generator = GetGenerator())
        generator->Deserialize(this, archive, probe);
}

void ArmorLeaf::Mount(FProbe* probe) {
    CultivateEquipLeaf::Mount(probe);
    if (const HeroCultivationLeaf* holder = GetHolderCultivation())
        holder->equipInventoryLeaf->AddArmor(GetCultivateItemChunk(), probe);
}

void ArmorLeaf::Unload(FProbe* probe) {
    // Reverses the order of Mount: the piece leaves the hero's inventory before the base class
    // unloads it. The removal goes by category, not by piece.
    if (const HeroCultivationLeaf* holder = GetHolderCultivation())
        holder->equipInventoryLeaf->RemoveArmor(defineData->_category, probe);
    CultivateEquipLeaf::Unload(probe);
}

SuiteAffixLeaf* ArmorLeaf::GetSuiteAffix(int index) const {
    // A piece without a suite leaves the inventory null, which carries through the steps below to
    // a null result.
    const CultivateItemInventoryLeaf* inventory =
        defineData->suiteDefineData ? CultivateItemInventoryLeaf::Get() : nullptr;
    SuiteLeaf* suite =
        inventory ? inventory->armorBagLeaf->GetSuite(defineData->suiteDefineData->sourceBranch.Get()) : nullptr;
    return suite ? CollectionExtention::Get(suite->suiteAffixList, index) : nullptr;
}

bool ArmorLeaf::IsSuiteAffixMounted(const SuiteAffixLeaf* affix) const {
    const HeroCultivationLeaf* holder = GetHolderCultivation();
    // Compares pointers, so the affix must be the very object in the hero's list, such as one from
    // GetSuiteAffix. A piece that no hero wears gives false.
    return holder && std::ranges::count(holder->equipInventoryLeaf->suiteAffixList, affix) > 0;
}

// Uses the maximum, so a change to the current potential alone leaves the quality as it was.
ItemQuality ArmorLeaf::GetQuality(FProbe*) { return ArmorSourceBranch::GetPotentialQuality(potentialPercent.max); }
CultivateEquipSourceBranch* ArmorLeaf::GetCommonEquipSource() const { return defineData->sourceBranch; }
ArmorAttributeGeneratorSourceBranch* ArmorLeaf::GetGenerator() const {
    return defineData->GetCategory() ? defineData->GetCategory()->_attributeGenerator.Get() : nullptr;
}

void ArmorSourceBranch::OnFieldsRead() {
    AutoFillDescriptionLibrary::FillNames(_itemName, _description, "Armor", *this);
}

void ArmorSourceBranch::DataLoaded() {
    CultivateEquipSourceBranch::DataLoaded();
    // Pieces reach their source and description through these links, so they must be set before
    // CreateArmor is used.
    _armor.sourceBranch = this;
    _armor.descriptionData = &_description;
}

ArmorLeaf* ArmorSourceBranch::CreateArmor() {
    auto* leaf = New<ArmorLeaf>();
    // The definition is shared by the pieces of this source, not copied, so the source must
    // outlive them.
    leaf->defineData = &_armor;
    return leaf;
}

int ArmorSourceBranch::GetQualityMaxPotential(ItemQuality quality) {
    return (static_cast<int>(quality) + 1) * protentialQualityGrow;
}

ItemQuality ArmorSourceBranch::GetPotentialQuality(int potential) {
    // Integer division gives a span of 40 to each step: 20 gives 0 and 95 gives 2. Larger results
    // are held at Legend.
    return static_cast<ItemQuality>(
        std::clamp(potential / protentialQualityGrow, 0, static_cast<int>(ItemQuality::Legend)));
}

void ArmorChunk::DataLoaded() {
    CultivateItemChunk::DataLoaded();
    // Loading the template also loads its source, which sets the links in the armor definition.
    if (_armorSource) _armorSource->LoadData();
}

} // namespace Zorvan::Game
