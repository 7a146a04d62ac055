#include "engine/ui/Label.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Label) {}

} // namespace Zorvan
