#pragma once

#include <vector>

#include "engine/render/Renderer.h"

namespace Zorvan {

/// Draws the particles of the ParticleSystem on the same node.
class ParticleRenderer final : public Renderer {
    ZORVAN_CLASS(ParticleRenderer, Renderer)
public:
    ParticleRenderer();

    void Paint(Painter& painter) override;
    Rect GetBounds() const override;

private:
    /// The sprites that each particle shows one after the other during its life. If empty, particles are soft round
    /// spots.
    std::vector<Ptr<Sprite>> sprites;
    /// Stretches particles in their direction of flight. Their length is multiplied by 1 + stretch * speed, with the
    /// speed in units per second.
    float stretch = 0;
};

} // namespace Zorvan
