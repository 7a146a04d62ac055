/*
 * Simulates particles from emission to the end of their life. Systems that need updates are in one
 * shared list, which AdvanceAll goes through and only SetPlaying changes. Emitting and playing are
 * separate states: Stop ends only the first, and Advance keeps moving the remaining particles.
 * When none are left and no system below is playing, Advance takes the system off the list and
 * tells the node's components.
 */
#include "engine/render/ParticleSystem.h"

#include <cmath>

#include "engine/core/Describe.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Time.h"

namespace Zorvan {

ZORVAN_DESCRIBE(ParticleSystem) {
    ZORVAN_OPTIONAL(duration);
    type.Field("looping", &ParticleSystem::isLooping);
    ZORVAN_OPTIONAL(playsOnStart);
    type.Field("inWorld", &ParticleSystem::isInWorld);
    type.Field("unscaled", &ParticleSystem::isUnscaled);
    ZORVAN_OPTIONAL(limit, rate, bursts, shape, angle, area, life, speed, size, rotation, spin, gravity, drag, colors,
                    sizeOverLife);
    type.Method("Play", static_cast<void (ParticleSystem::*)()>(&ParticleSystem::Play));
    type.Method("Stop", static_cast<void (ParticleSystem::*)()>(&ParticleSystem::Stop));
    ZORVAN_METHODS(Emit);
}

void ParticleSystem::Range::Describe(RecordBuilder<Range>& record) {
    record.Field("low", &Range::low).Field("high", &Range::high);
    // Accepts a single number, so 2 gives low = high = 2, or a list of two numbers, so 1 and 3
    // give low = 1 and high = 3. For anything else it returns false and leaves the range
    // unchanged.
    record.Short([](const Data& from, Range& to) {
        const auto& items = from.GetItems();
        if (from.IsNumber())
            to.low = to.high = static_cast<float>(from.AsReal());
        else if (items.size() == 2 && items[0].IsNumber() && items[1].IsNumber())
            to = {static_cast<float>(items[0].AsReal()), static_cast<float>(items[1].AsReal())};
        else
            return false;
        return true;
    });
}

ZORVAN_RECORD(ParticleSystem::Burst, time, count);

namespace {

/// Returns a random number from 0 to 1. Does not use the class Random, because each number taken from it changes what
/// happens next in the game.
float DrawShare() {
    // Must not be 0, because the shifts below would then yield 0 forever. From any other value
    // they never reach 0.
    static std::uint32_t state = 0x9E3779B9u;
    state ^= state << 13;
    state ^= state >> 17;
    state ^= state << 5;
    // Keeps the upper 24 bits, which a float can hold exactly. The largest value is 16777215, so
    // the result can be exactly 1.
    return static_cast<float>(state >> 8) / 16777215.0f;
}
float Draw(const ParticleSystem::Range& range) { return Lerp(range.low, range.high, DrawShare()); }

Vec2 DirectionOf(float degrees) { return {std::cos(degrees * RadiansPerDegree), std::sin(degrees * RadiansPerDegree)}; }

std::vector<ParticleSystem*>& Playing() {
    // Never freed, because systems may still be destroyed at the end of the program.
    static auto* systems = new std::vector<ParticleSystem*>;
    return *systems;
}

} // namespace

void ParticleSystem::AdvanceAll() {
    // Goes over a copy of the list of playing systems, because OnParticlesStopped may start or destroy some.
    static std::vector<Ptr<ParticleSystem>> systems;
    systems.assign(Playing().begin(), Playing().end());
    // The state is checked again here because a callback of an earlier system may have stopped
    // this one. Systems that start during the loop are not in the copy and wait for the next call.
    for (const Ptr<ParticleSystem>& system : systems)
        if (system && system->isPlaying)
            system->Advance(system->isUnscaled ? Time::GetUnscaledDelta() : Time::GetDelta());
}

void ParticleSystem::OnEnable() {
    if (playsOnStart) Play(false);
}

// Ends at once and without OnParticlesStopped, since only Advance calls that.
void ParticleSystem::OnDisable() {
    Clear();
    isEmitting = false;
    SetPlaying(false);
}

void ParticleSystem::SetPlaying(bool value) {
    // Keeps each system in the list at most once.
    if (isPlaying == value) return;
    isPlaying = value;
    if (value)
        Playing().push_back(this);
    else
        std::erase(Playing(), this);
}

void ParticleSystem::Play(bool withChildren) {
    if (withChildren)
        GetNode().FindBelow<ParticleSystem>([&](ParticleSystem& below) {
            if (&below != this) below.Play(false);
            return false;
        });
    if (!IsActiveAndEnabled()) return;
    // Calling Play on a system that is already emitting does not restart its cycle. Particles left
    // from an earlier run stay in either case.
    if (!isEmitting) time = unemitted = 0;
    isEmitting = true;
    SetPlaying(true);
}

void ParticleSystem::Stop(bool withChildren) {
    if (withChildren)
        GetNode().FindBelow<ParticleSystem>([&](ParticleSystem& below) {
            if (&below != this) below.Stop(false);
            return false;
        });
    isEmitting = false;
}

void ParticleSystem::Emit(int count) {
    if (!IsActiveAndEnabled()) return;
    // Needed even if the system is not emitting, because only playing systems are advanced and the
    // new particles would otherwise never age. Particles beyond the limit are dropped, not
    // postponed.
    SetPlaying(true);
    for (int i = 0; i < count && static_cast<int>(particles.size()) < limit; ++i) particles.push_back(MakeParticle());
}

ParticleSystem::Particle ParticleSystem::MakeParticle() const {
    Vec2 start(0), way(1, 0);
    if (shape == EmitShape::Cone) {
        way = DirectionOf(angle * (DrawShare() - 0.5f));
    } else if (shape == EmitShape::Circle) {
        way = DirectionOf(360 * DrawShare());
        // The square root spreads particles evenly over the area: the inner half of the radius
        // covers only a quarter of the circle, and a share of 0.25 gives exactly 0.5.
        start = way * area * 0.5f * std::sqrt(DrawShare());
    } else {
        start = area * Vec2(DrawShare() - 0.5f, DrawShare() - 0.5f);
        way = DirectionOf(90 + angle * (DrawShare() - 0.5f));
    }
    Particle particle{};
    particle.velocity = way * Draw(speed);
    particle.position = start;
    particle.rotation = Draw(rotation);
    particle.spin = Draw(spin);
    particle.size = Draw(size);
    // A life above 0 keeps the divisions of age by life valid.
    particle.life = std::max(Draw(life), 0.001f);
    if (isInWorld) {
        const Mat4 matrix = GetNode().GetMatrix();
        // The 1 lets the node's position count, while the 0 below leaves only its rotation and
        // scale to act on the velocity. Later movements of the node no longer affect this
        // particle.
        particle.position = Vec2(matrix * Vec4(particle.position, 0, 1));
        particle.velocity = Vec2(matrix * Vec4(particle.velocity, 0, 0));
    }
    return particle;
}

void ParticleSystem::Advance(float seconds) {
    // The exponential makes drag independent of the frame rate: two steps of 0.5 seconds slow a
    // particle as much as one step of 1 second.
    const float slowing = std::exp(-drag * seconds);
    for (Particle& particle : particles) {
        particle.age += seconds;
        particle.velocity = (particle.velocity + gravity * seconds) * slowing;
        particle.position += particle.velocity * seconds;
        particle.rotation += particle.spin * seconds;
    }
    // Comes before EmitDue so that expired particles make room under the limit, and new ones start
    // with age 0.
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });

    if (isEmitting) EmitDue(seconds);
    if (isEmitting || !particles.empty()) return;
    // The system stays in the list while it waits for those below, so this is checked again in the
    // next frame.
    if (GetNode().FindBelow<ParticleSystem>([&](ParticleSystem& below) { return &below != this && below.isPlaying; }))
        return;
    // Comes before the callbacks, so that one of them can call Play and put the system back in the
    // list.
    SetPlaying(false);
    // The callback may destroy the node, but the list of components exists until the end of the frame.
    const std::vector<Component*>& components = GetNode().GetComponents();
    for (std::size_t i = 0; i < components.size(); ++i)
        if (Component* component = components[i]; component->Overrides(ParticlesStopped))
            FrameLoop::Guard(*component, "OnParticlesStopped", [&] { component->OnParticlesStopped(); });
}

