#pragma once

#include <vector>

#include "engine/render/Renderer.h"

namespace Zorvan {

/// Shows the particles of the system on its node.
class ParticleRenderer final : public Renderer {
    ZORVAN_CLASS(ParticleRenderer, Renderer)
public:
    ParticleRenderer();

    void Paint(Painter& painter) override;
    Rect GetBounds() const override;

private:
    /// The sprites that a particle passes through in its life, or none for a soft spot.
    std::vector<Ptr<Sprite>> sprites;
    /// How much longer a particle becomes along its way for each unit of speed.
    float stretch = 0;
};

} // namespace Zorvan
