#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/SourceComponent.h"
#include "game/items/descriptions/PropertyText.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game::Earlier {

/// The icon and the texts of an item, a ware or a set. It sits on the node of their source.
class ItemInfo : public SourceComponent {
    ZORVAN_CLASS(ItemInfo, SourceComponent)
public:
    Ptr<Sprite> icon;
    CultureText title, description, summary;
    std::vector<CultureText> extraDescriptions; ///< The further lines of an item.
    std::vector<CultureText> wareDescriptions;  ///< What a weapon's page at home says at its end.
    Ptr<PropertyTextList> propertyTexts;        ///< Content calls it "propertyList".

    void InitDict();
    /// Returns the name of a stat or an attribute, or CultureText::noneText.
    const CultureText& GetPropertyText(std::string_view key);

private:
    std::vector<Ptr<PropertyTextList>> _propertyOverrides;
    std::map<std::string, CultureText, std::less<>> propertyDict;
};

} // namespace Zorvan::Game::Earlier
