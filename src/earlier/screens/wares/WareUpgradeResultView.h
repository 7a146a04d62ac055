#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/wares/EquipWare.h"
#include "framework/widgets/FloatingView.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// A line that shows one bonus of a ware, with its values before and after an upgrade.
class WarePropertyChangeText : public Widget {
    ZORVAN_CLASS(WarePropertyChangeText, Widget)
public:
    void SetResult(const AffixUpgradeResult& result);

private:
    Ptr<AnyLabel> _propertyNameText, _propertyBeforeText, _propertyAfterText;
};

/// Lists the bonuses of a ware that an upgrade has changed or added.
class WareUpgradeResultView : public FloatingView {
    ZORVAN_CLASS(WareUpgradeResultView, FloatingView)
public:
    void SetResult(const EquipWareUpgradeResult& result);

private:
    Ptr<Node> _mainPropertyView, _subPropertyView, _newPropertyView;
    Ptr<WarePropertyChangeText> _mainPropertySource, _subPropertySource, _newPropertySource;
    Ptr<Node> _newHeader; ///< The heading above the bonuses that the ware has got by the upgrade.

    void List(const std::vector<AffixUpgradeResult>& results, const Ptr<WarePropertyChangeText>& source, Node& list);
};

} // namespace Zorvan::Game::Earlier
