#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/drops/WareDropList.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class Button;
class Image;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class EarlierWareSlot;
struct GachaDetails;

/// Shows one special prize of the gacha's current round. If the prize is a role, shows the skill that the role's
/// promotions unlock.
class GachaUpSlot : public Widget {
    ZORVAN_CLASS(GachaUpSlot, Widget)
public:
    /// Makes a click on the slot's button open the details of the prize.
    void Init(const GachaDetails& details);
    void SetUpSource(const WareDropSource& source);

private:
    Ptr<EarlierWareSlot> _wareSlot;
    /// Two images for the icon of the prize. _longIcon is used for weapons, and _icon for everything else.
    Ptr<Image> _icon, _longIcon;
    Ptr<AnyLabel> _name;
    Ptr<Button> _detailButton;
};

/// Shows the role that is the main prize of the gacha's current round.
class GachaUpView : public Widget {
    ZORVAN_CLASS(GachaUpView, Widget)
public:
    void Init(const GachaDetails& details) { _promoSlot->Init(details); }
    /// Shows a role that the player can win. Does nothing if `source` isn't a role.
    void SetUpSource(const WareDropSource& source);

private:
    Ptr<AnyLabel> _title, _description;
    Ptr<Image> _icon;
    Ptr<GachaUpSlot> _promoSlot;
};

/// Lists the epic prizes of the gacha's current round.
class GachaUpListView : public Widget {
    ZORVAN_CLASS(GachaUpListView, Widget)
public:
    void SetUpSources(const std::vector<WareDropSource>& sources, const GachaDetails& details);

private:
    Ptr<Node> _bag;
    Ptr<GachaUpSlot> _slotSource;
};

} // namespace Zorvan::Game::Earlier
