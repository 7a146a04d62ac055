/*
 * Fills a floating panel with the details of whatever a tile holds, or of a ware passed in
 * directly. Show picks the method for the object. That method calls Begin to reset the panel,
 * fills the top part, switches on the optional parts that apply and fills the body. `ware` is set
 * only while a ware is shown; Refresh and ShowInstruction depend on it.
 */
#include "earlier/screens/wares/EarlierWarePropertyView.h"

#include "earlier/player/Role.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/screens/menus/PromoDescriptionView.h"
#include "earlier/screens/menus/SkillInstructionWindow.h"
#include "earlier/screens/wares/EarlierWareDescriptionSlot.h"
#include "earlier/screens/wares/EarlierWareDescriptionView.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "earlier/screens/wares/EquipInstructionWindow.h"
#include "earlier/screens/wares/EquipWareUpgradeWindow.h"
#include "earlier/wares/ElixirWare.h"
#include "earlier/wares/EquipWare.h"
#include "earlier/wares/PromoSkillGroup.h"
#include "earlier/wares/RoleAffixGenerator.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/SuiteWare.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/widgets/CultureTextWidget.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(EarlierWarePropertyView, _promoDescriptionView);

void EarlierWarePropertyView::Init() {
    // The guard matters because Init can run more than once, and adding the listeners again could
    // make one click act twice. The base class runs afterwards, so this test sees isWired as it
    // was before that call.
    if (!isWired) {
        if (_upgradeButton) _upgradeButton->onClick.AddListener(this, &EarlierWarePropertyView::Upgrade);
        if (_instructionButton)
            _instructionButton->onClick.AddListener(this, &EarlierWarePropertyView::ShowInstruction);
        // When the lock changes, the top part of this panel redraws itself, and loses the text that the body has
        // written there. So redraw the whole panel.
        changeLockEvent.AddListener(this, &EarlierWarePropertyView::Refresh);
    }
    WarePropertyView::Init();
}

void EarlierWarePropertyView::Show(WareSlot* slot) {
    // Stored before the checks below, even if it is null or another type of tile, because Refresh
    // reads it later. A tile that holds only a promoSkillGroup matches no branch, so the panel
    // stays as it was.
    _wareSlot = slot;
    const auto* tile = Cast<EarlierWareSlot>(slot);
    if (!tile) return;
    if (tile->ware)
        ShowWare(*tile->ware);
    else if (tile->source)
        ShowSource(*tile->source, tile->sourceCount);
    else if (tile->role)
        ShowRole(*tile->role);
}

void EarlierWarePropertyView::Refresh() {
    // The ware comes first because ShowWare can be called without a tile. For a kind of ware or a
    // role, the tile is read again, so a changed count shows up.
    if (ware)
        ShowWare(*ware);
    else
        Show(_wareSlot);
}

EarlierWareDescriptionSlot& EarlierWarePropertyView::Begin(bool isWeapon) {
    // Must precede the filling of the panel: a kind of ware or a role leaves it null, which sends
    // Refresh back to the tile. ShowWare sets it again after Begin.
    ware = nullptr;
    Open();
    Widgets::Hide(_buttonLayout, _dropLocationLayout, _itemInfoLayout, _ownerInfoLayout, _potentialText);
    Widgets::Hide(_instructionButton, _upgradeButton, dissolveButton, _promoDescriptionView);
    return *Ptr(Cast<EarlierWareDescriptionSlot>(&ChooseHeader(isWeapon)));
}

EarlierWareDescriptionView& EarlierWarePropertyView::GetBody() const {
    return *Ptr(Cast<EarlierWareDescriptionView>(_descriptionView));
}

