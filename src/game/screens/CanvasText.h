#pragma once

#include <string>

#include "framework/texts/ItemKeywordTable.h"
#include "tree/widget/HUD.h"

namespace Zorvan::Game {

/// Provides texts by their ids, and the explanations for keywords in item descriptions. There is one object of this
/// class, which belongs to the game instance.
class CanvasTextLeaf : public HUDLeaf {
    ZORVAN_CLASS(CanvasTextLeaf, HUDLeaf)
public:
    void ConstructKeywords();
    const ItemKeywordDictionary& GetItemKeywords() const { return itemKeywordDict; }
    /// Returns the text with the given id, or CultureText::noneText if the id is unknown.
    const CultureText& GetText(const std::string& id) const;

private:
    ItemKeywordDictionary itemKeywordDict;
};

} // namespace Zorvan::Game
