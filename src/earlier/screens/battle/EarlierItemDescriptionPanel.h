#pragma once

#include <map>
#include <string>

#include "earlier/Forward.h"
#include "game/items/descriptions/PropertyText.h"
#include "game/items/descriptions/WareLevelDefinition.h"
#include "game/screens/battle/ItemDescriptionListView.h"
#include "game/screens/battle/ItemDescriptionPanel.h"

namespace Zorvan::Game::Earlier {

class FinalSource;
class PromoSkillGroup;

/// Lists the lines that describe an item, a hero or a reward.
class EarlierItemDescriptionListView : public ItemDescriptionListView {
    ZORVAN_CLASS(EarlierItemDescriptionListView, ItemDescriptionListView)
public:
    // Each setter drops what the others have set, and redraws.

    /// A skill that is no item leaves the list empty.
    void SetSkill(Skill* value);
    void SetPromoSkill(Hero* hero, PromoSkillGroup* promoSkillGroup);
    void SetFinalSource(FinalSource* value);

    void Refresh() override;

private:
    Ptr<Node> _levelUpIcon; ///< The template that stands between the lines of two levels. May be null.
    Ptr<Item> _item;
    Ptr<PromoSkillGroup> _promoSkillGroup;
    Ptr<FinalSource> _finalSource;
    Ptr<Hero> _hero;

    void Show(Item* item, PromoSkillGroup* group, FinalSource* source);
    void AddItemLines();
    void AddHeroLines();
    void AddFinalLines();
};

/// Shows one thing of a run in full: an item, the hero, or a reward.
class EarlierItemDescriptionPanel : public ItemDescriptionPanel {
    ZORVAN_CLASS(EarlierItemDescriptionPanel, ItemDescriptionPanel)
public:
    void Construct() override { Init(); }
    void Init() override;
    void InitDict();

    // A skill and a reward replace each other. Both setters also redraw.

    /// An item that only stands for a reward is shown as that reward.
    void SetSkill(Skill* value);
    void SetFinalSource(FinalSource* value);

    void Refresh() override;
    void RefreshCategoryTags();
    void ResetView() override { SetSkill(nullptr); }
    /// Opens the window that explains the item.
    void ShowInstruction();

private:
    Ptr<ColorPropertyTextList> _categoryTagTextList;
    Ptr<WareLevelColorDefinition> _promoColorDefinition;
    Ptr<WareLevelNameDefinition> _promoNameDefinition;

    Ptr<Skill> _skill;
    Ptr<FinalSource> _finalSource;
    std::map<std::string, ColorKeyCultureText> propertyDict;

    void ShowItem(Item& item, EarlierItemDescriptionListView& lines);
    void ShowHero(Hero& hero, EarlierItemDescriptionListView& lines);
    void ShowHeader(Sprite* icon, bool isLarge, const std::string& title);
    void ShowPromo(int promo);
};

} // namespace Zorvan::Game::Earlier
