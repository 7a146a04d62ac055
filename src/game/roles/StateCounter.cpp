/*
 * Sets a cause by adding its attribute to the sum that IsOn tests.
 */
#include "game/roles/StateCounter.h"

namespace Zorvan::Game {

void StateCounter::Set(AttributeLeaf* source, bool isOn) {
    if (isOn)
        sum->AddAttribute(source);
    else
        sum->RemoveAttribute(source);
}

} // namespace Zorvan::Game
