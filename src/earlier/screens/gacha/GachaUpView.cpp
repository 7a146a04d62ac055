/*
 * Fills the widgets that present a gacha's special prizes. The list view rebuilds its entries from
 * the given drop sources, and the main view shows one role and passes the same source on to its
 * promo slot. A slot picks its name and icon depending on whether the source holds a role or a
 * ware. Init connects the detail button, and SetUpSource decides what that button will show.
 */
#include "earlier/screens/gacha/GachaUpView.h"

#include "earlier/items/ItemInfo.h"
#include "earlier/player/Role.h"
#include "earlier/screens/gacha/GachaDetails.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "earlier/wares/PromoSkillGroup.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(GachaUpSlot) {
    ZORVAN_REQUIRED(_wareSlot, _detailButton);
    ZORVAN_OPTIONAL(_icon, _longIcon, _name);
}
ZORVAN_DESCRIBE(GachaUpView) { ZORVAN_REQUIRED(_title, _description, _icon, _promoSlot); }
ZORVAN_DESCRIBE(GachaUpListView) { ZORVAN_REQUIRED(_bag, _slotSource); }

void GachaUpSlot::Init(const GachaDetails& details) {
    // The listener keeps its own copy of `details` but reads _wareSlot at the click, so it shows
    // the prize that SetUpSource set last.
    _detailButton->onClick.AddListener([this, details] { details.Show(_wareSlot); });
}

void GachaUpSlot::SetUpSource(const WareDropSource& source) {
    // A role wins if the source has both. With neither, the slot stays as it was.
    if (Role* role = source.roleSource) {
        const PromoSkillGroup* gift = role->GetPromoSkillGroup();
        _wareSlot->SetRole(role);
        // A role without a promo skill group gets an empty name and a null icon.
        Widgets::ShowText(_name, gift ? gift->skillName.GetText() : "");
        Widgets::ShowItemIcon(gift ? gift->skillIcon : nullptr, false, _icon, _longIcon, nullptr);
    } else if (WareSource* ware = source.wareSource) {
        _wareSlot->SetSource(ware, 0);
        Widgets::ShowText(_name, ware->info->title.GetText());
        Widgets::ShowItemIcon(ware->info->icon, Cast<WeaponWare>(ware->ware), _icon, _longIcon, nullptr);
    }
}

void GachaUpView::SetUpSource(const WareDropSource& source) {
    const Role* role = source.roleSource;
    if (!role) return;
    _title->SetText(role->GetTitle().GetText());
    _icon->SetSprite(role->roleInfo->fullHeadPicture);
    _description->SetText(role->roleInfo->description.GetText());
    _promoSlot->SetUpSource(source);
}

void GachaUpListView::SetUpSources(const std::vector<WareDropSource>& sources, const GachaDetails& details) {
    Widgets::DestroyChildren(_bag);
    for (const WareDropSource& source : sources) {
        GachaUpSlot& slot = Widgets::AddEntry(_slotSource, _bag);
        slot.Init(details);
        slot.SetUpSource(source);
    }
}

} // namespace Zorvan::Game::Earlier
