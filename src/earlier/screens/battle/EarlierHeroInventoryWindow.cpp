/*
 * Fills tiles with what a hero carries, read from the hero's skill groups. The main skills of five
 * groups go to fixed tiles, while sub-skills and treasures go to two pages. Setting the hero
 * redraws only the fixed tiles, so the pages keep their old content until the bag or the whole
 * inventory is refreshed. The description panel is fed from the skill stored in a tile, so the
 * tiles must be filled before one is described.
 */
#include "earlier/screens/battle/EarlierHeroInventoryWindow.h"

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/Item.h"
#include "earlier/player/Role.h"
#include "earlier/screens/battle/EarlierItemDescriptionPanel.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/ui/Image.h"
#include "framework/basics/CollectionExtention.h"
#include "game/items/descriptions/WareQualityDefinition.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(EarlierSkillSlot, EarlierItemView, EarlierHeroInventoryPanel, EarlierHeroInventoryWindow);

namespace {

// A weapon's background follows its quality. For other wares the promotion number is cast straight
// to ItemQuality, so the two scales must match. An item without a ware counts as Normal.
ItemQuality GetBackgroundQuality(const Item& item) {
    const Ware* ware = item.GetWare();
    if (!ware) return ItemQuality::Normal;
    return Cast<WeaponWare>(ware) ? ware->GetQuality() : static_cast<ItemQuality>(ware->GetPromo());
}

// Joins the sub-skills in the order of the ids, which therefore also decides the order of the
// tiles on a page. A null hero or a missing group adds nothing.
std::vector<Ptr<Skill>> CollectSubSkills(const Hero* hero, std::initializer_list<SkillGroupId> ids) {
    std::vector<Ptr<Skill>> skills;
    for (SkillGroupId id : ids)
        if (const SkillGroup* group = hero ? hero->GetSkillGroup(id) : nullptr)
            skills.insert(skills.end(), group->subSkills.begin(), group->subSkills.end());
    return skills;
}

void ShowInSlot(SkillSlot* slot, Skill* skill) {
    if (auto* earlier = Cast<EarlierSkillSlot>(slot)) earlier->SetSkill(skill);
}

} // namespace

void EarlierSkillSlot::SetSkill(Skill* value) {
    _skill = value;
    Refresh();
}

void EarlierSkillSlot::Refresh() {
    const auto* item = Cast<Item>(_skill);
    const Hero* hero = Cast<HeroProxySkill>(_skill) ? _skill->GetHero() : nullptr;
    Sprite* icon = item ? item->GetIcon() : nullptr;
    // The hero's body isn't an item, so the icon is still null at this point and the portrait
    // fills it. Having no item also means that the tile gets no quality background below.
    if (hero && hero->role) icon = hero->role->roleInfo->largeHeadPicture;
    Widgets::ShowItemIcon(icon, false, _icon, nullptr, nullptr);
    if (!_qualityBackgroundDefinition) return;
    if (item)
        Widgets::ShowSprite(_iconBackground, _qualityBackgroundDefinition->GetSprite(GetBackgroundQuality(*item)));
    else
        Widgets::Hide(_iconBackground);
}

void EarlierItemView::SetSkills(std::vector<Ptr<Skill>> value) {
    skillList = std::move(value);
    Refresh();
}

void EarlierItemView::Refresh() {
    // Goes through the tiles, not the skills. With 5 tiles and 7 skills, only indexes 0 to 4 are
    // read. With fewer skills than tiles, Get is asked for indexes past the end of the list.
    for (int index = 0; SkillSlot * slot : slotList) ShowInSlot(slot, CollectionExtention::Get(skillList, index++));
}

void EarlierHeroInventoryPanel::SetHero(Hero* value) {
    _hero = value;
    RefreshHero();
}

void EarlierHeroInventoryPanel::RefreshInventory() {
    RefreshHero();
    RefreshBag();
    // Must follow RefreshHero, because DescribeSlot reads the skill that the tile holds at that
    // moment.
    if (_hero) DescribeSlot(*_roleSlot);
}

void EarlierHeroInventoryPanel::RefreshHero() {
    // Without a hero or an inventory, the fixed tiles keep what they showed before.
    if (!_hero || !_hero->inventory) return;
    ShowInSlot(_roleSlot, _hero->proxySkill);
    using enum SkillGroupId;
    for (const auto& [slot, id] : {std::pair{_weaponSlot, mainWeapon},
                                   {_mainSlot, mainSpell},
                                   {_subSlot, subSpell},
                                   {_dashSlot, dashSpell},
                                   {_magicSlot, magicSpell}}) {
        // If a group has no item, its main skill is the hero's body.
        const SkillGroup* group = _hero->GetSkillGroup(id);
        ShowInSlot(slot, group ? Cast<Item>(group->skill) : nullptr);
    }
}

// Needs no check for a hero: without one, both lists are empty.
void EarlierHeroInventoryPanel::RefreshBag() {
    if (auto* page = Cast<EarlierItemView>(_skillView)) page->SetSkills(GetSkillItems());
    if (auto* page = Cast<EarlierItemView>(_equipView)) page->SetSkills(GetEquipItems());
}

std::vector<Ptr<Skill>> EarlierHeroInventoryPanel::GetSkillItems() const {
    using enum SkillGroupId;
    return CollectSubSkills(_hero, {mainSpell, subSpell, magicSpell, passiveSpell});
}

std::vector<Ptr<Skill>> EarlierHeroInventoryPanel::GetEquipItems() const {
    using enum SkillGroupId;
    // The sub-skills of all groups come first, and the treasures themselves are appended after
    // them. On a page with too few tiles, the treasures are thus the first to be cut off.
    std::vector<Ptr<Skill>> items =
        CollectSubSkills(_hero, {mainWeapon, subWeapon, amulet, elixir, rune, treasure0, treasure1, treasure2});
    // Treasures are the main skills of their groups, but have no slot among the main skills above.
    for (SkillGroupId id : {treasure0, treasure1, treasure2})
        if (const SkillGroup* group = _hero ? _hero->GetSkillGroup(id) : nullptr; group && Cast<Item>(group->skill))
            items.push_back(group->skill);
    return items;
}

void EarlierHeroInventoryPanel::DescribeSlot(SkillSlot& slot) {
    auto* panel = Cast<EarlierItemDescriptionPanel>(itemDescriptionPanel);
    if (const auto* earlier = slot.As<EarlierSkillSlot>(); earlier && panel) panel->SetSkill(earlier->GetSkill());
}

void EarlierHeroInventoryWindow::SetHero(Hero* value) {
    if (auto* panel = Cast<EarlierHeroInventoryPanel>(_inventoryPanel)) panel->SetHero(value);
}

} // namespace Zorvan::Game::Earlier
