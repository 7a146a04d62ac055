#include "service/ui/PrefabAdapter.h"

#include "engine/core/Describe.h"

namespace OstraCommon::UI {

ZORVAN_RECORD(View2Prefab, ViewName, Prefab);
ZORVAN_FIELDS(PrefabAdapter, view2Prefabs);

} // namespace OstraCommon::UI
