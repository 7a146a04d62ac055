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

/// Shows one prize of the present round: a ware, or the gift of a role.
class GachaUpSlot : public Widget {
    ZORVAN_CLASS(GachaUpSlot, Widget)
public:
    /// Lets a click open these details.
    void Init(const GachaDetails& details);
    void SetUpSource(const WareDropSource& source);

private:
    Ptr<EarlierWareSlot> _wareSlot;
    Ptr<Image> _icon, _longIcon; ///< The long one is for weapons.
    Ptr<AnyLabel> _name;
    Ptr<Button> _detailButton;
};

/// Presents the role that is the legend of the present round.
class GachaUpView : public Widget {
    ZORVAN_CLASS(GachaUpView, Widget)
public:
    void Init(const GachaDetails& details) { _promoSlot->Init(details); }
    /// A source without a role changes nothing.
    void SetUpSource(const WareDropSource& source);

private:
    Ptr<AnyLabel> _title, _description;
    Ptr<Image> _icon;
    Ptr<GachaUpSlot> _promoSlot;
};

/// Lists the epic prizes of the present round.
class GachaUpListView : public Widget {
    ZORVAN_CLASS(GachaUpListView, Widget)
public:
    void SetUpSources(const std::vector<WareDropSource>& sources, const GachaDetails& details);

private:
    Ptr<Node> _bag;
    Ptr<GachaUpSlot> _slotSource;
};

} // namespace Zorvan::Game::Earlier
