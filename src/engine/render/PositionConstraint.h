#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace Zorvan {

/// While it is active, holds its node at the place of other nodes, or between them by their weights.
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
    /// Replaces a source; the number after the last one adds it.
    void SetSource(int index, Source source);
    /// Removes a source, if there is one with this number.
    void RemoveSource(int index);

    void OnLateFrame() override;

private:
    std::vector<Source> sources;
    Vec3 offset = Vec3(0);
};

} // namespace Zorvan
