#pragma once

#include "framework/movement/Movement.h"

namespace Zorvan::Runtime {

/// Keeps its node at the local position of another node, with the opposite x.
class LocalMirrorMovement : public Movement {
    ZORVAN_CLASS(LocalMirrorMovement, Movement)
public:
    void OnStart() override { Mirror(); }
    void OnFrame() override { Mirror(); }

private:
    Ptr<Node> mirrorSource;

    void Mirror();
};

} // namespace Zorvan::Runtime
