#pragma once

#include "earlier/procedures/LifeProcedure.h"

namespace Zorvan::Runtime {
class TargetLineComponent;
}

namespace Zorvan::Game::Earlier {

/// A line from its start to a target, such as a flash of lightning. It hits the target once, when it appears. The line
/// itself is a child node, which is visible while there is a target.
class LineProcedure : public LifeProcedure {
    ZORVAN_CLASS(LineProcedure, LifeProcedure)
public:
    void Init() override;
    void Emit() override;
    void SetTarget(Skill* value) override;

private:
    Ptr<TargetLineComponent> _line;
};

} // namespace Zorvan::Game::Earlier
