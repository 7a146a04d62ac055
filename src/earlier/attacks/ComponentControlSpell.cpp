/*
 * Sets fixed states through one flag, true from Affect and false from Defect. The nodes' earlier
 * states are not remembered.
 */
#include "earlier/attacks/ComponentControlSpell.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ComponentControlSpell, _enableList, _disableList);

void ComponentControlSpell::Switch(bool isOn) const {
    for (Node* each : _enableList)
        if (each) each->SetActive(isOn);
    for (Node* each : _disableList)
        if (each) each->SetActive(!isOn);
}

} // namespace Zorvan::Game::Earlier