void EarlierWarePropertyView::ShowWare(Ware& value) {
    Begin(Cast<WeaponWare>(&value)).SetWare(&value);
    ware = &value;
    const auto* skill = Cast<SkillWare>(ware);
    const bool isEquip = Cast<EquipWare>(ware);
    const bool isDrinkable = showDrinkButton && Cast<ElixirWare>(ware);
    // The row of buttons is left out for a skill with which a role is born, yet that skill still
    // gets the instruction button below. With showDrinkButton set, a weapon gets the row but has
    // _mountButton hidden, while an elixir gets both.
    Widgets::SetShown(_buttonLayout, isEquip || isDrinkable || (skill && !skill->IsRoleSkill()));
    if (showDrinkButton) Widgets::SetShown(_mountButton, isDrinkable);
    Widgets::SetShown(_instructionButton, isEquip || skill);
    // Upgrade opens a window that belongs to the HomeCanvas, so the button is shown only while
    // there is one.
    Widgets::SetShown(_upgradeButton, isEquip && showUpgradeButton && HomeCanvas::GetMain());
    if (Cast<SuiteWare>(ware)) ShowPiece(value);
    ShowWareDropLocation(*value.source);
    ShowPromotions(*value.source);
    // The body comes after SetWare because it writes the first main property into the top part,
    // and SetWare redraws that part.
    GetBody().Show(value);
}

void EarlierWarePropertyView::ShowPiece(const Ware& piece) {
    Widgets::SetShown(_itemInfoLayout, true);
    ShowPotential(piece.GetPotential(), piece.GetQuality());
    Widgets::SetShown(_ownerInfoLayout, piece.owner != nullptr);
    if (piece.owner) Widgets::ShowSprite(_ownerIcon, piece.owner->roleInfo->smallHeadPicture);
}

void EarlierWarePropertyView::ShowSource(WareSource& source, int count) {
    // The source's own `ware` serves only to tell what type of ware this kind is. The count goes
    // to the top part; the body doesn't use it.
    Begin(Cast<WeaponWare>(source.ware)).SetSource(&source, count);
    ShowWareDropLocation(source);
    ShowPromotions(source);
    GetBody().ShowSource(source);
}

void EarlierWarePropertyView::ShowRole(const Role& role) {
    PromoSkillGroup* group = role.GetPromoSkillGroup();
    // Returns before Begin, so a role without a promotion group neither opens nor clears the
    // panel.
    if (!group) return;
    Begin(false).SetPromoSkillGroup(group);
    GetBody().Show(*group);
    Widgets::SetShown(_promoDescriptionView, true);
    if (_promoDescriptionView) _promoDescriptionView->SetGroup(group);
}

void EarlierWarePropertyView::ShowWareDropLocation(const WareSource& source) {
    // Only the generator of materials has drop locations. For other kinds the layout stays hidden,
    // as Begin left it.
    const auto* generator = Cast<StuffRoleAffixGenerator>(source.roleAffixGenerator);
    if (!generator || !_dropLocationLayout) return;
    _dropLocationLayout->SetActive(!generator->dropLocationDescriptions.empty());
    GetBody().ShowDropLocations(_dropLocationTextSourceRoot, generator->dropLocationDescriptions,
                                _dropLocationListView);
}

void EarlierWarePropertyView::ShowPromotions(WareSource& source) {
    PromoSkillGroup* group = source.roleAffixGenerator ? source.roleAffixGenerator->GetPromoSkillGroup() : nullptr;
    // A group takes precedence; a skill without one is passed on as a source instead. If neither
    // applies, the view stays hidden from Begin.
    if (!_promoDescriptionView || !(group || Cast<SkillWare>(source.ware))) return;
    Widgets::SetShown(_promoDescriptionView, true);
    if (group)
        _promoDescriptionView->SetGroup(group);
    else
        _promoDescriptionView->SetWareSource(&source);
}

void EarlierWarePropertyView::Upgrade() {
    Widgets::PlayClick();
    if (const HomeCanvas* canvas = HomeCanvas::GetMain()) canvas->equipWareUpgradeWindow->Show(*this);
}

void EarlierWarePropertyView::ShowInstruction() {
    // A generic lambda, because the two canvases are different types that both offer these two
    // windows. The home canvas is tried first, and the battle canvas only if there is no home
    // canvas. If `ware` is null, no window opens.
    auto showOn = [&](const auto& canvas) {
        if (Cast<SkillWare>(ware))
            canvas.skillInstructionWindow->ShowInstruction(ware.Get());
        else if (Cast<EquipWare>(ware))
            canvas.equipInstructionWindow->ShowInstruction(ware);
    };
    if (const HomeCanvas* home = HomeCanvas::GetMain())
        showOn(*home);
    else if (const BattleCanvas* battle = BattleCanvas::GetMain())
        showOn(*battle);
}

} // namespace Zorvan::Game::Earlier
