#pragma once

#include "earlier/Forward.h"
#include "game/screens/wares/WareDescriptionView.h"

namespace Zorvan::Game::Earlier {

class RoleAffixGenerator;

/// Lists the affixes that a kind of ware can come with.
class RoleAffixGeneratorDescriptionView : public WareDescriptionView {
    ZORVAN_CLASS(RoleAffixGeneratorDescriptionView, WareDescriptionView)
public:
    using WareDescriptionView::Show;
    void Show(RoleAffixGenerator& generator);

private:
    Ptr<Node> _mainDescriptionHeader, _mainPropertyView;
};

} // namespace Zorvan::Game::Earlier
