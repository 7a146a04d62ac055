#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class CommonSkillWidgetStream;
class HeroItemWidgetStream;
class ItemDescriptionListView;
class VesselSummaryPanel;

/// Shows one thing of a run in full: a card, an item or the hero. It is blank without a view model, and whenever it was
/// hidden.
class ItemDescriptionPanel : public Widget {
    ZORVAN_CLASS(ItemDescriptionPanel, Widget)
public:
    /// The owner calls this once if the panel may show the hero.
    void Construct() override;
    /// The owner calls this once instead of Construct if the panel shows only items.
    virtual void Init() { RefreshRoot(); }
    void OnDisable() override { ResetView(); }

    CommonSkillWidgetStream* GetSerializer() const { return serializerHandle; }
    /// Sets what the panel describes, and redraws it. Pass null to leave the panel blank.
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
