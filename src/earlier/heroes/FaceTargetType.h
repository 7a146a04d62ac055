#pragma once

namespace Zorvan::Game::Earlier {

/// Where the hero's arm points during an action.
enum class FaceTargetType {
    automatic = 0, ///< At the target, or along the walk when there is none.
    keep = 1,
    input = 2, ///< Along the walk.
};

} // namespace Zorvan::Game::Earlier
