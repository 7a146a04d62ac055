#pragma once

#include "engine/core/Values.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// The area that a light illuminates.
enum class LightKind {
    /// Illuminates the whole scene evenly. If there are several such lights, the scene gets their mean. If there is
    /// none, the scene gets full white light.
    Everywhere,
    /// Illuminates a circle around its node and fades towards the edge.
    Point,
};

/// Illuminates the floor and everything that stands on it. Effects and texts are always fully bright.
class Light final : public Component {
    ZORVAN_CLASS(Light, Component)
public:
    LightKind kind = LightKind::Point;
    Color color;
    float strength = 1;
    float radius = 4; ///< In units of the scene.
    /// The brightness of a halo around the light, which is drawn on top of the scene. 0 means that there is none.
    float glow = 0;

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class LightMap;
    std::size_t place = 0; ///< The index in the list of LightMap while the light is enabled.
};

} // namespace Zorvan
