#pragma once

#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// A state that can have several causes at the same time, such as being stunned. The state is on while at least one
/// cause is set. Each cause is identified by its own attribute.
class StateCounter {
public:
    void Set(AttributeLeaf* source, bool isOn);
    bool IsOn() const { return sum->GetValue() > 1e-4f; }
    void Clear() { sum->Clear(); }

private:
    AccumulateExpressLeaf* sum = New<AccumulateExpressLeaf>(0.0f);
};

} // namespace Zorvan::Game
