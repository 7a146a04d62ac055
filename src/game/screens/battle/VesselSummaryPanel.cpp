/*
 * Lists the hero's attributes in a grid and adds the lines of the main plant item below it.
 * SetSerializer stores the hero and calls RefreshRoot, which rebuilds both parts in one list node.
 * Construct must run earlier, because it measures the grid. OpenVesselWindow hands the same hero
 * to the window of the HUD.
 */
#include "game/screens/battle/VesselSummaryPanel.h"

#include "engine/core/Describe.h"
#include "game/items/ItemChunk.h"
#include "game/items/descriptions/HeroCultivationWidgetStream.h"
#include "game/items/descriptions/ItemColorDefinition.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/player/HeroInventory.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/ItemDescriptionText.h"
#include "game/screens/VesselAttributeWindow.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(VesselSummaryPanel) {
    ZORVAN_REQUIRED(_descriptionList, _attributeRowClass, _extraDescriptionSource, _textColorDefinition);
    ZORVAN_METHODS(OpenVesselWindow);
}

void VesselSummaryPanel::Construct() {
    Widget::Construct();
    // The columns are the text cells found in the row template, so changing the template changes
    // the grid without touching the code.
    attributeColumnCount = static_cast<int>(_attributeRowClass->GetAllBelow<ItemDescriptionText>().size());
}

void VesselSummaryPanel::SetSerializer(HeroCultivationWidgetStream* value) {
    cultivationSerializer = value;
    RefreshRoot();
}

void VesselSummaryPanel::RefreshRoot() {
    Widgets::DestroyChildren(_descriptionList);
    if (cultivationSerializer && cultivationSerializer->descriptorPointer) AddAttributeRows();
    // The plant comes from the inventory and not from the hero's stream, so its lines are added
    // even when no hero is set.
    AddPlantLines();
}

void VesselSummaryPanel::AddAttributeRows() {
    const std::vector<PropertyText>& lines = cultivationSerializer->GetVesselSummaryAttributes();
    // The loop has no step of its own, since the cells advance the iterator. With 0 columns it
    // would never end, hence the check. Seven attributes in three columns give rows of 3, 3 and 1.
    for (auto line = lines.begin(); attributeColumnCount > 0 && line != lines.end();) {
        Node& row = Instantiate(*_attributeRowClass, _descriptionList.Get());
        row.SetActive(true);
        for (ItemDescriptionText* cell : row.GetAllBelow<ItemDescriptionText>()) {
            // Once the attributes run out, the remaining cells of the last row are hidden, so they
            // do not show the template's text.
            Widgets::SetShown(cell, line != lines.end());
            if (line != lines.end()) cell->SetText(line++->text);
        }
    }
}

void VesselSummaryPanel::AddPlantLines() {
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    const CommonItemChunk* plant = inventory ? inventory->GetMainItem(EHeroItemGroupType::Plant) : nullptr;
    const auto* stream = plant ? Cast<HeroItemWidgetStream>(plant->GetDescribeSerializer()) : nullptr;
    if (!stream) return;
    for (const PropertyText& article : stream->GetArticles())
        AddQualityLine(_extraDescriptionSource, _descriptionList, article, *_textColorDefinition);
}

void VesselSummaryPanel::OpenVesselWindow() {
    const DungeonHUDLeaf* hud = DungeonHUDLeaf::Get();
    DungeonVesselAttributeWindow* window = hud ? hud->GetCanvas()->_vesselWindow.Get() : nullptr;
    if (!window) return;
    // The hero is set before the window opens, so that it does not open with the data of an
    // earlier one.
    window->SetSerializer(cultivationSerializer);
    window->Open();
    Widgets::PlayClick();
}

} // namespace Zorvan::Game
