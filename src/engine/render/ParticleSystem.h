#pragma once

#include <vector>

#include "engine/core/Curve.h"
#include "engine/core/Values.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// Where particles start, and in which direction they fly.
enum class EmitShape {
    /// Particles start at the node and fly along its x axis, spread over `angle` degrees.
    Cone,
    /// Particles start anywhere in an ellipse of the size `area` and fly away from its center.
    Circle,
    /// Particles start anywhere in a rectangle of the size `area` and fly along the node's y axis, spread over `angle`
    /// degrees.
    Box,
};

/// Emits particles such as sparks or smoke, which fly, change and disappear. A ParticleRenderer on the same node draws
/// them. OnParticlesStopped is called for all components on the node when this system and all systems on descendants of
/// the node have stopped and their last particle is gone.
class ParticleSystem final : public Component {
    ZORVAN_CLASS(ParticleSystem, Component)
public:
    /// The range of a random number that each particle gets. Content may write one number if both ends are equal.
    struct Range {
        float low = 0, high = 0;
        static void Describe(RecordBuilder<Range>& record);
    };
    /// A group of particles that are emitted at the same time.
    struct Burst {
        float time = 0; ///< When the particles are emitted, in seconds after the start.
        int count = 10;
        static void Describe(RecordBuilder<Burst>& record);
    };
    struct Particle {
        Vec2 position, velocity;
        /// `rotation` is in degrees, and `spin` in degrees per second.
        float rotation, spin;
        float size;
        float age, life; ///< In seconds.
    };

    /// Starts to emit particles. If `withChildren` is true, also starts the systems on all descendants of the node.
    void Play(bool withChildren);
    void Play() { Play(true); }
    /// Stops emitting. Existing particles stay until the end of their life. If `withChildren` is true, also stops the
    /// systems on all descendants of the node.
    void Stop(bool withChildren);
    void Stop() { Stop(true); }
    /// Removes all particles.
    void Clear() { particles.clear(); }
    /// Emits this many particles immediately, in addition to those that the system emits by itself.
    void Emit(int count);
    /// Returns true while this system emits or still has particles. After that, returns true as long as a system on a
    /// descendant of the node is playing.
    bool IsPlaying() const { return isPlaying; }
    bool IsEmitting() const { return isEmitting; }

    /// Returns the particles. Their positions are world coordinates if IsInWorld returns true, and otherwise local
    /// coordinates of the node.
    const std::vector<Particle>& GetParticles() const { return particles; }
    bool IsInWorld() const { return isInWorld; }
    /// Returns the present size of a particle.
    float GetSizeOf(const Particle& particle) const;
    /// Returns the present color of a particle.
    Color GetColorOf(const Particle& particle) const;

    void OnEnable() override;
    void OnDisable() override;

    /// Advances all playing systems by one frame.
    static void AdvanceAll();

private:
    /// How long the system emits, in seconds. If isLooping is true, the system then starts again.
    float duration = 1;
    bool isLooping = true;
    bool playsOnStart = true;
    bool isInWorld = true;
    /// If true, the system continues while the game is paused.
    bool isUnscaled = false;
    /// The maximum number of particles at a time.
    int limit = 1000;
    float rate = 10; ///< Particles per second, in addition to the bursts.
    std::vector<Burst> bursts;

    EmitShape shape = EmitShape::Cone;
    float angle = 25;
    Vec2 area = Vec2(0);
    Range life{1, 1}, speed{1, 1}, size{0.1f, 0.1f}, rotation, spin;
    Vec2 gravity = Vec2(0);
    /// How strongly particles slow down. In each second, their speed is multiplied by e to the power of -drag.
    float drag = 0;
    /// The colors that a particle takes on during its life, from the first to the last.
    std::vector<Color> colors;
    /// The factor by which a particle's size is multiplied, from the start (0) to the end (1) of its life. If empty,
    /// the size does not change.
    Curve sizeOverLife;

    std::vector<Particle> particles;
    float time = 0;      ///< Seconds since the system started, or last started again.
    float unemitted = 0; ///< How much of the next particle is already due, from 0 to 1.
    bool isPlaying = false, isEmitting = false;

    void SetPlaying(bool value);
    Particle MakeParticle() const;
    void Advance(float seconds);
    void EmitDue(float seconds);
    /// Emits the particles that are due between two times of a cycle, in seconds.
    void EmitBetween(float from, float to);
};

} // namespace Zorvan
