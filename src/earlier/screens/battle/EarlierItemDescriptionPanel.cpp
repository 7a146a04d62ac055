/*
 * Describes one item, hero or reward at a time. The panel draws the header, the promotion and the
 * category tags, and hands the subject to its list view, which draws the lines of text. Each
 * setter of the panel keeps either a skill or a reward and clears the other, then a refresh
 * empties the panel and picks the branch that fits. The tag dictionary must be filled before a
 * refresh, or no tags are found.
 */
#include "earlier/screens/battle/EarlierItemDescriptionPanel.h"

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/drops/FinalSource.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/DescriptionStream.h"
#include "earlier/items/Legendry.h"
#include "earlier/items/ProxyItem.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/player/Role.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/battle/ItemLines.h"
#include "earlier/screens/menus/SkillInstructionWindow.h"
#include "earlier/screens/wares/EquipInstructionWindow.h"
#include "earlier/wares/EquipWare.h"
#include "earlier/wares/PromoSkillGroup.h"
#include "earlier/wares/SkillWare.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EarlierItemDescriptionListView, _levelUpIcon);
ZORVAN_FIELDS(EarlierItemDescriptionPanel, _categoryTagTextList, _promoColorDefinition, _promoNameDefinition);

void EarlierItemDescriptionListView::SetSkill(Skill* value) { Show(Cast<Item>(value), nullptr, nullptr); }

void EarlierItemDescriptionListView::SetPromoSkill(Hero* hero, PromoSkillGroup* promoSkillGroup) {
    // Must be set before Show, which redraws at once and lists the hero's lines only if the hero
    // is known. The other setters can leave an old hero here, because they pass a null group.
    _hero = hero;
    Show(nullptr, promoSkillGroup, nullptr);
}

void EarlierItemDescriptionListView::SetFinalSource(FinalSource* value) { Show(nullptr, nullptr, value); }

// Replaces all three subjects together, so that one from an earlier call can't show through. An
// item without a source matches no branch in Refresh and gives an empty list.
void EarlierItemDescriptionListView::Show(Item* item, PromoSkillGroup* group, FinalSource* source) {
    _item = item;
    _promoSkillGroup = group;
    _finalSource = source;
    Refresh();
}

void EarlierItemDescriptionListView::Refresh() {
    Widgets::DestroyChildren(_descriptionList);
    if (_item && _item->GetSource())
        AddItemLines();
    else if (_promoSkillGroup && _hero)
        AddHeroLines();
    else if (_finalSource)
        AddLine({_finalSource->GetDescriptionText()}, true);
}

void EarlierItemDescriptionListView::AddItemLines() {
    bool isMain = true;
    // The exchange passes on the current flag and clears it, so only the first line of each level
    // is a main line. Two lines, the separator and two more lines give true, false, true, false.
    ForEachItemLine(
        *_item, [&](const PropertyText& line) { AddLine(line, std::exchange(isMain, false)); },
        [&] {
            if (_levelUpIcon) Widgets::AddEntry(_levelUpIcon, _descriptionList);
            // Restarts the main line for the next level, even if there is no icon to mark the
            // separation.
            isMain = true;
        });
}

void EarlierItemDescriptionListView::AddHeroLines() {
    const int promo = _hero->role ? _hero->role->promo : 0;
    const std::vector<LegendrySource*> legendries = _promoSkillGroup->GetLevelLegendries(promo);
    DescriptionStream gift;
    // Only the last legendry of the list counts, and only its first property is shown. If there is
    // none, the main line is still added, with an empty text.
    if (!legendries.empty()) legendries.back()->FillPromoDescription(gift, promo);
    AddLine({gift.properties.empty() ? "" : gift.properties.front().text}, true);

    DescriptionStream affixes;
    // The elixir group's main skill may be something other than an item. Then the stream stays
    // empty and no effects are listed.
    if (auto* elixirs = Cast<Item>(_hero->inventory->elixir->skill)) elixirs->FillAffixDescription(affixes);
    for (const PropertyText& line : affixes) AddLine(line, false);
}

void EarlierItemDescriptionPanel::Init() {
    InitDict();
    Refresh();
    if (_instructionButton)
        _instructionButton->onClick.AddListener(this, &EarlierItemDescriptionPanel::ShowInstruction);
}

void EarlierItemDescriptionPanel::InitDict() {
    if (!_categoryTagTextList) return;
    // If a key occurs twice, the later entry replaces the earlier one.
    for (const ColorKeyCultureText& entry : _categoryTagTextList->texts) propertyDict[entry.key] = entry;
}

void EarlierItemDescriptionPanel::SetSkill(Skill* value) {
    // Unwraps a reward that is dressed as an item, so that _skill never holds the wrapper.
    // Otherwise Refresh would take the item branch and describe the wrapper.
    if (const auto* filler = Cast<ItemFinalSourceWarpper>(value)) return SetFinalSource(filler->final);
    _skill = value;
    _finalSource = nullptr;
    Refresh();
}

