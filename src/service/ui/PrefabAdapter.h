#pragma once

#include <string>
#include <vector>

#include "engine/content/Assets.h"
#include "engine/scene/Node.h"

namespace OstraCommon::UI {

/// Pairs the name of a view with its template, as one entry of a PrefabAdapter.
struct View2Prefab {
    std::string ViewName;
    Zorvan::Ptr<Zorvan::Node> Prefab;
    static void Describe(Zorvan::RecordBuilder<View2Prefab>& record);
};

/// Names the template of each view in a folder of service screens. It is that folder's file "prefab_adapter".
class PrefabAdapter final : public Zorvan::Asset {
    ZORVAN_CLASS(PrefabAdapter, Zorvan::Asset)
public:
    std::vector<View2Prefab> view2Prefabs;
};

} // namespace OstraCommon::UI