// With a duration of 1, a time of 0.9 and a step of 0.3, this emits for 0.9 to 1, then sets the
// time to 0.2 and emits for 0 to 0.2 of the next cycle.
void ParticleSystem::EmitDue(float seconds) {
    const float end = time + seconds;
    EmitBetween(time, std::min(end, duration));
    time = end;
    if (end < duration) return;
    isEmitting = isLooping;
    if (!isLooping) return;
    time = duration > 0 ? std::fmod(end, duration) : 0;
    EmitBetween(0, time);
}

void ParticleSystem::EmitBetween(float from, float to) {
    // The start counts and the end does not, so a burst on the border between two frames is
    // emitted once.
    for (const Burst& burst : bursts)
        if (burst.time >= from && burst.time < to) Emit(burst.count);
    // At a rate of 10, a step of 0.25 seconds makes 2.5 particles due: 2 are emitted now and 0.5
    // is carried over.
    unemitted += rate * (to - from);
    const int due = static_cast<int>(unemitted);
    unemitted -= static_cast<float>(due);
    Emit(due);
}

float ParticleSystem::GetSizeOf(const Particle& particle) const {
    return sizeOverLife.IsEmpty() ? particle.size : particle.size * sizeOverLife.Evaluate(particle.age / particle.life);
}

Color ParticleSystem::GetColorOf(const Particle& particle) const {
    if (colors.empty()) return Color();
    // With 3 colors, a quarter of the life gives 0.25 * 2 = 0.5, halfway between the first and the
    // second. The limits below make the last color blend with itself.
    const float place = particle.age / particle.life * static_cast<float>(colors.size() - 1);
    const auto first = std::min(static_cast<std::size_t>(place), colors.size() - 1);
    return Lerp(colors[first], colors[std::min(first + 1, colors.size() - 1)], place - static_cast<float>(first));
}

} // namespace Zorvan
