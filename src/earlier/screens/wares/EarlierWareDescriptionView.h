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

/// The text part of a panel that describes a ware, a kind of ware, or the promotions of a role.
class EarlierWareDescriptionView : public WareDescriptionView {
    ZORVAN_CLASS(EarlierWareDescriptionView, WareDescriptionView)
public:
    void Show(Ware& ware);
    void Show(PromoSkillGroup& group);
    void ShowSource(WareSource& source);
    /// Fills `list` with one line for each place where the player can find a material. lineSource is the template of a
    /// line.
    void ShowDropLocations(Node* lineSource, const std::vector<CultureText>& locations, Node* list);

private:
    Ptr<Node> _mainDescriptionHeader, _mainPropertyView, _mainDescriptionSource, _wareDescriptionSource;
    /// Two labels about a weapon: the name of the skill that its promotions unlock, and the name of its current
    /// promotion.
    Ptr<AnyLabel> _hyperNameWidget, _hyperLevelWidget;
    Ptr<Node> _categoryTagLayout, _categoryTagListView, _elementCategoryTagLayout, _elementCategoryTagListView;
    Ptr<AnyLabel> _categoryTextSource; ///< The template for the label that names one category of the ware.
    Ptr<ColorPropertyTextList> _categoryTagTextList;
    Ptr<Node> _promoLevelLayout;
    Ptr<AnyLabel> _promoLevelText;
    Ptr<WareLevelNameDefinition> _weaponPromoNameDefinition;

    void ShowStream(const WareDescriptionStream& stream, const SuiteSource* suite);
    void ShowPromo(const Ware* ware);
    void ShowTags(const std::vector<std::string>& tags, Node* layout, Node* list);
};

} // namespace Zorvan::Game::Earlier
