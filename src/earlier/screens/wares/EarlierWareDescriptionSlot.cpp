/*
 * Describes a ware, a kind of ware or a promotion skill group with a tile, a title, a level text
 * and a class icon. Bind replaces all three subjects at once and calls Refresh. Refresh first
 * resets the shared parts, then lets one of three branches fill in what applies to its subject.
 * The branches therefore rely on the reset and leave untouched whatever they have no value for.
 */
#include "earlier/screens/wares/EarlierWareDescriptionSlot.h"

#include <algorithm>

#include "earlier/items/ItemInfo.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "earlier/wares/EquipWare.h"
#include "earlier/wares/PromoSkillGroup.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/SuiteWare.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareClassName.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "framework/widgets/CultureTextWidget.h"
#include "game/items/descriptions/PropertyText.h"
#include "game/items/descriptions/WareLevelDefinition.h"
#include "game/items/descriptions/WareQualityDefinition.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/WareLook.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EarlierWareDescriptionSlot, _roleSkillSlot, _stackInfo, _classNameDefinition, _categoryTagTextList,
              _promoNameDefinition);

// Returns the last entry with the key, because the search runs backwards: among the keys a, b, a,
// a search for a finds the third entry. Returns null if there is no list or no match.
const ColorKeyCultureText* FindTag(const ColorPropertyTextList* list, std::string_view key) {
    if (!list) return nullptr;
    const auto found = std::ranges::find(list->texts.rbegin(), list->texts.rend(), key, &ColorKeyCultureText::key);
    return found == list->texts.rend() ? nullptr : &*found;
}

void EarlierWareDescriptionSlot::Bind(Ware* ware, WareSource* source, PromoSkillGroup* group) {
    _ware = ware;
    _source = source;
    _promoSkillGroup = group;
    Refresh();
}

void EarlierWareDescriptionSlot::SetSource(WareSource* value, int count) {
    // The count is stored before Bind, since Bind redraws at once and RefreshSource reads it.
    _sourceCount = count;
    Bind(nullptr, value, nullptr);
}

void EarlierWareDescriptionSlot::Refresh() {
    const auto* piece = Cast<SuiteWare>(_ware);
    Widgets::Hide(_classIcon);
    Widgets::SetShown(_levelIconLayout, true);
    // Only a SuiteWare can show a lock; for other subjects the piece is null and both arguments
    // are false.
    ShowLock(piece, piece && piece->locked);
    _levelDescription->Clear();
    SetMainProperty({});
    // A ware takes precedence over a kind, and a kind over a group. A ware without a source is
    // passed over, because RefreshWare dereferences the source.
    if (_ware && _ware->source) {
        RefreshWare();
    } else if (_source) {
        RefreshSource();
    } else if (_promoSkillGroup) {
        RefreshGroup();
    } else {
        ChooseTile(false).SetWare(nullptr);
        _title->SetText({});
    }
}

EarlierWareSlot& EarlierWareDescriptionSlot::ChooseTile(bool isRoleSkill) {
    // If the layout has no role skill tile, the ordinary tile stands in for it. Exactly one of the
    // two is asked to show.
    isRoleSkill = isRoleSkill && _roleSkillSlot;
    Widgets::SetShown(_roleSkillSlot, isRoleSkill);
    Widgets::SetShown(_wareSlot, !isRoleSkill);
    return isRoleSkill ? *_roleSkillSlot : *Ptr(Cast<EarlierWareSlot>(_wareSlot));
}

