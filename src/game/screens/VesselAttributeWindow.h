#pragma once

#include <map>
#include <span>
#include <string>
#include <string_view>

#include "framework/widgets/ToggleTransition.h"
#include "game/screens/AnimateWindow.h"

namespace Zorvan {
class ScrollView;
class ToggleGroup;
} // namespace Zorvan
namespace Zorvan::Runtime {
class TabView;
}

namespace Zorvan::Game {

class CommonAttributeSerializer;
class HeroCultivationWidgetStream;
class VesselAttributeDescribePanel;
class VesselAttributeListPanel;
class VesselAttributePanel;
class VesselAttributeWidgetStream;

// The hero's sheet: a list of all attributes beside the details of the one that is chosen. Everywhere in it, setting
// the view model redraws.

/// The name and the value of one attribute, to be chosen.
class VesselAttributeToggle : public ToggleTransition {
    ZORVAN_CLASS(VesselAttributeToggle, ToggleTransition)
public:
    void SetSerializer(CommonAttributeSerializer* value);
    void RefreshRoot();

private:
    Ptr<AnyLabel> _titleLabel, _valueLabel;
    Ptr<CommonAttributeSerializer> attributeSerializer;
};

/// One line of the list: an attribute and what it turns into in battle. Both are chosen together.
class VesselAttributePairToggle : public Widget {
    ZORVAN_CLASS(VesselAttributePairToggle, Widget)
public:
    void Construct() override;
    void CultivateSelected(bool value);
    void BattleSelected(bool value);
    void RefreshSelection();
    void RefreshRoot();

    Ptr<VesselAttributeListPanel> ownerListPanel;
    void SetSerializer(VesselAttributeWidgetStream* value);
    void SetGroup(ToggleGroup* value);
    void SetSelected(bool value);

private:
    Ptr<VesselAttributeToggle> _cultivateToggle, _battleToggle;
    Ptr<Node> _convertMark;
    Ptr<VesselAttributeWidgetStream> attributeSerializer;
};

/// All attributes in three groups.
class VesselAttributeListPanel : public Widget {
    ZORVAN_CLASS(VesselAttributeListPanel, Widget)
public:
    void RefreshRoot();
    void FillAttributes(Node* layout, std::span<const std::string_view> symbols);

    Ptr<VesselAttributePanel> ownerAttributePanel;
    void SetSerializer(HeroCultivationWidgetStream* value);

private:
    Ptr<Node> _juniorLayout, _seniorLayout, _stateLayout;
    Ptr<VesselAttributePairToggle> _attributeSource;
    Ptr<ToggleGroup> _toggleGroup;
    Ptr<ScrollView> _scrollBlock;
    Ptr<HeroCultivationWidgetStream> cultivationSerializer;
    /// The view models of the lines by their symbols; they are used again by every redraw.
    std::map<std::string, VesselAttributeWidgetStream*> streams;
};

/// The body of the sheet.
class VesselAttributePanel : public Widget {
    ZORVAN_CLASS(VesselAttributePanel, Widget)
public:
    void Construct() override;
    void RefreshRoot();

    VesselAttributeDescribePanel* GetDescribePanel() const { return _describePanel; }
    void SetSerializer(HeroCultivationWidgetStream* value);

private:
    Ptr<VesselAttributeListPanel> _listPanel;
    Ptr<VesselAttributeDescribePanel> _describePanel;
    Ptr<HeroCultivationWidgetStream> cultivationSerializer;
};

/// The window around the sheet.
class VesselAttributeWindow : public AnimateWindow {
    ZORVAN_CLASS(VesselAttributeWindow, AnimateWindow)
public:
    virtual void Init(FProbe* probe = nullptr);
    void RefreshRoot();

    void SetSerializer(HeroCultivationWidgetStream* value);

private:
    Ptr<VesselAttributePanel> _vesselAttributePanel;
    Ptr<HeroCultivationWidgetStream> cultivationSerializer;
};

/// At home the sheet opens from the hero's screen.
class HomeVesselAttributeWindow : public VesselAttributeWindow {
    ZORVAN_CLASS(HomeVesselAttributeWindow, VesselAttributeWindow)
};

/// In the dungeon the sheet is the first of its tabs, on which the window always opens.
class DungeonVesselAttributeWindow : public VesselAttributeWindow {
    ZORVAN_CLASS(DungeonVesselAttributeWindow, VesselAttributeWindow)
public:
    void Init(FProbe* probe = nullptr) override;
    void OnEnable() override;

private:
    Ptr<TabView> _panelTab;
};

} // namespace Zorvan::Game
