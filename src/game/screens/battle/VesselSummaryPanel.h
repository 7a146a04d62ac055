#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class HeroCultivationWidgetStream;
class ItemColorDefinition;
class ItemDescriptionText;

/// A summary of the hero: a grid with his attributes, and below it the effects that the run has added.
class VesselSummaryPanel : public Widget {
    ZORVAN_CLASS(VesselSummaryPanel, Widget)
public:
    void Construct() override;
    /// Sets the hero whose summary is shown, and refreshes the panel.
    void SetSerializer(HeroCultivationWidgetStream* value);
    void RefreshRoot();
    /// Opens the window with all attributes.
    void OpenVesselWindow();

private:
    Ptr<Node> _descriptionList;
    /// The template for a row of the grid. Must have one ItemDescriptionText for each column.
    Ptr<Node> _attributeRowClass;
    Ptr<ItemDescriptionText> _extraDescriptionSource;
    Ptr<ItemColorDefinition> _textColorDefinition;
    int attributeColumnCount = 0;
    Ptr<HeroCultivationWidgetStream> cultivationSerializer;

    void AddAttributeRows();
    void AddPlantLines();
};

} // namespace Zorvan::Game
