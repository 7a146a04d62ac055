#pragma once

#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "framework/texts/CultureText.h"
#include "game/screens/wares/WareDescriptionView.h"

namespace Zorvan {
class AnyLabel;
} // namespace Zorvan

namespace Zorvan::Game {
class ColorPropertyTextList;
class WareLevelNameDefinition;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class PromoSkillGroup;
class SuiteSource;
class WareDescriptionStream;

/// Shows the body of the details of a ware, of a kind of ware, or of a role's promotions.
class EarlierWareDescriptionView : public WareDescriptionView {
    ZORVAN_CLASS(EarlierWareDescriptionView, WareDescriptionView)
public:
    void Show(Ware& ware);
    void Show(PromoSkillGroup& group);
    void ShowSource(WareSource& source);
    /// Lists where a material is found, with a template and in a list of the caller.
    void ShowDropLocations(Node* lineSource, const std::vector<CultureText>& locations, Node* list);

private:
    Ptr<Node> _mainDescriptionHeader, _mainPropertyView, _mainDescriptionSource, _wareDescriptionSource;
    Ptr<AnyLabel> _hyperNameWidget, _hyperLevelWidget; ///< The name of a weapon's gift, and its promotion.
    Ptr<Node> _categoryTagLayout, _categoryTagListView, _elementCategoryTagLayout, _elementCategoryTagListView;
    Ptr<AnyLabel> _categoryTextSource; ///< The template of a tag.
    Ptr<ColorPropertyTextList> _categoryTagTextList;
    Ptr<Node> _promoLevelLayout;
    Ptr<AnyLabel> _promoLevelText;
    Ptr<WareLevelNameDefinition> _weaponPromoNameDefinition;

    void ShowStream(const WareDescriptionStream& stream, const SuiteSource* suite);
    void ShowPromo(const Ware* ware);
    void ShowTags(const std::vector<std::string>& tags, Node* layout, Node* list);
};

} // namespace Zorvan::Game::Earlier
