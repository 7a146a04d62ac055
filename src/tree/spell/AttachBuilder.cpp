/*
 * Makes `component` a field that content can set.
 */
#include "tree/spell/AttachBuilder.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(AttachBuilderBranch, component);

} // namespace Zorvan::Game
