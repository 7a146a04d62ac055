#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class CommonSkillWidgetStream;
class HeroCultivationWidgetStream;
class HeroItemWidgetStream;
class ItemColorDefinition;
class ItemDescriptionText;
struct PropertyText;

/// Lists the lines of an item's description, each in the color of its quality, and explains their keywords below them.
class ItemDescriptionListView : public Widget {
    ZORVAN_CLASS(ItemDescriptionListView, Widget)
public:
    /// Also redraws.
    void SetSerializer(HeroItemWidgetStream* value);
    void RefreshRoot();

protected:
    Ptr<HeroItemWidgetStream> itemSerializer;
    Ptr<Node> _descriptionList;
    /// Templates of the first line, and of the others.
    Ptr<ItemDescriptionText> _descriptionSource, _extraDescriptionSource;
    /// The template of a line that explains a keyword, or null for a list without them.
    Ptr<ItemDescriptionText> _keywordSource;
    Ptr<ItemColorDefinition> _textColorDefinition;

    /// Adds a line in the color of its quality.
    void AddLine(const PropertyText& line, bool isMain);

private:
    void AddKeywordLines();
};

/// Sums the hero up: a grid with his attributes, and below it what the run has added.
class VesselSummaryPanel : public Widget {
    ZORVAN_CLASS(VesselSummaryPanel, Widget)
public:
    void Construct() override;
    /// Also redraws.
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
    /// Also redraws.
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

/// Marks a panel of details in content. It does nothing itself.
class DetailPropertyDescriptionPanel : public Widget {
    ZORVAN_CLASS(DetailPropertyDescriptionPanel, Widget)
};

} // namespace Zorvan::Game
