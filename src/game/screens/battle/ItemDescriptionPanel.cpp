#include "game/screens/battle/ItemDescriptionPanel.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/texts/ItemKeywordTable.h"
#include "game/items/ItemChunk.h"
#include "game/items/descriptions/HeroCultivationWidgetStream.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/descriptions/WareDefinition.h"
#include "game/player/HeroInventory.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/ItemDescriptionText.h"
#include "game/screens/VesselAttributeWindow.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(ItemDescriptionListView) {
    ZORVAN_REQUIRED(_descriptionList, _descriptionSource, _extraDescriptionSource, _textColorDefinition);
    ZORVAN_OPTIONAL(_keywordSource);
}
ZORVAN_DESCRIBE(VesselSummaryPanel) {
    ZORVAN_REQUIRED(_descriptionList, _attributeRowClass, _extraDescriptionSource, _textColorDefinition);
    ZORVAN_METHODS(OpenVesselWindow);
}
ZORVAN_DESCRIBE(ItemDescriptionPanel) {
    ZORVAN_REQUIRED(_icon, _weaponIcon, _title, _categoryTagLayout, _categoryTextSource, _descriptionView);
    ZORVAN_OPTIONAL(_vesselDescribePanel, _vesselDetailButton, _iconBorder, _promoName, _instructionButton);
}
ZORVAN_REGISTER(DetailPropertyDescriptionPanel);

namespace {

void AddQualityLine(const Ptr<ItemDescriptionText>& source, Node* list, const PropertyText& article,
                    const ItemColorDefinition& colors) {
    ItemDescriptionText& line = Widgets::AddEntry(source, list);
    line.SetText(article.text);
    line.SetColor(colors.GetColor(article.quality));
}

} // namespace

void ItemDescriptionListView::SetSerializer(HeroItemWidgetStream* value) {
    itemSerializer = value;
    RefreshRoot();
}

void ItemDescriptionListView::RefreshRoot() {
    Widgets::DestroyChildren(_descriptionList);
    if (!itemSerializer || !itemSerializer->descriptorPointer) return;
    AddLine(itemSerializer->GetArticle(), true);
    for (const PropertyText& article : itemSerializer->GetArticles()) AddLine(article, false);
    if (_keywordSource) AddKeywordLines();
}

void ItemDescriptionListView::AddLine(const PropertyText& line, bool isMain) {
    AddQualityLine(isMain ? _descriptionSource : _extraDescriptionSource, _descriptionList, line,
                   *_textColorDefinition);
}

void ItemDescriptionListView::AddKeywordLines() {
    const ItemKeywordDictionary& dictionary = GameSystem::Get()->GetItemKeywords();
    for (const std::string& keyword : itemSerializer->keywordList) {
        const ItemKeywordPair& entry = dictionary.GetKeywordData(keyword);
        if (entry.keyword.empty()) continue;
        Widgets::AddEntry(_keywordSource, _descriptionList)
            .SetText(Concat("<u>", entry.title.GetText(), "</u>  ", entry.description.GetText()));
    }
}

void VesselSummaryPanel::Construct() {
    Widget::Construct();
    attributeColumnCount = static_cast<int>(_attributeRowClass->GetAllBelow<ItemDescriptionText>().size());
}

void VesselSummaryPanel::SetSerializer(HeroCultivationWidgetStream* value) {
    cultivationSerializer = value;
    RefreshRoot();
}

void VesselSummaryPanel::RefreshRoot() {
    Widgets::DestroyChildren(_descriptionList);
    if (cultivationSerializer && cultivationSerializer->descriptorPointer) AddAttributeRows();
    AddPlantLines();
}

void VesselSummaryPanel::AddAttributeRows() {
    const std::vector<PropertyText>& lines = cultivationSerializer->GetVesselSummaryAttributes();
    for (auto line = lines.begin(); attributeColumnCount > 0 && line != lines.end();) {
        Node& row = Instantiate(*_attributeRowClass, _descriptionList.Get());
        row.SetActive(true);
        for (ItemDescriptionText* cell : row.GetAllBelow<ItemDescriptionText>()) {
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
    window->SetSerializer(cultivationSerializer);
    window->Open();
    Widgets::PlayClick();
}

void ItemDescriptionPanel::Construct() {
    Widget::Construct();
    if (!_vesselDescribePanel) return;
    _vesselDescribePanel->Construct();
    if (_vesselDetailButton)
        _vesselDetailButton->onClick.AddListener(_vesselDescribePanel.Get(), &VesselSummaryPanel::OpenVesselWindow);
}

void ItemDescriptionPanel::SetSerializer(CommonSkillWidgetStream* value) {
    serializerHandle = value;
    RefreshRoot();
}

void ItemDescriptionPanel::RefreshRoot() {
    Widgets::Hide(_icon, _weaponIcon, _iconBorder, _title, _promoName, _descriptionView, _vesselDescribePanel,
                  _vesselDetailButton, _instructionButton);
    Widgets::DestroyChildren(_categoryTagLayout);
    auto* item = Cast<HeroItemWidgetStream>(serializerHandle);
    if (!serializerHandle || (item && !item->descriptorPointer)) return;
    Widgets::ShowText(_title, serializerHandle->GetTitle());

    if (item) {
        Widgets::ShowItemIcon(item->GetIcon(), item->largeIconFlag, _icon, _weaponIcon, _iconBorder);
        Widgets::SetShown(_vesselDetailButton, item->hasDetail);
        Widgets::SetShown(_descriptionView, true);
        _descriptionView->SetSerializer(item);
        RefreshCategoryRoot(item);
    } else if (auto* hero = Cast<HeroCultivationWidgetStream>(serializerHandle); hero && _vesselDescribePanel) {
        Widgets::SetShown(_vesselDescribePanel, true);
        _vesselDescribePanel->SetSerializer(hero);
        Widgets::SetShown(_vesselDetailButton, true);
    }
}

void ItemDescriptionPanel::RefreshCategoryRoot(HeroItemWidgetStream* stream) {
    for (const FItemTagDescribeDefine* tag : stream->tagItr) {
        AnyLabel& label = Widgets::AddEntry(_categoryTextSource, _categoryTagLayout);
        label.SetText(tag->_title.GetText());
        label.SetColor(tag->_darkStyleColor);
    }
}

} // namespace Zorvan::Game
