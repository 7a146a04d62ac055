/*
 * Builds a hero's attribute window and keeps its list and its explanation together. SetSerializer
 * passes the hero's stream from the window through the panel to the list, which prepares a stream
 * and a line for each attribute symbol. Selecting a line sends its stream back through the list to
 * the owning panel and on to the describe panel. Init must run before a line can be selected,
 * because it sets the link from the list to that panel.
 */
#include "game/screens/VesselAttributeWindow.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "framework/widgets/TabView.h"
#include "game/items/descriptions/CommonAttributeSerializer.h"
#include "game/items/descriptions/HeroCultivationDescriptor.h"
#include "game/items/descriptions/HeroCultivationWidgetStream.h"
#include "game/screens/VesselAttributeDescribePanel.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(VesselAttributeToggle) { ZORVAN_REQUIRED(_titleLabel, _valueLabel); }
ZORVAN_DESCRIBE(VesselAttributePairToggle) { ZORVAN_REQUIRED(_cultivateToggle, _battleToggle, _convertMark); }
ZORVAN_DESCRIBE(VesselAttributeListPanel) {
    ZORVAN_REQUIRED(_juniorLayout, _seniorLayout, _stateLayout, _attributeSource, _toggleGroup, _scrollBlock);
}
ZORVAN_DESCRIBE(VesselAttributePanel) { ZORVAN_REQUIRED(_listPanel, _describePanel); }
ZORVAN_DESCRIBE(VesselAttributeWindow) { ZORVAN_REQUIRED(_vesselAttributePanel); }
ZORVAN_REGISTER(HomeVesselAttributeWindow);
ZORVAN_DESCRIBE(DungeonVesselAttributeWindow) { ZORVAN_REQUIRED(_panelTab); }

void VesselAttributeToggle::SetSerializer(CommonAttributeSerializer* value) {
    attributeSerializer = value;
    RefreshRoot();
}

void VesselAttributeToggle::RefreshRoot() {
    _titleLabel->SetText(attributeSerializer->titleString);
    _valueLabel->SetText(attributeSerializer->valueTextString);
}

// Both toggles are initialised before their Toggle is used. Their listeners make the pair act as
// one: the cultivate toggle holds the selection, and the battle toggle follows it.
void VesselAttributePairToggle::Construct() {
    Widget::Construct();
    _cultivateToggle->Init();
    _cultivateToggle->GetToggle()->onValueChanged.AddListener(this, &VesselAttributePairToggle::CultivateSelected);
    _battleToggle->Init();
    _battleToggle->GetToggle()->onValueChanged.AddListener(this, &VesselAttributePairToggle::BattleSelected);
}

void VesselAttributePairToggle::CultivateSelected(bool value) {
    // The battle toggle is updated without a notification, because its listener would set the
    // cultivate toggle again.
    _battleToggle->SetCheckedWithoutNotify(value);
    RefreshSelection();
}

// A click on the battle toggle is passed to the cultivate toggle. If that changes its value,
// CultivateSelected runs and refreshes the explanation, so both halves of the line end in the same
// path.
void VesselAttributePairToggle::BattleSelected(bool value) { SetSelected(value); }
void VesselAttributePairToggle::SetSelected(bool value) { _cultivateToggle->GetToggle()->SetOn(value); }
// The cultivate toggle alone joins the group. If the battle toggle joined too, the two halves of
// one line would compete for the selection.
void VesselAttributePairToggle::SetGroup(ToggleGroup* value) { _cultivateToggle->GetToggle()->SetGroup(value); }

void VesselAttributePairToggle::RefreshSelection() {
    // Follows the links from the line to its list and to the panel that owns the list. Both links
    // must be set before a selection.
    ownerListPanel->ownerAttributePanel->GetDescribePanel()->SetSerializer(attributeSerializer);
}

void VesselAttributePairToggle::SetSerializer(VesselAttributeWidgetStream* value) {
    attributeSerializer = value;
    RefreshRoot();
}

