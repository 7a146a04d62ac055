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
    // The list describes one object at a time. Each setter replaces the object and redraws the list.

    /// Describes an item. If the skill isn't an item, the list is empty.
    void SetSkill(Skill* value);
    /// Describes what promotions of the hero's role have unlocked, and the effects of the elixirs that the hero
    /// carries.
    void SetPromoSkill(Hero* hero, PromoSkillGroup* promoSkillGroup);
    void SetFinalSource(FinalSource* value);

    void Refresh() override;

private:
    /// The template for the mark that separates an item's current level from its next level in the description. May be
    /// null.
    Ptr<Node> _levelUpIcon;
    Ptr<Item> _item;
    Ptr<PromoSkillGroup> _promoSkillGroup;
    Ptr<FinalSource> _finalSource;
    Ptr<Hero> _hero;

    void Show(Item* item, PromoSkillGroup* group, FinalSource* source);
    void AddItemLines();
    void AddHeroLines();
};

/// Shows all details of an item, of the hero, or of a reward.
class EarlierItemDescriptionPanel : public ItemDescriptionPanel {
    ZORVAN_CLASS(EarlierItemDescriptionPanel, ItemDescriptionPanel)
public:
    void Construct() override { Init(); }
    void Init() override;
    void InitDict();

    // The panel shows either a skill or a reward. Both setters redraw it.

    /// Shows the details of a skill. If the skill is an item that represents a reward, shows the reward.
    void SetSkill(Skill* value);
    void SetFinalSource(FinalSource* value);

    void Refresh() override;
    void RefreshCategoryTags();
    void ResetView() override { SetSkill(nullptr); }
    /// Opens a window that explains to the player the kind of item that this panel describes.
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
