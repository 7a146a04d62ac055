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

/// A floating panel that shows all details of a ware, a kind of ware or a role. It usually opens when the player clicks
/// on a tile.
class EarlierWarePropertyView : public WarePropertyView {
    ZORVAN_CLASS(EarlierWarePropertyView, WarePropertyView)
public:
    Ptr<Ware> ware; ///< The ware whose details are shown. Null if the panel shows a kind of ware or a role.
    /// If true, the panel shows a button for upgrades next to the details of equipment.
    bool showUpgradeButton = false;
    /// If true, the panel shows a button next to the details of an elixir. The button lets a role drink the elixir.
    bool showDrinkButton = false;

    void Init() override;
    /// Shows the details of the object that `slot` holds. Does nothing if `slot` is null or empty.
    void Show(WareSlot* slot);
    void ShowRoot(WareSlot* slot) override { Show(slot); }
    /// Shows the details of a ware. The ware needn't be on a tile.
    void ShowWare(Ware& value);
    void Refresh() override;

    void Upgrade();
    void ShowInstruction();

private:
    Ptr<PromoDescriptionView> _promoDescriptionView;

    /// Opens the panel and hides all of its optional parts. Returns the top part of the panel, which the caller must
    /// fill.
    EarlierWareDescriptionSlot& Begin(bool isWeapon);
    EarlierWareDescriptionView& GetBody() const;
    void ShowSource(WareSource& source, int count);
    void ShowRole(const Role& role);
    void ShowPiece(const Ware& piece);
    void ShowWareDropLocation(const WareSource& source);
    void ShowPromotions(WareSource& source);
};

} // namespace Zorvan::Game::Earlier
