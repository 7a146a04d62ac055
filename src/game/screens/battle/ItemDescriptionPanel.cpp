/*
 * Shows either an item or the hero, depending on the concrete type of the stream it is given.
 * SetSerializer stores the stream and calls RefreshRoot, which hides all parts and then shows
 * those that fit. The lines of an item are left to ItemDescriptionListView and the hero's
 * attributes to VesselSummaryPanel.
 */
#include "game/screens/battle/ItemDescriptionPanel.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/items/descriptions/HeroCultivationWidgetStream.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/screens/battle/ItemDescriptionListView.h"
#include "game/screens/battle/VesselSummaryPanel.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(ItemDescriptionPanel) {
    ZORVAN_REQUIRED(_icon, _weaponIcon, _title, _categoryTagLayout, _categoryTextSource, _descriptionView);
    ZORVAN_OPTIONAL(_vesselDescribePanel, _vesselDetailButton, _iconBorder, _promoName, _instructionButton);
}

void ItemDescriptionPanel::Construct() {
    Widget::Construct();
    if (!_vesselDescribePanel) return;
    // The summary panel counts its grid columns here. Without this call the count stays 0 and the
    // hero's attributes are never listed.
    _vesselDescribePanel->Construct();
    if (_vesselDetailButton)
        _vesselDetailButton->onClick.AddListener(_vesselDescribePanel.Get(), &VesselSummaryPanel::OpenVesselWindow);
}

void ItemDescriptionPanel::SetSerializer(CommonSkillWidgetStream* value) {
    serializerHandle = value;
    RefreshRoot();
}

void ItemDescriptionPanel::RefreshRoot() {
    // Everything is hidden first, so the branches below only have to show parts, and nothing of
    // the previous content remains when the method returns early.
    Widgets::Hide(_icon, _weaponIcon, _iconBorder, _title, _promoName, _descriptionView, _vesselDescribePanel,
                  _vesselDetailButton, _instructionButton);
    Widgets::DestroyChildren(_categoryTagLayout);
    auto* item = Cast<HeroItemWidgetStream>(serializerHandle);
    // An item stream without a descriptor counts as empty, just like null.
    if (!serializerHandle || (item && !item->descriptorPointer)) return;
    Widgets::ShowText(_title, serializerHandle->GetTitle());

    if (item) {
        Widgets::ShowItemIcon(item->GetIcon(), item->largeIconFlag, _icon, _weaponIcon, _iconBorder);
        Widgets::SetShown(_vesselDetailButton, item->hasDetail);
        Widgets::SetShown(_descriptionView, true);
        _descriptionView->SetSerializer(item);
        // A stream that is neither type, or a hero in a panel without the summary part, shows its
        // title only.
        RefreshCategoryRoot(item);
    } else if (auto* hero = Cast<HeroCultivationWidgetStream>(serializerHandle); hero && _vesselDescribePanel) {
        Widgets::SetShown(_vesselDescribePanel, true);
        _vesselDescribePanel->SetSerializer(hero);
        Widgets::SetShown(_vesselDetailButton, true);
    }
}

// Appends labels without removing old ones. RefreshRoot empties the layout beforehand, so calling
// this on its own would list the tags twice.
void ItemDescriptionPanel::RefreshCategoryRoot(HeroItemWidgetStream* stream) {
    for (const FItemTagDescribeDefine* tag : stream->tagItr) {
        AnyLabel& label = Widgets::AddEntry(_categoryTextSource, _categoryTagLayout);
        label.SetText(tag->_title.GetText());
        label.color = tag->_darkStyleColor;
    }
}

} // namespace Zorvan::Game
