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

/// Shows one line of what an upgrade has changed.
class WarePropertyChangeText : public Widget {
    ZORVAN_CLASS(WarePropertyChangeText, Widget)
public:
    void SetResult(const AffixUpgradeResult& result);

private:
    Ptr<AnyLabel> _propertyNameText, _propertyBeforeText, _propertyAfterText;
};

/// Lists what an upgrade has changed: the main affix, the others, and those that are new.
class WareUpgradeResultView : public FloatingView {
    ZORVAN_CLASS(WareUpgradeResultView, FloatingView)
public:
    void SetResult(const EquipWareUpgradeResult& result);

private:
    Ptr<Node> _mainPropertyView, _subPropertyView, _newPropertyView;
    Ptr<WarePropertyChangeText> _mainPropertySource, _subPropertySource, _newPropertySource;
    Ptr<Node> _newHeader; ///< It may lie in the list of new affixes.

    void List(const std::vector<AffixUpgradeResult>& results, const Ptr<WarePropertyChangeText>& source, Node& list);
};

} // namespace Zorvan::Game::Earlier
