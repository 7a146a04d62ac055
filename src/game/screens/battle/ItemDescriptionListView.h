#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class HeroItemWidgetStream;
class ItemColorDefinition;
class ItemDescriptionText;
struct PropertyText;

/// Lists the lines of an item's description, each in the color of its quality, and explains their keywords below them.
class ItemDescriptionListView : public Widget {
    ZORVAN_CLASS(ItemDescriptionListView, Widget)
public:
    /// Sets the item whose description is listed, and redraws the list.
    void SetSerializer(HeroItemWidgetStream* value);
    void RefreshRoot();

protected:
    Ptr<HeroItemWidgetStream> itemSerializer;
    Ptr<Node> _descriptionList;
    /// Templates of the first line, and of the others.
    Ptr<ItemDescriptionText> _descriptionSource, _extraDescriptionSource;
    /// The template of a line that explains a keyword, or null for a list without them.
    Ptr<ItemDescriptionText> _keywordSource;
    Ptr<ItemColorDefinition> _textColorDefinition;

    /// Adds a line in the color of its quality.
    void AddLine(const PropertyText& line, bool isMain);

private:
    void AddKeywordLines();
};

} // namespace Zorvan::Game
