#pragma once

#include "earlier/Forward.h"
#include "game/screens/wares/WarePropertyView.h"

namespace Zorvan::Game {
class WareSlot;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class EarlierWareDescriptionSlot;
class EarlierWareDescriptionView;
class PromoDescriptionView;

/// Tells everything about what an EarlierWareSlot shows, in a floating panel. Its heads and its body must be of the
/// earlier classes too.
class EarlierWarePropertyView : public WarePropertyView {
    ZORVAN_CLASS(EarlierWarePropertyView, WarePropertyView)
public:
    Ptr<Ware> ware;                 ///< The ware that it shows, or null. Its tile may be gone.
    bool showUpgradeButton = false; ///< Whether equipment can be upgraded from here.
    bool showDrinkButton = false;   ///< Whether the button to mount a ware is there for elixirs.

    void Init() override;
    /// Opens it for a tile. With an empty tile, or null, it stays as it is.
    void Show(WareSlot* slot);
    void ShowRoot(WareSlot* slot) override { Show(slot); }
    /// Opens it for a ware that has no tile.
    void ShowWare(Ware& value);
    void Refresh() override;

    void Upgrade();
    void ShowInstruction();

private:
    Ptr<PromoDescriptionView> _promoDescriptionView;

    /// Opens it with all of its optional blocks hidden, and returns the head that it has chosen.
    EarlierWareDescriptionSlot& Begin(bool isWeapon);
    EarlierWareDescriptionView& GetBody() const;
    void ShowSource(WareSource& source, int count);
    void ShowRole(const Role& role);
    void ShowPiece(const Ware& piece);
    void ShowWareDropLocation(const WareSource& source);
    void ShowPromotions(WareSource& source);
};

} // namespace Zorvan::Game::Earlier
