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

/// The icon and the texts of an item, a ware or a set of armor. It is on the node of the ItemSource or WareSource.
class ItemInfo : public SourceComponent {
    ZORVAN_CLASS(ItemInfo, SourceComponent)
public:
    Ptr<Sprite> icon;
    CultureText title, description, summary;
    /// The texts for the second and all further lines of an item's description.
    std::vector<CultureText> extraDescriptions;
    std::vector<CultureText> wareDescriptions; ///< Texts at the end of a weapon's description at home.
    Ptr<PropertyTextList> propertyTexts;       ///< Named "propertyList" in content files.

    void InitDict();
    /// Returns the name of a stat or attribute, or CultureText::noneText if the key is unknown.
    const CultureText& GetPropertyText(std::string_view key);

private:
    std::vector<Ptr<PropertyTextList>> _propertyOverrides;
    std::map<std::string, CultureText, std::less<>> propertyDict;
};

} // namespace Zorvan::Game::Earlier
