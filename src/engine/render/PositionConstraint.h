#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace Zorvan {

/// While active, keeps its node at the position of another node, or at the weighted mean position of several nodes.
/// `offset` is added to this position.
class PositionConstraint final : public Component {
    ZORVAN_CLASS(PositionConstraint, Component)
public:
    struct Source {
        Ptr<Node> node;
        float weight = 1;
        static void Describe(RecordBuilder<Source>& record);
    };

    bool isActive = true;

    int GetSourceCount() const { return static_cast<int>(sources.size()); }
    /// Sets the entry at `index` in the list of followed nodes. If the list is too short, it grows.
    void SetSource(int index, Source source);
    /// Removes the entry at an index of the list of followed nodes. Does nothing if there is none.
    void RemoveSource(int index);

    void OnLateFrame() override;

private:
    std::vector<Source> sources;
    Vec3 offset = Vec3(0);
};

} // namespace Zorvan