void EarlierItemDescriptionPanel::SetFinalSource(FinalSource* value) {
    _skill = nullptr;
    _finalSource = value;
    Refresh();
}

// Clears first and draws afterwards, so a subject that fits no branch, such as null, leaves the
// panel empty. The tags are handled before the check of the list view and don't depend on it.
void EarlierItemDescriptionPanel::Refresh() {
    // There is no view model, so RefreshRoot only clears the panel.
    RefreshRoot();
    RefreshCategoryTags();
    auto* lines = Cast<EarlierItemDescriptionListView>(_descriptionView);
    if (!lines) return;
    if (auto* item = Cast<Item>(_skill)) {
        ShowItem(*item, *lines);
    } else if (Hero* hero = Cast<HeroProxySkill>(_skill) ? _skill->GetHero() : nullptr; hero && hero->role) {
        ShowHero(*hero, *lines);
    } else if (_finalSource) {
        ShowHeader(_finalSource->GetIcon(), false, _finalSource->GetTitle().GetText());
        lines->SetFinalSource(_finalSource);
    }
}

void EarlierItemDescriptionPanel::ShowItem(Item& item, EarlierItemDescriptionListView& lines) {
    ShowHeader(item.GetIcon(), item.weapon || item.IsWeaponAttachItem(), GetShownTitle(item));
    // A promotable item without a ware is shown with promotion 0.
    if (item.IsPromotableItem()) ShowPromo(item.GetWare() ? item.GetWare()->GetPromo() : 0);
    lines.SetSkill(&item);
    // Only items get the button, because ShowInstruction does nothing for any other skill.
    Widgets::SetShown(_instructionButton, true);
}

void EarlierItemDescriptionPanel::ShowHero(Hero& hero, EarlierItemDescriptionListView& lines) {
    PromoSkillGroup* group = hero.role->GetPromoSkillGroup();
    // Without a group there is neither a name nor an icon to show, so the panel stays cleared.
    if (!group) return;
    ShowHeader(group->skillIcon, false, group->skillName.GetText());
    ShowPromo(hero.role->promo);
    lines.SetPromoSkill(&hero, group);
}

void EarlierItemDescriptionPanel::ShowHeader(Sprite* icon, bool isLarge, const std::string& title) {
    Widgets::ShowItemIcon(icon, isLarge, _icon, _weaponIcon, _iconBorder);
    Widgets::ShowText(_title, title);
    Widgets::SetShown(_descriptionView, true);
}

void EarlierItemDescriptionPanel::ShowPromo(int promo) {
    if (!_promoName || !_promoNameDefinition) return;
    Widgets::ShowText(_promoName, _promoNameDefinition->GetByPromo(promo).name.GetText());
    // The definition supplies only the hue. Its alpha is overridden so that the name is fully
    // opaque.
    if (_promoColorDefinition) _promoName->color = _promoColorDefinition->GetByPromo(promo).WithAlpha(1);
}

void EarlierItemDescriptionPanel::RefreshCategoryTags() {
    Widgets::DestroyChildren(_categoryTagLayout);
    // Only items have tags here. For a hero or a reward, the old tags are removed and none are
    // added.
    const ItemSource* source = Cast<Item>(_skill) ? _skill->GetSource() : nullptr;
    if (!source) return;
    for (const std::string& tag : source->categoryTags) {
        const auto entry = propertyDict.find(tag);
        // A tag without an entry in the dictionary has no text to show, so it is skipped.
        if (entry == propertyDict.end()) continue;
        AnyLabel& label = Widgets::AddEntry(_categoryTextSource, _categoryTagLayout);
        label.SetText(entry->second.value.GetText());
        label.color = entry->second.GetTextColor();
    }
}

void EarlierItemDescriptionPanel::ShowInstruction() {
    auto* item = Cast<Item>(_skill);
    const BattleCanvas* canvas = BattleCanvas::GetMain();
    if (!item || !canvas) return;
    Widgets::PlayClick();
    Ware* ware = item->GetWare();
    // The windows for skills and equipment receive the ware instead of the item, so the item's
    // keywords are copied to the ware first. This changes the ware itself, and its previous
    // keywords are lost.
    if (ware) ware->currentDescriptionStream.keywords = item->GetDesciptionStream().keywords;
    // The kind of ware decides the window. An item with no ware, or with one of another kind, is
    // passed to the skill window itself.
    if (Cast<SkillWare>(ware))
        canvas->skillInstructionWindow->ShowInstruction(ware);
    else if (Cast<EquipWare>(ware))
        canvas->equipInstructionWindow->ShowInstruction(ware);
    else
        canvas->skillInstructionWindow->ShowInstruction(item);
}

} // namespace Zorvan::Game::Earlier
