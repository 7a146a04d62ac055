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

/// Shows the body of an item's details, with a line for each attribute, each affix and each bonus of its suite. A
/// section without lines is hidden together with its header.
class WareDescriptionView : public Runtime::Widget {
    ZORVAN_CLASS(WareDescriptionView, Runtime::Widget)
public:
    Ptr<WareDescriptionSlot> _wareDescriptionSlot; ///< Shows the item's main property.

    void Show(CultivateItemWidgetStream* serializer);
    /// Lists where a material is found. Each line is a copy of the given template in the given list.
    void ShowObtainWay(Node* descriptionSource, CultivateItemWidgetStream* serializer, Node* propertyListView);

    /// Returns whether the lines of a suite count the pieces that the hero wears.
    bool IsShowSuiteCount() const { return _showSuiteCount; }

protected:
    // These are headers, lists and templates of the sections. A template of a line is a label or has a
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
