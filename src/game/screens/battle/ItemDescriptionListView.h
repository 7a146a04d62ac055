#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class HeroItemWidgetStream;
class ItemColorDefinition;
class ItemDescriptionText;
struct PropertyText;

/// Shows the lines of an item's description in the colors of their qualities. Below them, explains the keywords in
/// these lines.
class ItemDescriptionListView : public Widget {
    ZORVAN_CLASS(ItemDescriptionListView, Widget)
public:
    /// Sets the item whose description is shown, and refreshes the list.
    void SetSerializer(HeroItemWidgetStream* value);
    void RefreshRoot();

protected:
    Ptr<HeroItemWidgetStream> itemSerializer;
    Ptr<Node> _descriptionList;
    /// The templates for the first line and for all other lines.
    Ptr<ItemDescriptionText> _descriptionSource, _extraDescriptionSource;
    /// The template for a line that explains a keyword. If null, keywords are not explained.
    Ptr<ItemDescriptionText> _keywordSource;
    Ptr<ItemColorDefinition> _textColorDefinition;

    /// Adds `line` to the list. If `isMain` is true, uses the template for the first line.
    void AddLine(const PropertyText& line, bool isMain);

private:
    void AddKeywordLines();
};

} // namespace Zorvan::Game
