/*
 * Writes the titles and values of a vessel's five elemental roots into slots. The titles come from
 * the attribute table and the values from the vessel's own root data.
 */
#include "game/screens/ElementalRootCanvasLibrary.h"

#include "framework/basics/NumberExtention.h"
#include "game/screens/home/RolePropertyView.h"
#include "game/stats/AttributeSource.h"
#include "game/stats/AttributeTable.h"
#include "game/stats/Vessel.h"
#include "game/stats/VesselStatistic.h"

namespace Zorvan::Game {

void FElementalRootCanvasLibrary::FillElementalRoot(RolePropertySlot* metalRootBlock, RolePropertySlot* woodRootBlock,
                                                    RolePropertySlot* waterRootBlock, RolePropertySlot* fireRootBlock,
                                                    RolePropertySlot* earthRootBlock, VesselLeaf* vessel) {
    const CommonAttributeTableAsset* table = CommonAttributeTableAsset::Get();
    const FElementalRootDefine* roots = vessel ? vessel->elementalRootData : nullptr;
    // If the table or the vessel's roots are missing, the slots keep what they showed before.
    if (!table || !roots) return;
    // A missing slot or attribute source skips just that root, and the others are still filled.
    const auto fill = [](RolePropertySlot* slot, CultivateAttributeSourceAsset* source, float value) {
        if (slot && source) slot->SetProperty(source->_description._title.GetText(), GetElementalRootValueText(value));
    };
    fill(metalRootBlock, table->_metalElementalRoot, roots->_metal);
    fill(woodRootBlock, table->_woodElementalRoot, roots->_wood);
    fill(waterRootBlock, table->_waterElementalRoot, roots->_water);
    fill(fireRootBlock, table->_fireElementalRoot, roots->_fire);
    fill(earthRootBlock, table->_earthElementalRoot, roots->_earth);
}

// Values up to 0.01, including negative ones, give "0". For example, 0.005 gives "0", while 12
// goes through ToIntText.
std::string FElementalRootCanvasLibrary::GetElementalRootValueText(float value) {
    return value > 0.01f ? NumberExtention::ToIntText(value) : "0";
}

} // namespace Zorvan::Game
