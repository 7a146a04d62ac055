/*
 * Connects each armor category asset to the settings it holds. Loading an asset points its record
 * back at the asset and loads its attribute generator, while the static getters find the five
 * assets through the armor table.
 */
#include "game/items/equipment/ArmorCategory.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/items/equipment/ArmorAttributeGenerator.h"
#include "game/items/equipment/ArmorTable.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FArmorCategoryDefine, _attributeGenerator);
ZORVAN_DESCRIBE(ArmorCategoryAsset) {
    ZORVAN_OPTIONAL(_category);
    type.Main("_category");
}
ZORVAN_RECORD(FArmorCategoryAssetDefine, _head, _body, _hand, _foot, _accessory);

void ArmorCategoryAsset::DataLoaded() {
    DataAsset::DataLoaded();
    _category.sourceAsset = this;
    if (_category._attributeGenerator) _category._attributeGenerator->LoadData();
}

// A table must be registered before these getters are called, because they use the result of Get
// at once and Get can return null.
ArmorCategoryAsset* ArmorCategoryAsset::GetHead() { return ArmorTableAsset::Get()->GetCategory()._head; }
ArmorCategoryAsset* ArmorCategoryAsset::GetBody() { return ArmorTableAsset::Get()->GetCategory()._body; }
ArmorCategoryAsset* ArmorCategoryAsset::GetHand() { return ArmorTableAsset::Get()->GetCategory()._hand; }
ArmorCategoryAsset* ArmorCategoryAsset::GetFoot() { return ArmorTableAsset::Get()->GetCategory()._foot; }
ArmorCategoryAsset* ArmorCategoryAsset::GetAccessory() { return ArmorTableAsset::Get()->GetCategory()._accessory; }

} // namespace Zorvan::Game