void VesselAttributePairToggle::RefreshRoot() {
    CommonAttributeSerializer* cultivated = attributeSerializer->GetCultivateSerializer();
    CommonAttributeSerializer* converted = attributeSerializer->GetConvertSerializer();
    // The first toggle shows the cultivated attribute if there is one, and the battle attribute
    // otherwise. With cultivated and converted attributes, both toggles and the mark appear. With
    // a battle attribute alone, the mark and the second toggle are hidden.
    CommonAttributeSerializer* first =
        cultivated->attributeLeaf.Get() ? cultivated : attributeSerializer->GetBattleSerializer();
    if (!first->attributeLeaf) return;
    _cultivateToggle->SetSerializer(first);
    // A converted attribute counts only beside a cultivated one, since the mark links the two
    // toggles.
    const bool isConverted = first == cultivated && converted->attributeLeaf;
    Widgets::SetShown(_convertMark, isConverted);
    Widgets::SetShown(_battleToggle, isConverted);
    if (isConverted) _battleToggle->SetSerializer(converted);
}

void VesselAttributeListPanel::SetSerializer(HeroCultivationWidgetStream* value) {
    cultivationSerializer = value;
    RefreshRoot();
}

void VesselAttributeListPanel::RefreshRoot() {
    // The symbols are both the keys of the streams map and the names given to the descriptor. A
    // symbol must appear in just one group, because two lines with the same symbol would share one
    // stream.
    static constexpr std::string_view junior[] = {"strength", "finalAttack", "stamina", "defence"};
    static constexpr std::string_view senior[] = {"elementalPower", "spirit",        "attackSpeed", "cooldownSpeed",
                                                  "criticalRate",   "criticalPower", "directRate",  "proficient",
                                                  "healing",        "agility"};
    static constexpr std::string_view state[] = {"healthMax", "manaMax"};
    FillAttributes(_juniorLayout, junior);
    FillAttributes(_seniorLayout, senior);
    FillAttributes(_stateLayout, state);
    // The position is reset after the lines have been rebuilt.
    _scrollBlock->SetScrollPosition({0, 1});
}

void VesselAttributeListPanel::FillAttributes(Node* layout, std::span<const std::string_view> symbols) {
    // The old lines are removed before the null checks, so a null serializer or descriptor leaves
    // an empty layout.
    Widgets::DestroyChildren(layout);
    HeroCultivationDescriptorLeaf* descriptor =
        cultivationSerializer ? cultivationSerializer->descriptorPointer.Get() : nullptr;
    if (!descriptor) return;
    for (const std::string_view symbol : symbols) {
        // For a new symbol, the map inserts a null pointer, and the reference lets the next line
        // store the new stream in that entry. Later refreshes find the same stream again.
        VesselAttributeWidgetStream*& stream = streams[std::string(symbol)];
        if (!stream) stream = NewOwned<VesselAttributeWidgetStream>(this);
        // The stream is reused, so it is cleared before it is filled. Otherwise values from the
        // previous hero could remain.
        stream->Clear();
        stream->parentSerializerLeaf = cultivationSerializer;
        descriptor->FillAttribute(stream, std::string(symbol));

        VesselAttributePairToggle& line = Widgets::AddEntry(_attributeSource, layout);
        // The owner is set first, because a selection reads it. Construct must precede SetGroup,
        // because it initialises the toggle that joins the group.
        line.ownerListPanel = this;
        line.Construct();
        line.SetGroup(_toggleGroup);
        line.SetSerializer(stream);
    }
}

void VesselAttributePanel::Construct() {
    Widget::Construct();
    // Without this link, RefreshSelection could not get from a line to the describe panel.
    _listPanel->ownerAttributePanel = this;
}

void VesselAttributePanel::SetSerializer(HeroCultivationWidgetStream* value) {
    cultivationSerializer = value;
    RefreshRoot();
}

void VesselAttributePanel::RefreshRoot() { _listPanel->SetSerializer(cultivationSerializer); }

void VesselAttributeWindow::Init(FProbe*) { _vesselAttributePanel->Construct(); }

void VesselAttributeWindow::Close() {
    Widgets::PlayClick();
    AnimateWindow::Close();
}

void VesselAttributeWindow::SetSerializer(HeroCultivationWidgetStream* value) {
    cultivationSerializer = value;
    RefreshRoot();
}

void VesselAttributeWindow::RefreshRoot() { _vesselAttributePanel->SetSerializer(cultivationSerializer); }

void DungeonVesselAttributeWindow::Init(FProbe* probe) {
    _panelTab->Init();
    // The base Init is still needed here, because it constructs the attribute panel and links the
    // list to it.
    VesselAttributeWindow::Init(probe);
}

void DungeonVesselAttributeWindow::OnEnable() { _panelTab->Active(0); }

} // namespace Zorvan::Game
