#pragma once

#include <string>

#include "framework/texts/ItemKeywordTable.h"
#include "tree/widget/HUD.h"

namespace Zorvan::Game {

/// Finds texts, and the explanations of the keywords in item descriptions. The game instance owns the only one.
class CanvasTextLeaf : public HUDLeaf {
    ZORVAN_CLASS(CanvasTextLeaf, HUDLeaf)
public:
    void ConstructKeywords();
    const ItemKeywordDictionary& GetItemKeywords() const { return itemKeywordDict; }
    /// Returns CultureText::noneText for an unknown id.
    const CultureText& GetText(const std::string& id) const;

private:
    ItemKeywordDictionary itemKeywordDict;
};

} // namespace Zorvan::Game
