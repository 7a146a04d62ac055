#pragma once

#include "engine/core/Values.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// Where the light of a Light component falls.
enum class LightKind {
    /// Falls evenly on the whole scene. Of several the scene gets the mean; without one it is in full light.
    Everywhere,
    /// Fades out from its node towards its radius.
    Point,
};

/// Lights the floor and all that stands on it. Effects and glows shine by themselves.
class Light final : public Component {
    ZORVAN_CLASS(Light, Component)
public:
    LightKind kind = LightKind::Point;
    Color color;
    float strength = 1;
    float radius = 4; ///< In units of the scene.
    /// How bright the air around the light shines, which is seen even where nothing is lit.
    float glow = 0;

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class LightMap;
    std::size_t place = 0; ///< In the LightMap's list, while the light is on.
};

} // namespace Zorvan
