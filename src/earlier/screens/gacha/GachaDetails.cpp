/*
 * Shows the details of a clicked prize in one of two panels, and reads the title and quality of a
 * prize that may be a role or a ware.
 */
#include "earlier/screens/gacha/GachaDetails.h"

#include "earlier/player/Role.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/Ware.h"
#include "earlier/wares/WareSource.h"
#include "game/screens/Screens.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game::Earlier {

void GachaDetails::Init() const {
    itemView->Init();
    skillView->Init();
}

void GachaDetails::Show(WareSlot* slot) const {
    const auto* tile = Cast<EarlierWareSlot>(slot);
    // Slots of another type are ignored, and a panel that is already open stays open.
    if (!tile) return;
    Widgets::PlayClick();
    // Closes both panels first, since the next prize may need the other one.
    Close();
    // The ware of a source takes precedence over the tile's own. Roles and skill wares go to
    // skillView, and other wares to itemView.
    const Ware* ware = tile->source ? tile->source->ware : tile->ware;
    (tile->role || Cast<SkillWare>(ware) ? skillView : itemView)->Show(slot);
}

void GachaDetails::Close() const {
    itemView->Close();
    skillView->Close();
}

std::string GetPrizeTitle(const Actor* prize) {
    if (const auto* role = Cast<Role>(prize)) return role->GetTitle().GetText();
    const auto* ware = Cast<Ware>(prize);
    return ware ? ware->GetTitle().GetText() : "";
}

ItemQuality GetPrizeQuality(const Actor* prize) {
    if (const auto* role = Cast<Role>(prize)) return role->quality;
    const auto* ware = Cast<Ware>(prize);
    // A prize that is neither a role nor a ware counts as Normal.
    return ware ? ware->GetQuality() : ItemQuality::Normal;
}

} // namespace Zorvan::Game::Earlier
