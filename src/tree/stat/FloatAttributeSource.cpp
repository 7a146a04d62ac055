/*
 * Describes the same two fields, `value` and `valueHigh`, for the asset and for the component.
 */
#include "tree/stat/FloatAttributeSource.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FloatAttributeSourceAsset, value, valueHigh);
ZORVAN_FIELDS(FloatAttributeSourceBranch, value, valueHigh);

} // namespace Zorvan::Game
