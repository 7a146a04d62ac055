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

/// The body of an item's details: its attributes, its affixes and the bonuses of its suite, a line for each. A section
/// without lines is hidden together with its header.
class WareDescriptionView : public Runtime::Widget {
    ZORVAN_CLASS(WareDescriptionView, Runtime::Widget)
public:
    void Show(CultivateItemWidgetStream* serializer);
    /// Lists where a material is found, with a template and in a list of the caller.
    void ShowObtainWay(Node* descriptionSource, CultivateItemWidgetStream* serializer, Node* propertyListView);

    /// Whether the lines of a suite count the pieces that are worn.
    bool IsShowSuiteCount() const { return _showSuiteCount; }
    /// The head whose main property it writes.
    Ptr<WareDescriptionSlot> _wareDescriptionSlot;

protected:
    // The template of a line is a label or carries a PromoDescriptionText.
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
