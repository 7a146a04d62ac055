#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Zorvan::Online {

/// A component on the canvas of the identity check. While a view or a dialog of the identity check is open at home or
/// in the dungeon, it pauses the game. The pause also continues in the next scene.
class IdentityPause final : public Component {
    ZORVAN_CLASS(IdentityPause, Component)
public:
    void OnLateFrame() override;

private:
    /// The name of the scene that was active in the last frame.
    std::string scene;
};

} // namespace Zorvan::Online
