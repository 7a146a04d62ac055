/*
 * Defines what the articles of the store give to the player and where their titles and icons come
 * from. Articles with a source item read these through DescribeGoods, while tokens keep the title
 * and icon stored in FateCargo. The Generate overrides work out an amount and pass it to
 * GrantGoods, which fills the bags through the director and appends to one list of results.
 */
#include "game/screens/home/FateStore.h"

#include <cstdint>

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/Weapon.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FateCargo, _title, _icon, _fateCost);
ZORVAN_REGISTER(FateItemCargo);
ZORVAN_DESCRIBE(FateTokenCargo) {
    ZORVAN_REQUIRED(_source);
    ZORVAN_OPTIONAL(_description);
}
ZORVAN_DESCRIBE(FateItemSourceCargo) {
    ZORVAN_REQUIRED(_source);
    ZORVAN_OPTIONAL(_batch);
}
ZORVAN_DESCRIBE(FatePackageCargo) { ZORVAN_REQUIRED(_items); }
ZORVAN_RECORD(FatePackageCargo::Item, source, count);
ZORVAN_FIELDS(FateStore, _tokenCargos, _packageCargos, _itemCargos);

namespace {

/// Returns the icon and the title of a kind of craft, weapon or armor.
const FCommonItemDescribeDefineBase& DescribeGoods(const Ptr<CultivateItemChunk>& source) {
    // Static, because callers pass on references to its title, which must outlive this call.
    static const FCommonItemDescribeDefineBase nothing;
    if (const auto* craft = source->GetCraftDefine()) return *craft->descriptionData;
    if (const auto* weapon = source->GetWeaponDefine()) return *weapon->descriptionData;
    if (const auto* armor = source->GetArmorDefine()) return *armor->descriptionData;
    return nothing;
}

/// Adds items to the player's bags, and their descriptions to `results`. Each piece of equipment gets its own
/// description. A craft gets only one description, whatever its amount.
void GrantGoods(const Ptr<CultivateItemChunk>& source, std::int64_t count, FateCargo::Results& results) {
    CultivateItemDirectorLeaf& director = *Ptr(CultivateItemDirectorLeaf::Get());
    // The director fills in the new description through this pointer. It points to the object that
    // the Ref holds, not into the vector, so it stays valid when the vector grows.
    auto addResult = [&] { return results.emplace_back(MakeRef<FCultivateDescribeContext>()).Get(); };
    // For a count of 3, a craft gives one call and one description, but a weapon gives three of
    // both. For a count of 0, a craft still adds a description and equipment adds none.
    if (auto* craft = Cast<CultivateCraftChunk>(source)) return director.GenerateCraft(craft, count, addResult());
    for (std::int64_t i = 0; i < count; ++i) director.GenerateEquip(&*source, addResult());
}

} // namespace

FateCargo::Results FateTokenCargo::Generate(int count) const {
    Results results;
    GrantGoods(_source, count, results);
    return results;
}

const CultureText& FateItemSourceCargo::GetTitle() const { return DescribeGoods(_source)._title; }
Sprite* FateItemSourceCargo::GetIcon() const { return DescribeGoods(_source)._icon; }

const CultureText& FateItemSourceCargo::GetDescription() const {
    // Weapons and armor have no article text here and fall back to the empty text of the base
    // class.
    if (const auto* craft = _source->GetCraftDefine()) return craft->descriptionData->_article;
    return FateItemCargo::GetDescription();
}

FateCargo::Results FateItemSourceCargo::Generate(int count) const {
    Results results;
    // Widened before multiplying: 2,000,000 units of 2,000 items make 4,000,000,000, which a
    // 32-bit int cannot hold.
    GrantGoods(_source, std::int64_t{count} * _batch, results);
    return results;
}

const CultureText& FatePackageCargo::Item::GetTitle() const { return DescribeGoods(source)._title; }
Sprite* FatePackageCargo::Item::GetIcon() const { return DescribeGoods(source)._icon; }

std::vector<FateCargo::Content> FatePackageCargo::GetContents() const {
    std::vector<Content> contents;
    // The counts are for a single package; Generate multiplies them by the number of packages
    // bought.
    for (const Item& item : _items) contents.push_back({item.GetTitle().GetText(), item.GetIcon(), item.count});
    return contents;
}

FateCargo::Results FatePackageCargo::Generate(int count) const {
    Results results;
    for (const Item& item : _items) GrantGoods(item.source, std::int64_t{count} * item.count, results);
    return results;
}

} // namespace Zorvan::Game
