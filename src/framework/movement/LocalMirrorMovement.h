#pragma once

#include "framework/movement/Movement.h"

namespace Zorvan::Runtime {

/// Keeps its node where another one would stand in a mirror, left for right.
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
