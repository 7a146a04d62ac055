/*
 * Turns each particle of the system on the same node into one sprite for the Painter, and works
 * out the rectangle that surrounds them all. Particles may be kept in local or world coordinates,
 * so both methods apply the node's matrix only in the local case. Nothing here changes a particle:
 * its sprite, size and color are derived from its age each time it is painted.
 */
#include "engine/render/ParticleRenderer.h"

#include "engine/core/Describe.h"
#include "engine/render/Painter.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/Texture.h"

namespace Zorvan {

ZORVAN_FIELDS(ParticleRenderer, sprites, stretch);

ParticleRenderer::ParticleRenderer() { SetSortingLayer("Effect"); }

void ParticleRenderer::Paint(Painter& painter) {
    const auto* system = Get<ParticleSystem>();
    const Mat4 place = system->IsInWorld() ? Mat4(1) : GetNode().GetMatrix();
    for (const ParticleSystem::Particle& particle : system->GetParticles()) {
        const Sprite* sprite = &Texture::GetSpot();
        if (!sprites.empty()) {
            // With 4 sprites, a particle of age 0.5 and life 2 gets 0.25 * 4 = 1, the second
            // sprite. The limit below keeps the index valid if the share reaches 1.
            const auto number =
                static_cast<std::size_t>(particle.age / particle.life * static_cast<float>(sprites.size()));
            sprite = sprites[std::min(number, sprites.size() - 1)].Get();
            if (!sprite) continue;
        }
        const float size = system->GetSizeOf(particle);
        const float speed = Length(particle.velocity);
        Vec2 right(std::cos(particle.rotation * RadiansPerDegree), std::sin(particle.rotation * RadiansPerDegree));
        if (stretch > 0 && speed > 0) right = particle.velocity / speed;
        const float length = size * (1 + stretch * speed);
        Mat4 turned(1);
        turned[0] = Vec4(right * length, 0, 0);
        // The second axis is the first one turned by 90 degrees. It leaves out the stretch, so
        // fast particles get longer but not wider.
        turned[1] = Vec4(Vec2(-right.y, right.x) * size, 0, 0);
        turned[3] = Vec4(particle.position, 0, 1);
        painter.SetTransform(place * turned);
        painter.DrawSprite(*sprite, {-0.5f, -0.5f, 1, 1}, system->GetColorOf(particle));
    }
}

Rect ParticleRenderer::GetBounds() const {
    const auto* system = Get<ParticleSystem>();
    if (!system || system->GetParticles().empty()) return Nowhere;
    Vec2 low(system->GetParticles().front().position), high = low;
    float reach = 0;
    for (const ParticleSystem::Particle& particle : system->GetParticles()) {
        low = glm::min(low, particle.position);
        high = glm::max(high, particle.position);
        // Uses the whole length, not half of it, because a rotated square of size 1 reaches about
        // 0.71 from its center.
        reach = std::max(reach, particle.size * (1 + stretch * Length(particle.velocity)));
    }
    const Rect area{low.x - reach, low.y - reach, high.x - low.x + 2 * reach, high.y - low.y + 2 * reach};
    return system->IsInWorld() ? area : BoundsOf(GetNode().GetMatrix(), area);
}

} // namespace Zorvan
