#pragma once

#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// A state that several sources can cause at once, such as being stunned. Each source has an attribute of its own,
/// which counts once however often it is set. The state lasts until no source causes it any more.
class StateCounter {
public:
    void Set(AttributeLeaf* source, bool isOn);
    bool IsOn() const { return sum->GetValue() > 1e-4f; }
    void Clear() { sum->Clear(); }

private:
    AccumulateExpressLeaf* sum = New<AccumulateExpressLeaf>(0.0f);
};

} // namespace Zorvan::Game
