#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class HeroCultivationWidgetStream;
class ItemColorDefinition;
class ItemDescriptionText;

/// Sums the hero up: a grid with his attributes, and below it what the run has added.
class VesselSummaryPanel : public Widget {
    ZORVAN_CLASS(VesselSummaryPanel, Widget)
public:
    void Construct() override;
    /// Sets the hero whom the panel sums up, and redraws it.
    void SetSerializer(HeroCultivationWidgetStream* value);
    void RefreshRoot();
    /// Opens the window with all attributes.
    void OpenVesselWindow();

private:
    Ptr<Node> _descriptionList;
    /// The template of a row has an ItemDescriptionText for each column of the grid.
    Ptr<Node> _attributeRowClass;
    Ptr<ItemDescriptionText> _extraDescriptionSource;
    Ptr<ItemColorDefinition> _textColorDefinition;
    int attributeColumnCount = 0;
    Ptr<HeroCultivationWidgetStream> cultivationSerializer;

    void AddAttributeRows();
    void AddPlantLines();
};

} // namespace Zorvan::Game
