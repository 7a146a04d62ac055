#pragma once

#include "earlier/Forward.h"
#include "game/screens/wares/WareDescriptionView.h"

namespace Zorvan::Game::Earlier {

class RoleAffixGenerator;

/// Lists the bonuses that a kind of ware can have.
class RoleAffixGeneratorDescriptionView : public WareDescriptionView {
    ZORVAN_CLASS(RoleAffixGeneratorDescriptionView, WareDescriptionView)
public:
    using WareDescriptionView::Show;
    /// Shows the bonuses that the given generator can give to a ware. The game never calls this function.
    void Show(RoleAffixGenerator& generator);

private:
    Ptr<Node> _mainDescriptionHeader, _mainPropertyView;
};

} // namespace Zorvan::Game::Earlier