void EarlierWareDescriptionSlot::RefreshWare() {
    const auto* skill = Cast<SkillWare>(_ware);
    ShowTitle(_ware->GetTitle().GetText(), *_ware);
    ChooseTile(skill && skill->IsRoleSkill()).SetWare(_ware);
    if (Cast<EquipWare>(_ware)) {
        WareLook::ShowLevel(*_levelDescription, *_levelNameDefinition, _ware->GetLevel(), _ware->GetSubLevel());
        if (const auto* weapon = Cast<WeaponWare>(_ware)) SetClassName(weapon->GetClassTree());
    } else if (skill) {
        const ItemSource* kind = skill->source->itemSource;
        // Without an item source or a matching tag, the level text stays empty, as Refresh cleared
        // it.
        if (const auto* tag = kind ? FindTag(_categoryTagTextList, kind->GetMainCategory()) : nullptr)
            _levelDescription->SetText(tag->value.GetText());
        SetClassName(skill->skillTree);
    } else {
        // A stack below 1 is shown as 1.
        ShowStack(*_ware->source, std::max(_ware->GetStack(), 1));
    }
}

void EarlierWareDescriptionSlot::RefreshSource() {
    // The kind is initialized before its info and title are read.
    _source->Init();
    ShowTitle(_source->info ? _source->info->title.GetText() : "", *_source);
    const PlayerController* player = PlayerController::GetMain();
    // If the player owns this skill, the owned ware is shown with its promotion level. The early
    // return keeps the stack count and quality from replacing that text.
    if (SkillWare* skill = player ? player->skillInventory->GetWare(_source) : nullptr) {
        ChooseTile(skill->IsRoleSkill()).SetWare(skill);
        ShowPromo(skill->GetPromo());
        SetClassName(skill->skillTree);
        return;
    }
    ChooseTile(false).SetSource(_source, _sourceCount);
    ShowStack(*_source, _sourceCount);
    // Other kinds keep the class icon that Refresh has hidden.
    if (Cast<EquipWare>(_source->ware)) SetClassName(_source->classTree);
}

void EarlierWareDescriptionSlot::RefreshGroup() {
    ChooseTile(true).SetPromoSkillGroup(_promoSkillGroup);
    _title->SetText(_promoSkillGroup->skillName.GetText());
    const Role* role = _promoSkillGroup->GetRole();
    const PlayerController* player = PlayerController::GetMain();
    // The group's role serves only to look up the player's own role with the same source. If the
    // player lacks it, the promotion level is shown as 0.
    const Role* held = role && player ? player->GetRole(role->GetSource()) : nullptr;
    ShowPromo(held ? held->promo : 0);
    if (role) SetClassName(role->classSkillTree);
}

void EarlierWareDescriptionSlot::ShowTitle(const std::string& title, const Component& fallback) {
    // An empty title is replaced by the node's name, so that the slot still has a heading.
    _title->SetText(title.empty() ? std::string(fallback.GetNode().name) : title);
}

void EarlierWareDescriptionSlot::ShowStack(const WareSource& source, int count) {
    SetMainProperty(_stackInfo.Fill(count));
    _levelDescription->SetText(_wareQualityNameDefinition->GetName(source.baseQuality).GetText());
}

void EarlierWareDescriptionSlot::ShowPromo(int promo) {
    // Falls back to the general level names if the slot has no names of its own for promotions.
    const WareLevelNameDefinition& names = _promoNameDefinition ? *_promoNameDefinition : *_levelNameDefinition;
    _levelDescription->SetText(names.GetByPromo(promo).name.GetText());
}

void EarlierWareDescriptionSlot::SetClassName(const ClassSkillTree* skillTree) {
    if (!_classNameDefinition) return;
    // A null tree means the skill or item belongs to no single class, and the common icon is used.
    // A class without an icon hides the image.
    Sprite* icon = skillTree ? _classNameDefinition->GetClass(skillTree).icon : _classNameDefinition->common.icon;
    Widgets::ShowSprite(_classIcon, icon);
    Widgets::SetShown(_classIcon, icon != nullptr);
}

void EarlierWareDescriptionSlot::ChangeLock() {
    auto* piece = Cast<SuiteWare>(_ware);
    if (!piece) return;
    Widgets::PlayClick();
    // The flag changes before the inventory is saved, and listeners are told last. Wares that are
    // not a SuiteWare have already been turned away.
    piece->locked = !piece->locked;
    Ptr(PlayerController::GetMain())->SaveInventory();
    ReportLock();
}

} // namespace Zorvan::Game::Earlier
