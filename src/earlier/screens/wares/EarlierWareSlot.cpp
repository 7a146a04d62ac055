/*
 * Draws one object on a tile: an icon, and below it either a number or a line of text. Each setter
 * clears the old object, stores the new one and calls Refresh, which passes the work to the method
 * for that object. Equipment and skills show text, while other wares and kinds of ware show a
 * number. Since tiles are reused, each redraw must also undo what the previous object left behind.
 */
#include "earlier/screens/wares/EarlierWareSlot.h"

#include "earlier/items/ItemInfo.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/wares/EquipWare.h"
#include "earlier/wares/PromoSkillGroup.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/SuiteWare.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"
#include "engine/render/Font.h"
#include "engine/ui/Image.h"
#include "framework/widgets/CultureTextWidget.h"
#include "game/items/descriptions/WareLevelDefinition.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/WareLook.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EarlierWareSlot, _infoTextInvalidFont, _infoTextInvalidColor);

// The counts are left alone, since they matter only with a source and SetSourceRequire sets both.
// A setter that is given null thus leaves the tile empty.
void EarlierWareSlot::Unbind() {
    ware = nullptr;
    source = nullptr;
    role = nullptr;
    promoSkillGroup = nullptr;
}

void EarlierWareSlot::SetWare(Ware* value) {
    Unbind();
    ware = value;
    Refresh();
}

void EarlierWareSlot::SetSourceRequire(WareSource* value, int count, int require) {
    Unbind();
    source = value;
    sourceCount = count;
    requireCount = require;
    Refresh();
}

void EarlierWareSlot::SetRole(Role* value) {
    Unbind();
    role = value;
    Refresh();
}

void EarlierWareSlot::SetPromoSkillGroup(PromoSkillGroup* value) {
    Unbind();
    promoSkillGroup = value;
    Refresh();
}

void EarlierWareSlot::Refresh() {
    // Hidden up front because only RefreshWare may show the lock again; otherwise the lock of an
    // earlier piece would stay on the tile.
    Widgets::Hide(_newIcon, _lockIcon);
    // A ware without a source isn't drawn as a ware. As the setters clear the other fields, it
    // ends up in RefreshEmpty.
    if (ware && ware->source) {
        RefreshWare();
    } else if (source) {
        RefreshSource();
    } else if (role) {
        RefreshRole();
    } else if (promoSkillGroup) {
        // The owner's promotion number is used directly as the quality of the icon: promotion 3
        // gives the quality with the value 3. Without an owner it is 0.
        const Role* owner = promoSkillGroup->GetRole();
        ShowIcon(promoSkillGroup->skillIcon, static_cast<ItemQuality>(owner ? owner->promo : 0));
    } else {
        RefreshEmpty();
    }
}

void EarlierWareSlot::RefreshWare() {
    const bool isSkill = Cast<SkillWare>(ware), isEquip = Cast<EquipWare>(ware);
    // For a skill, the icon takes its quality from the promotion, but the line of text below still
    // uses the ware's own quality.
    ShowIcon(ware->GetIcon(), isSkill ? static_cast<ItemQuality>(ware->GetPromo()) : ware->GetQuality());
    if (!IsDisplayInfo()) return;

    ChooseLine(!isSkill && !isEquip);
    if (!isSkill && !isEquip) {
        // Restores the usual look in case the tile showed a shortfall before. A stack of 0 is then
        // shown as 1, and a stack of 5 as 5.
        MarkShortfall(false);
        _digitalText->SetText(std::to_string(std::max(ware->GetStack(), 1)));
        return;
    }
    if (isEquip && HasLevelFormat())
        WareLook::ShowLevel(*_infoText, *_wareLevelNameDefinition, ware->GetLevel(), ware->GetSubLevel());
    else
        _infoText->SetText(ware->GetTitle().GetText());
    ColorLine(ware->GetQuality());
    if (const auto* piece = Cast<SuiteWare>(ware)) {
        if (piece->owner) ShowOwner(piece->owner->roleInfo->smallHeadPicture);
        Widgets::SetShown(_lockIcon, piece->locked);
    }
}

void EarlierWareSlot::RefreshSource() {
    source->Init();
    ShowIcon(source->info ? source->info->icon : nullptr, source->baseQuality);
    if (!IsDisplayInfo()) return;

    ChooseLine(true);
    // With 3 wares of 5 needed, the number is marked and both values are shown; with 7 of 5 it
    // isn't marked. If requireCount is 0, a count of 0 or more is never short, and only the count
    // appears.
    MarkShortfall(sourceCount < requireCount);
    if (requireCount != 0)
        _digitalText->Fill(sourceCount, requireCount);
    else
        _digitalText->SetText(std::to_string(sourceCount));
}

void EarlierWareSlot::RefreshRole() {
    ShowIcon(role->roleInfo->fullHeadPicture, role->quality);
    ChooseLine(false);
    // A role without cultivation falls back to its title, even if the tile has a level format.
    const bool showsLevel = HasLevelFormat() && role->cultivation;
    _infoText->SetText(showsLevel ? role->cultivation->GetLevelName() : role->GetTitle().GetText());
    ColorLine(role->quality);
}

void EarlierWareSlot::MarkShortfall(bool isShort) {
    // The usual look must be saved before the first change, or the warning look would be taken for
    // the usual one. The color serves as the flag for both values, because a saved font could
    // itself be null.
    if (!originInfoTextColor) {
        originInfoTextColor = _digitalText->GetColor();
        originInfoTextFont = _digitalText->GetFont();
    }
    if (_infoTextInvalidFont)
        _digitalText->SetFont(isShort ? _infoTextInvalidFont : originInfoTextFont);
    else
        _digitalText->SetColor(isShort ? _infoTextInvalidColor : *originInfoTextColor);
}

} // namespace Zorvan::Game::Earlier
