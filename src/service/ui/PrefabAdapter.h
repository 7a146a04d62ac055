#pragma once

#include <string>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/scene/Node.h"

namespace OstraCommon::UI {

/// An entry of a PrefabAdapter: the name of a view, and its template.
struct View2Prefab {
    std::string ViewName;
    Zorvan::Ptr<Zorvan::Node> Prefab;
    static void Describe(Zorvan::RecordBuilder<View2Prefab>& record);
};

/// Lists the templates of the views in a folder of service screens. Each folder has such a list, in the file
/// "prefab_adapter".
class PrefabAdapter final : public Zorvan::Asset {
    ZORVAN_CLASS(PrefabAdapter, Zorvan::Asset)
public:
    std::vector<View2Prefab> view2Prefabs;
};

} // namespace OstraCommon::UI
