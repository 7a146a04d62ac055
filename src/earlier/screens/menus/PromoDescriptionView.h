#pragma once

#include "earlier/Forward.h"
#include "game/items/descriptions/WareLevelDefinition.h"
#include "game/items/descriptions/WareQualityDefinition.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/DescriptionText.h"

namespace Zorvan::Game::Earlier {

class PromoDescriptionView;
class PromoSkillGroup;

/// Describes what one promotion of a weapon, a skill or a role unlocks. The text is dimmed until the player has got
/// that promotion.
class PromoSkillGroupView : public Widget {
    ZORVAN_CLASS(PromoSkillGroupView, Widget)
public:
    Ptr<AnyLabel> levelText;

    void Init(PromoDescriptionView& owner) { promoDescriptionView = &owner; }
    void Show(PromoSkillGroup& group, int level, bool active) { Show(&group, nullptr, level, active); }
    void Show(WareSource& wareSource, int level, bool active) { Show(nullptr, &wareSource, level, active); }
    void Refresh() override;

private:
    Ptr<Node> _legendryListView;
    Ptr<PromoDescriptionText> _descriptionSource;

    Ptr<PromoSkillGroup> _group;
    Ptr<WareSource> _wareSource;
    int promoLevel = 0;
    bool promoActive = false;
    Ptr<PromoDescriptionView> promoDescriptionView;

    void Show(PromoSkillGroup* group, WareSource* wareSource, int level, bool active);
    template<class Source> void AddRow(Source& source);
};

/// Lists what each promotion of a weapon, a skill or a role unlocks.
class PromoDescriptionView : public Widget {
    ZORVAN_CLASS(PromoDescriptionView, Widget)
public:
    Ptr<WareLevelNameDefinition> promoLevelNameDefinition;
    Ptr<WareQualityColorDefinition> qualityTextColorDefinition;

    // The view shows either the promotions of a group or those of a ware. Both setters redraw the view.

    void SetGroup(PromoSkillGroup* value);
    void SetWareSource(WareSource* value);

    void Refresh() override;

private:
    Ptr<AnyLabel> _promoSkillNameText, _promoLevelText;
    Ptr<Node> _levelListView;
    Ptr<PromoSkillGroupView> _skillGroupViewSource;
    Ptr<PromoSkillGroup> _group;
    Ptr<WareSource> _wareSource;
};

} // namespace Zorvan::Game::Earlier
