#pragma once

#include <vector>

#include "engine/core/Curve.h"
#include "engine/core/Values.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// Where particles begin, and which way they fly.
enum class EmitShape {
    /// From the node, along its right axis, spread over the angle.
    Cone,
    /// From anywhere in a circle as wide as the area, away from its middle.
    Circle,
    /// From anywhere in the area, along the node's up axis, spread over the angle.
    Box,
};

/// Emits small pictures that fly, change and vanish: sparks, smoke, embers. A particle renderer on the same node shows
/// them. Once it emits no more and the last one is gone, also those of systems below it, the components of its node
/// hear OnParticlesStopped.
class ParticleSystem final : public Component {
    ZORVAN_CLASS(ParticleSystem, Component)
public:
    /// Two numbers between which each particle draws its own; content may write one for both.
    struct Range {
        float low = 0, high = 0;
        static void Describe(RecordBuilder<Range>& record);
    };
    /// Particles that come all at once.
    struct Burst {
        float time = 0;
        int count = 10;
        static void Describe(RecordBuilder<Burst>& record);
    };
    struct Particle {
        Vec2 position, velocity;
        /// Degrees, and degrees a second.
        float rotation, spin;
        float size;
        float age, life;
    };

    /// Starts to emit; the systems on the nodes below do the same, unless told otherwise.
    void Play(bool withChildren);
    void Play() { Play(true); }
    /// Emits no more; what is in the air goes on to its end.
    void Stop(bool withChildren);
    void Stop() { Stop(true); }
    /// Takes away all particles at once.
    void Clear() { particles.clear(); }
    /// Emits so many particles at once, beside those that come by themselves.
    void Emit(int count);
    /// Returns true until the last particle is gone.
    bool IsPlaying() const { return isPlaying; }
    bool IsEmitting() const { return isEmitting; }

    /// Returns the particles. Their places are those of the world, or as the node sees them.
    const std::vector<Particle>& GetParticles() const { return particles; }
    bool IsInWorld() const { return isInWorld; }
    /// Returns the size of a particle at its age.
    float GetSizeOf(const Particle& particle) const;
    /// Returns the color of a particle at its age.
    Color GetColorOf(const Particle& particle) const;

    void OnEnable() override;
    void OnDisable() override;

    /// Moves all systems on by one frame.
    static void AdvanceAll();

private:
    /// The seconds for which the system emits, over and over or once.
    float duration = 1;
    bool isLooping = true;
    bool playsOnStart = true;
    bool isInWorld = true;
    /// True if the system goes on while the game is paused.
    bool isUnscaled = false;
    /// The most particles at a time.
    int limit = 1000;
    float rate = 10; ///< Particles a second, beside the bursts.
    std::vector<Burst> bursts;

    EmitShape shape = EmitShape::Cone;
    float angle = 25;
    Vec2 area = Vec2(0);
    Range life{1, 1}, speed{1, 1}, size{0.1f, 0.1f}, rotation, spin;
    Vec2 gravity = Vec2(0);
    /// The share of its speed that a particle loses each second, roughly.
    float drag = 0;
    /// What a particle passes through from its beginning to its end.
    std::vector<Color> colors;
    Curve sizeOverLife;

    std::vector<Particle> particles;
    float time = 0;      ///< The seconds since the system began to emit.
    float unemitted = 0; ///< The part of a particle that is still due.
    bool isPlaying = false, isEmitting = false;

    void SetPlaying(bool value);
    Particle MakeParticle() const;
    void Advance(float seconds);
    void EmitDue(float seconds);
    /// Emits what comes between two moments of one round.
    void EmitBetween(float from, float to);
};

} // namespace Zorvan
