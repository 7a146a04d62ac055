#include "service/ui/NameSundry.h"

#include "engine/core/Describe.h"

namespace OstraCommon::UI {

ZORVAN_RECORD(NameTuple, Key, Value);
ZORVAN_FIELDS(NameSundry, tuples);

} // namespace OstraCommon::UI
