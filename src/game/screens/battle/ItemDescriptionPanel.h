#pragma once

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class CommonSkillWidgetStream;
class HeroCultivationWidgetStream;
class HeroItemWidgetStream;
class ItemColorDefinition;
class ItemDescriptionText;
struct PropertyText;

/// The lines of an item's description, each in the colour of its quality, and below them what their keywords mean.
class ItemDescriptionListView : public Widget {
    ZORVAN_CLASS(ItemDescriptionListView, Widget)
public:
    /// Redraws.
    void SetSerializer(HeroItemWidgetStream* value);
    void RefreshRoot();

protected:
    Ptr<HeroItemWidgetStream> itemSerializer;
    Ptr<Node> _descriptionList;
    /// The templates of the first line and of the others.
    Ptr<ItemDescriptionText> _descriptionSource, _extraDescriptionSource;
    /// The template of a line that explains a keyword; null for a list without them.
    Ptr<ItemDescriptionText> _keywordSource;
    Ptr<ItemColorDefinition> _textColorDefinition;

    /// Adds a line in the colour of its quality.
    void AddLine(const PropertyText& line, bool isMain);

private:
    void AddKeywordLines();
};

/// The hero in short: a grid of attributes, and below it what the run has added.
class VesselSummaryPanel : public Widget {
    ZORVAN_CLASS(VesselSummaryPanel, Widget)
public:
    void Construct() override;
    /// Redraws.
    void SetSerializer(HeroCultivationWidgetStream* value);
    void RefreshRoot();
    /// Opens the whole sheet.
    void OpenVesselWindow();

private:
    Ptr<Node> _descriptionList;
    /// The grid has as many columns as this template has ItemDescriptionTexts.
    Ptr<Node> _attributeRowClass;
    Ptr<ItemDescriptionText> _extraDescriptionSource;
    Ptr<ItemColorDefinition> _textColorDefinition;
    int attributeColumnCount = 0;
    Ptr<HeroCultivationWidgetStream> cultivationSerializer;

    void AddAttributeRows();
    void AddPlantLines();
};

/// Shows one thing of a run in full: a card, an item, or the hero. It is blank without a view model, and again each
/// time it is hidden.
class ItemDescriptionPanel : public Widget {
    ZORVAN_CLASS(ItemDescriptionPanel, Widget)
public:
    /// For a panel that may show the hero.
    void Construct() override;
    /// For one that shows items only.
    virtual void Init() { RefreshRoot(); }
    void OnDisable() override { ResetView(); }

    CommonSkillWidgetStream* GetSerializer() const { return serializerHandle; }
    /// Redraws.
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

/// Marks a panel of details in content, and does nothing itself.
class DetailPropertyDescriptionPanel : public Widget {
    ZORVAN_CLASS(DetailPropertyDescriptionPanel, Widget)
};

} // namespace Zorvan::Game
