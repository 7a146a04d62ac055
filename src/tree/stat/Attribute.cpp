/*
 * Describes the plain number and draws a ranged attribute's value from both ends.
 */
#include "tree/stat/Attribute.h"

#include "engine/core/Describe.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FloatAttributeLeaf, initialValue);

float RandAttributeLeaf::GetValue(FProbe* probe) {
    // A separate statement fixes the order of the two reads, because C++ does not order the
    // evaluation of arguments.
    const float low = GetValueLow(probe);
    return RandFloat::GetRand(low, GetValueHigh(probe));
}

} // namespace Zorvan::Game
