#pragma once

#include <array>

#include "earlier/Forward.h"
#include "framework/widgets/Widget.h"

namespace Zorvan::Game::Earlier {

class EarlierWarePropertyView;
class EarlierWareSlot;

/// Shows equipment on a row of five tiles. A click opens one view for a filled tile, and another for an empty one.
class EquipView : public Widget {
    ZORVAN_CLASS(EquipView, Widget)
public:
    Ptr<EarlierWarePropertyView> propertyView, selectView; ///< Each may be null.

    void OnStart() override;
    void Init();
    void SelectSlot(EarlierWareSlot& slot);

private:
    Ptr<EarlierWareSlot> _weaponSlot, _armorSlot, _amuletSlot, _ringSlot, _treasureSlot;

    std::array<EarlierWareSlot*, 5> GetSlots() const;
};

} // namespace Zorvan::Game::Earlier
