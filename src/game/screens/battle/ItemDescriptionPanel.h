#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class CommonSkillWidgetStream;
class HeroItemWidgetStream;
class ItemDescriptionListView;
class VesselSummaryPanel;

/// Shows the complete description of a card, an item or the hero. It is empty if it has no view model, and is emptied
/// when it is hidden.
class ItemDescriptionPanel : public Widget {
    ZORVAN_CLASS(ItemDescriptionPanel, Widget)
public:
    /// Prepares the part of the panel that shows the hero. The owner of a panel with this part must call this once.
    void Construct() override;
    /// If the panel shows only items, its owner must call this once instead of Construct.
    virtual void Init() { RefreshRoot(); }
    void OnDisable() override { ResetView(); }

    CommonSkillWidgetStream* GetSerializer() const { return serializerHandle; }
    /// Sets the view model that the panel shows, and refreshes the panel. Pass null to empty it.
    void SetSerializer(CommonSkillWidgetStream* value);
    void RefreshRoot();
    void RefreshCategoryRoot(HeroItemWidgetStream* stream);
    virtual void ResetView() { SetSerializer(nullptr); }

protected:
    Ptr<VesselSummaryPanel> _vesselDescribePanel;
    Ptr<Button> _vesselDetailButton;
    Ptr<CommonSkillWidgetStream> serializerHandle;
    Ptr<Image> _icon, _weaponIcon, _iconBorder;
    Ptr<AnyLabel> _title;
    Ptr<Node> _categoryTagLayout;
    Ptr<AnyLabel> _categoryTextSource, _promoName;
    Ptr<ItemDescriptionListView> _descriptionView;
    Ptr<Button> _instructionButton;
};

} // namespace Zorvan::Game
