#pragma once

#include "engine/scene/Component.h"

namespace Zorvan {

/// Marks the backdrop of a window that covers the game. Its image keeps the pointer from what lies behind; whoever
/// steers a figure by keys or gamepad asks IsAnyShown, and lets go of them meanwhile.
class Veil final : public Component {
    ZORVAN_CLASS(Veil, Component)
public:
    /// Returns true if a veil is shown. One does not count while a canvas group lets the pointer through it.
    static bool IsAnyShown();

    void OnEnable() override;
    void OnDisable() override;
};

} // namespace Zorvan
