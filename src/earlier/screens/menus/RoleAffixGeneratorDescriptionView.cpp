/*
 * Splits the lines that a generator describes into main, sub and hyper properties, and passes each
 * list on with its own header and view.
 */
#include "earlier/screens/menus/RoleAffixGeneratorDescriptionView.h"

#include "earlier/wares/RoleAffixGenerator.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(RoleAffixGeneratorDescriptionView, _mainDescriptionHeader, _mainPropertyView);

void RoleAffixGeneratorDescriptionView::Show(RoleAffixGenerator& generator) {
    const WareDescriptionStream& lines = generator.GetDesciptionStream();
    // Main lines share the description source of the sub lines, while the hyper lines have one of
    // their own.
    ShowProperties(_subDescriptionSource, lines.mainProperties, _mainDescriptionHeader, _mainPropertyView, false);
    ShowProperties(_subDescriptionSource, lines.subProperties, _subDescriptionHeader, _subPropertyView, false);
    ShowProperties(_hyperDescriptionSource, lines.hyperProperties, _hyperDescriptionHeader, _hyperPropertyView, false);
}

} // namespace Zorvan::Game::Earlier
