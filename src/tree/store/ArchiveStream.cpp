/*
 * Registers the base class of the records without describing any fields.
 */
#include "tree/store/ArchiveStream.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(ArchiveStream);

} // namespace Zorvan::Game
