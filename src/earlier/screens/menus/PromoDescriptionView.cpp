/*
 * Builds the list of promotions for either a PromoSkillGroup or a WareSource; each setter clears
 * the other source, so at most one is set. PromoDescriptionView::Refresh asks GetPromoStanding how
 * far the player's own copy is promoted, how many ranks exist and which quality colours the title.
 * It then adds one PromoSkillGroupView per rank. Such a block takes its names and colours from the
 * view that owns it, so Init has to come before Show.
 */
#include "earlier/screens/menus/PromoDescriptionView.h"

#include "earlier/items/DescriptionStream.h"
#include "earlier/items/ItemInfo.h"
#include "earlier/items/Legendry.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/wares/PromoSkillGroup.h"
#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(PromoSkillGroupView) { ZORVAN_REQUIRED(levelText, _legendryListView, _descriptionSource); }

ZORVAN_DESCRIBE(PromoDescriptionView) {
    ZORVAN_REQUIRED(promoLevelNameDefinition, qualityTextColorDefinition, _promoSkillNameText, _promoLevelText,
                    _levelListView, _skillGroupViewSource);
}

namespace {

/// How far the player has promoted a weapon, a skill or a role.
struct PromoStanding {
    // The defaults stand for a missing source. A rankCount of 0 makes the view list no promotions.
    int promo = 0, rankCount = 0;
    ItemQuality quality = ItemQuality::Normal;
};

PromoStanding GetPromoStanding(const WareSource* source) {
    if (!source) return {};
    const bool isWeapon = Cast<WeaponWare>(source->ware);
    // Other kinds of ware have no ranks, but they keep their quality, so that the title still gets
    // its colour.
    if (!isWeapon && !Cast<SkillWare>(source->ware)) return {0, 0, source->baseQuality};

    // The source describes only the kind of ware. The promotion belongs to the player's own ware,
    // which is looked up by that source. Without a player or such a ware, promo is 0 and every
    // rank counts as not reached.
    const Ware* owned = nullptr;
    if (const PlayerController* player = PlayerController::GetMain(); player && isWeapon)
        owned = player->playerInventory->GetWeapon(source);
    else if (player)
        owned = player->skillInventory->GetWare(source);
    return {owned ? owned->GetPromo() : 0, SkillWare::promoMax, source->baseQuality};
}

PromoStanding GetPromoStanding(const PromoSkillGroup& group) {
    const Role* role = group.GetRole();
    // A group without a role is judged by the ware source of its generator. If that is missing
    // too, the other overload returns the defaults.
    if (!role) return GetPromoStanding(group.roleAffixGenerator ? group.roleAffixGenerator->source.Get() : nullptr);
    const PlayerController* player = PlayerController::GetMain();
    // The group's role gives the quality, and the player's own role with the same source gives the
    // promotion.
    const Role* owned = player ? player->GetRole(role->GetSource()) : nullptr;
    return {owned ? owned->promo : 0, Role::promoMax, role->quality};
}

} // namespace

void PromoSkillGroupView::Show(PromoSkillGroup* group, WareSource* wareSource, int level, bool active) {
    _group = group;
    _wareSource = wareSource;
    promoLevel = level;
    promoActive = active;
    Refresh();
}

// Serves both LegendrySource and WareSource, because it needs only FillPromoDescription from them.
template<class Source> void PromoSkillGroupView::AddRow(Source& source) {
    DescriptionStream stream;
    source.FillPromoDescription(stream, promoLevel);
    PromoDescriptionText& row = Widgets::AddEntry(_descriptionSource, _legendryListView);
    // Only the first property is shown. A source that writes none still gets a row, with an empty
    // text.
    row.SetText(stream.properties.empty() ? "" : stream.properties.front().text);

    const WareQualityColorDefinition& colors = *promoDescriptionView->qualityTextColorDefinition;
    const Color color = promoActive ? colors.suite : colors.invalid;
    row.SetColor(color);
    levelText->color = color;
}

void PromoSkillGroupView::Refresh() {
    // Without an owner there are no definitions to read names and colours from.
    if (!promoDescriptionView) return;
    levelText->SetText(promoDescriptionView->promoLevelNameDefinition->GetByPromo(promoLevel).name.GetText());
    // AddRow only appends, so rows from an earlier call have to go first.
    Widgets::DestroyChildren(_legendryListView);
    if (_group) {
        for (LegendrySource* legendry : _group->GetLevelLegendries(promoLevel)) AddRow(*legendry);
    } else if (_wareSource) {
        AddRow(*_wareSource);
    }
}

void PromoDescriptionView::SetGroup(PromoSkillGroup* value) {
    _group = value;
    _wareSource = nullptr;
    Refresh();
}

void PromoDescriptionView::SetWareSource(WareSource* value) {
    _group = nullptr;
    _wareSource = value;
    Refresh();
}

void PromoDescriptionView::Refresh() {
    const PromoStanding standing = _group ? GetPromoStanding(*_group) : GetPromoStanding(_wareSource);
    if (_group)
        _promoSkillNameText->SetText(_group->skillName.GetText());
    else
        _promoSkillNameText->SetText(_wareSource && _wareSource->info ? _wareSource->info->title.GetText() : "");
    _promoSkillNameText->color = qualityTextColorDefinition->GetColor(standing.quality);
    _promoLevelText->SetText(promoLevelNameDefinition->GetByPromo(standing.promo).shortName.GetText());

    Widgets::DestroyChildren(_levelListView);
    // Ranks count from 1: with a rankCount of 4 and a promo of 2, blocks 1 and 2 are active, and 3
    // and 4 are dimmed. If neither source is set, rankCount is 0, so the loop never dereferences a
    // null _wareSource.
    for (int rank = 1; rank <= standing.rankCount; ++rank) {
        PromoSkillGroupView& block = Widgets::AddEntry(_skillGroupViewSource, _levelListView);
        block.Init(*this);
        if (_group)
            block.Show(*_group, rank, standing.promo >= rank);
        else
            block.Show(*_wareSource, rank, standing.promo >= rank);
    }
}

} // namespace Zorvan::Game::Earlier
