/*
 * Turns the texts of an item's view model into the sections of its details. Show fills the main
 * property, the attributes, the affixes and the suite bonuses in turn. Each list section goes
 * through OpenSection, which hides it if it has no lines and otherwise empties it, and then gets
 * one new entry per line. Lines are rebuilt on each call, so the entries hold no state worth
 * keeping.
 */
#include "game/screens/wares/WareDescriptionView.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "framework/widgets/CultureTextWidget.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/descriptions/PropertyText.h"
#include "game/items/descriptions/WareQualityDefinition.h"
#include "game/screens/ItemDescriptionText.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/DescriptionText.h"
#include "game/screens/wares/WareDescriptionSlot.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(WareDescriptionView) {
    ZORVAN_REQUIRED(_qualityTextColorDefinition);
    ZORVAN_OPTIONAL(_subDescriptionHeader, _subPropertyView, _subDescriptionSource);
    ZORVAN_OPTIONAL(_hyperDescriptionHeader, _hyperPropertyView, _hyperDescriptionSource);
    ZORVAN_OPTIONAL(_suiteTitleLayout, _suiteDescriptionHeader, _suiteDescriptionIcon, _suitePropertyView);
    ZORVAN_OPTIONAL(_suiteDescriptionSource, _wareDescriptionHeader, _wareDescriptionView, _showSuiteCount);
}

namespace {

/// If `hasLines` is true, shows a section and clears its list. Otherwise hides the section. Returns true if lines must
/// be added to the list.
bool OpenSection(Node* header, Node* list, bool hasLines) {
    // A layout without this list has no such section. The header is then left as it is, and the
    // caller adds nothing.
    if (!list) return false;
    Widgets::SetShown(header, hasLines);
    list->SetActive(hasLines);
    // Old entries are removed only when new ones follow. A section that is hidden keeps its
    // entries until it is next shown with lines.
    if (hasLines) Widgets::DestroyChildren(list);
    return hasLines;
}

} // namespace

void WareDescriptionView::Show(CultivateItemWidgetStream* serializer) {
    CultivateItemWidgetStream& item = *Ptr(serializer);
    if (_wareDescriptionSlot) _wareDescriptionSlot->SetMainProperty(item.GetAttributeArticle().text);
    // Attribute lines keep the color of their entry, while the affix lines below are colored by
    // quality.
    ShowProperties(_subDescriptionSource, item.GetAttributeArticles(), _subDescriptionHeader, _subPropertyView, false);
    ShowProperties(_hyperDescriptionSource, item.GetAffixArticles(), _hyperDescriptionHeader, _hyperPropertyView, true);
    // The title must be set before the suite lines, because ShowSuiteLines reads it back from the
    // header. For an item outside a suite the title is not touched; whether the suite section
    // appears depends only on its lines.
    if (item.IsSuite()) ShowSuiteTitle(item.suiteIconSprite, item.suiteTitleString);
    ShowSuiteLines(item.GetSuiteArticles());
    Widgets::Hide(_wareDescriptionHeader, _wareDescriptionView);
}

void WareDescriptionView::ShowObtainWay(Node* descriptionSource, CultivateItemWidgetStream* serializer,
                                        Node* propertyListView) {
    // The caller supplies both the entry to copy and the list, so this can fill a list outside the
    // sections of this view. There is no header to show or hide.
    ShowProperties(descriptionSource, serializer->articleList, nullptr, propertyListView, false);
}

void WareDescriptionView::ShowProperties(Node* source, const std::vector<PropertyText>& lines, Node* header, Node* list,
                                         bool isColored) {
    if (!OpenSection(header, list, !lines.empty())) return;
    for (const PropertyText& line : lines) {
        const Node& entry = Widgets::AddEntry(Ptr(source), list);
        auto* label = entry.Get<AnyLabel>();
        // An entry either has a label of its own or wraps one in a PromoDescriptionText. The label
        // on the entry wins, and the wrapper is looked up only if there is none. If neither gives
        // a label, the entry stays in the list but gets no text.
        if (const auto* text = label ? nullptr : entry.Get<PromoDescriptionText>()) label = text->GetLabel();
        if (!label) continue;
        label->SetText(line.text);
        if (isColored) label->color = _qualityTextColorDefinition->GetColor(line.quality);
    }
}

void WareDescriptionView::ShowSuiteTitle(Sprite* icon, const std::string& title) {
    Widgets::ShowSprite(_suiteDescriptionIcon, icon);
    Widgets::ShowText(_suiteDescriptionHeader, title);
}

void WareDescriptionView::ShowSuiteLines(const std::vector<SuitePropertyText>& lines) {
    if (!OpenSection(_suiteTitleLayout, _suitePropertyView, !lines.empty())) return;
    for (const SuitePropertyText& line : lines) {
        CheckLine(line.text, _suiteDescriptionHeader ? _suiteDescriptionHeader->GetText() : "");
        SuiteDescriptionText& entry = Widgets::AddEntry(_suiteDescriptionSource, _suitePropertyView);
        // One color, taken from the quality of the line, is used for both the number of pieces and
        // the text, so the two always match.
        const Color color = _qualityTextColorDefinition->GetColor(line.quality);
        entry.GetSuiteNumberText()->Fill(line.count);
        entry.GetSuiteNumberText()->SetColor(color);
        entry.SetText(line.text);
        entry.SetColor(color);
    }
}

} // namespace Zorvan::Game
