#pragma once

#include "engine/scene/Component.h"

namespace Zorvan {

/// Marks the backdrop of a window that covers the game. The backdrop blocks clicks on what is behind it. Code that
/// moves a hero by keys or gamepad must ignore this input while IsAnyShown returns true.
class Veil final : public Component {
    ZORVAN_CLASS(Veil, Component)
public:
    /// Returns true if a veil is active. Ignores veils through which clicks pass because of a canvas group.
    static bool IsAnyShown();

    void OnEnable() override;
    void OnDisable() override;
};

} // namespace Zorvan
