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

/// Shows the name and the value of one attribute, and can be selected.
class VesselAttributeToggle : public ToggleTransition {
    ZORVAN_CLASS(VesselAttributeToggle, ToggleTransition)
public:
    void SetSerializer(CommonAttributeSerializer* value);
    void RefreshRoot();

private:
    Ptr<AnyLabel> _titleLabel, _valueLabel;
    Ptr<CommonAttributeSerializer> attributeSerializer;
};

/// A line in the list of attributes. Shows either a primary attribute and the battle attribute that it increases, or
/// only a battle attribute. Two attributes in one line are selected together.
class VesselAttributePairToggle : public Widget {
    ZORVAN_CLASS(VesselAttributePairToggle, Widget)
public:
    Ptr<VesselAttributeListPanel> ownerListPanel;

    void Construct() override;
    void CultivateSelected(bool value);
    void BattleSelected(bool value);
    void RefreshSelection();
    void RefreshRoot();

    void SetSerializer(VesselAttributeWidgetStream* value);
    void SetGroup(ToggleGroup* value);
    void SetSelected(bool value);

private:
    Ptr<VesselAttributeToggle> _cultivateToggle, _battleToggle;
    Ptr<Node> _convertMark;
    Ptr<VesselAttributeWidgetStream> attributeSerializer;
};

/// Lists all attributes of a hero in three groups.
class VesselAttributeListPanel : public Widget {
    ZORVAN_CLASS(VesselAttributeListPanel, Widget)
public:
    Ptr<VesselAttributePanel> ownerAttributePanel;

    void RefreshRoot();
    void FillAttributes(Node* layout, std::span<const std::string_view> symbols);

    void SetSerializer(HeroCultivationWidgetStream* value);

private:
    Ptr<Node> _juniorLayout, _seniorLayout, _stateLayout;
    Ptr<VesselAttributePairToggle> _attributeSource;
    Ptr<ToggleGroup> _toggleGroup;
    Ptr<ScrollView> _scrollBlock;
    Ptr<HeroCultivationWidgetStream> cultivationSerializer;
    /// The view models of the lines, by the symbols of their attributes. They are kept when the list is refreshed.
    std::map<std::string, VesselAttributeWidgetStream*> streams;
};

/// Shows all attributes of a hero beside an explanation of the selected attribute.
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

/// The window with the list of a hero's attributes. SetSerializer refreshes all parts of the window.
class VesselAttributeWindow : public AnimateWindow {
    ZORVAN_CLASS(VesselAttributeWindow, AnimateWindow)
public:
    virtual void Init(FProbe* probe = nullptr);
    void Close() override;
    void RefreshRoot();

    void SetSerializer(HeroCultivationWidgetStream* value);

private:
    Ptr<VesselAttributePanel> _vesselAttributePanel;
    Ptr<HeroCultivationWidgetStream> cultivationSerializer;
};

/// The window with a hero's attributes at home. The hero screen opens it.
class HomeVesselAttributeWindow : public VesselAttributeWindow {
    ZORVAN_CLASS(HomeVesselAttributeWindow, VesselAttributeWindow)
};

/// The window with a hero's attributes in the dungeon. The list of attributes is the first of several tabs, and is
/// selected each time the window opens.
class DungeonVesselAttributeWindow : public VesselAttributeWindow {
    ZORVAN_CLASS(DungeonVesselAttributeWindow, VesselAttributeWindow)
public:
    void Init(FProbe* probe = nullptr) override;
    void OnEnable() override;

private:
    Ptr<TabView> _panelTab;
};

} // namespace Zorvan::Game
