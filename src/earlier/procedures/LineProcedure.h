#pragma once

#include "earlier/procedures/LifeProcedure.h"

namespace Zorvan::Runtime {
class TargetLineComponent;
}

namespace Zorvan::Game::Earlier {

/// A line to its target, such as a flash of lightning. It hits once, when it appears. The line lies on a child, which
/// is shown while there is a target.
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
