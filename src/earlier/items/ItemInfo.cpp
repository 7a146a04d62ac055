/*
 * Looks up the display texts of stats by key, in a dictionary merged from the shared list and this
 * item's overrides.
 */
#include "earlier/items/ItemInfo.h"

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(ItemInfo) {
    type.Field("propertyList", &ItemInfo::propertyTexts);
    ZORVAN_OPTIONAL(icon, title, description, summary, extraDescriptions, wareDescriptions, _propertyOverrides);
}

void ItemInfo::InitDict() {
    if (!propertyTexts) return;
    const auto copy = [&](const PropertyTextList& list) {
        for (const auto& text : list.texts) propertyDict.insert_or_assign(text.key, text.value);
    };
    // The shared list comes first because later entries replace earlier ones: a key in both gets
    // the override's text, and the last override wins.
    copy(*propertyTexts);
    for (const PropertyTextList* overrides : _propertyOverrides)
        if (overrides) copy(*overrides);
}

const CultureText& ItemInfo::GetPropertyText(std::string_view key) {
    if (propertyDict.empty()) InitDict();
    const auto found = propertyDict.find(key);
    return found == propertyDict.end() ? CultureText::noneText : found->second;
}

} // namespace Zorvan::Game::Earlier
