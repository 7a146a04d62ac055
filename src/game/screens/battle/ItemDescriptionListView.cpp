/*
 * Builds the text of one item as a column of entries made from templates. SetSerializer stores the
 * item and calls RefreshRoot, which throws away the old entries and adds the main line, the
 * further lines and the keyword explanations. The order of these calls is the order in the list.
 */
#include "game/screens/battle/ItemDescriptionListView.h"

#include "engine/core/Describe.h"
#include "framework/texts/ItemKeywordTable.h"
#include "game/items/descriptions/ItemColorDefinition.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/screens/ItemDescriptionText.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(ItemDescriptionListView) {
    ZORVAN_REQUIRED(_descriptionList, _descriptionSource, _extraDescriptionSource, _textColorDefinition);
    ZORVAN_OPTIONAL(_keywordSource);
}

void ItemDescriptionListView::SetSerializer(HeroItemWidgetStream* value) {
    itemSerializer = value;
    RefreshRoot();
}

void ItemDescriptionListView::RefreshRoot() {
    // Clearing comes before the check, so that an absent item, or one without a descriptor, leaves
    // an empty list instead of the previous item's lines.
    Widgets::DestroyChildren(_descriptionList);
    if (!itemSerializer || !itemSerializer->descriptorPointer) return;
    AddLine(itemSerializer->GetArticle(), true);
    for (const PropertyText& article : itemSerializer->GetArticles()) AddLine(article, false);
    if (_keywordSource) AddKeywordLines();
}

void ItemDescriptionListView::AddLine(const PropertyText& line, bool isMain) {
    // itemSerializer is null in the earlier game
    CheckLine(line.text, itemSerializer ? itemSerializer->GetTitle() : "");
    AddQualityLine(isMain ? _descriptionSource : _extraDescriptionSource, _descriptionList, line,
                   *_textColorDefinition);
}

// Reads itemSerializer without a check, so call it only after RefreshRoot has found an item.
void ItemDescriptionListView::AddKeywordLines() {
    const ItemKeywordDictionary& dictionary = GameSystem::Get()->GetItemKeywords();
    for (const std::string& keyword : itemSerializer->keywordList) {
        const ItemKeywordPair& entry = dictionary.GetKeywordData(keyword);
        // An entry with an empty keyword adds no line.
        if (entry.keyword.empty()) continue;
        Widgets::AddEntry(_keywordSource, _descriptionList)
            .SetText(Concat("<u>", entry.title.GetText(), "</u>  ", entry.description.GetText()));
    }
}

} // namespace Zorvan::Game
