#pragma once

#include "framework/movement/CameraMovement.h"

namespace Zorvan::Game {

/// A camera that follows its target and stops at what lies on the layer of camera bounds.
class FollowCamera final : public Runtime::CameraMovement {
    ZORVAN_CLASS(FollowCamera, Runtime::CameraMovement)
public:
    void OnCreate() override;
};

} // namespace Zorvan::Game
