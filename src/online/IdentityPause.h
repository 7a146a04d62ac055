#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Zorvan::Online {

/// Sits on the canvas of the identity check. At home and in the dungeon it holds the game's pause for as long as a view
/// or a dialog is open there, also from one scene to the next.
class IdentityPause final : public Component {
    ZORVAN_CLASS(IdentityPause, Component)
public:
    void OnLateFrame() override;

private:
    /// The name of the scene that was active in the last frame.
    std::string scene;
};

} // namespace Zorvan::Online
