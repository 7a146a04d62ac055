#pragma once

#include <vector>

#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class Image;
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game {

class CultivateItemWidgetStream;
struct PropertyText;
struct SuitePropertyText;
class SuiteDescriptionText;
class WareDescriptionSlot;
class WareQualityColorDefinition;

/// The main part of an item's details. Shows a line for each attribute and each affix of the item, and for each bonus
/// of the item's suite. A section without lines is hidden together with its header.
class WareDescriptionView : public Runtime::Widget {
    ZORVAN_CLASS(WareDescriptionView, Runtime::Widget)
public:
    Ptr<WareDescriptionSlot> _wareDescriptionSlot; ///< Shows the item's main property.

    void Show(CultivateItemWidgetStream* serializer);
    /// Shows where the player can get a material. Adds one line to `propertyListView` for each way. Each line is a copy
    /// of `descriptionSource`.
    void ShowObtainWay(Node* descriptionSource, CultivateItemWidgetStream* serializer, Node* propertyListView);

    /// Returns true if the bonuses of a suite have a different color while the hero wears too few pieces for them.
    bool IsShowSuiteCount() const { return _showSuiteCount; }

protected:
    // The header of a section, its list of lines, and the template of a line. The template must have a label or a
    // PromoDescriptionText.
    Ptr<Node> _subDescriptionHeader, _subPropertyView, _subDescriptionSource;
    Ptr<Node> _hyperDescriptionHeader, _hyperPropertyView, _hyperDescriptionSource;
    Ptr<Node> _wareDescriptionHeader, _wareDescriptionView;
    Ptr<Node> _suiteTitleLayout, _suitePropertyView;
    Ptr<AnyLabel> _suiteDescriptionHeader;
    Ptr<Image> _suiteDescriptionIcon;
    Ptr<SuiteDescriptionText> _suiteDescriptionSource;
    Ptr<WareQualityColorDefinition> _qualityTextColorDefinition;
    bool _showSuiteCount = false;

    void ShowProperties(Node* source, const std::vector<PropertyText>& lines, Node* header, Node* list, bool isColored);
    void ShowSuiteTitle(Sprite* icon, const std::string& title);
    void ShowSuiteLines(const std::vector<SuitePropertyText>& lines);
};

} // namespace Zorvan::Game
