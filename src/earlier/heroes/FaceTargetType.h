#pragma once

namespace Zorvan::Game::Earlier {

/// Where the hero's arm points while a skill is used.
enum class FaceTargetType {
    automatic = 0, ///< The arm points towards the target, or in the walking direction if there is no target.
    keep = 1,      ///< The arm keeps its present direction.
    input = 2,     ///< The arm points in the walking direction.
};

} // namespace Zorvan::Game::Earlier
