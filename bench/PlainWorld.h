#pragma once

#include <unordered_map>
#include <vector>

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_contact.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_world.h>

#include "Stopwatch.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Time.h"

// What the benchmarks with many bullets measure themselves against.

namespace Zorvan::Game {

/// Counts the contacts that bullets are told of, and the bullets that are in the air.
class ContactCount : public Component {
    ZORVAN_CLASS(ContactCount, Component)
public:
    static inline int told = 0, live = 0;
    void OnEnable() override { ++live; }
    void OnDisable() override { --live; }
    void OnTriggerEnter(Collider&) override { ++told; }
};
ZORVAN_REGISTER(ContactCount);

/// Something that moves in a straight line.
struct Mover {
    Ptr<Node> node;
    Vec2 start, velocity;

    Mover(Node& node, float speed) : node(&node), start(node.GetPosition()), velocity(speed * Vec2(node.GetRight())) {}
};

/// A plain b2World with the bodies of a fight. It does nothing but move them and report their contacts, which is what
/// the game's own frame is compared with.
class PlainWorld : b2ContactListener {
public:
    int told = 0;

    PlainWorld() : world(b2Vec2(0, 0)) { world.SetContactListener(this); }

    /// Takes over what is not the world's own doing: bullets that are new, and where enemies want to go.
    void Follow(const std::vector<Mover>& emitted, const std::vector<Mover>& enemies) {
        for (const Mover& bullet : emitted) {
            if (!bullet.node) continue; // It has hit in its first step.
            b2Body& body = BodyOf(bullet, true);
            body.SetTransform(b2Vec2(bullet.start.x, bullet.start.y), 0);
            body.SetLinearVelocity(b2Vec2(bullet.velocity.x, bullet.velocity.y));
        }
        for (const Mover& enemy : enemies)
            BodyOf(enemy, false).SetLinearVelocity(b2Vec2(enemy.velocity.x, enemy.velocity.y));
    }
    /// Puts an enemy to where it starts, as it has not walked there.
    void Place(const Mover& enemy) { BodyOf(enemy, false).SetTransform(b2Vec2(enemy.start.x, enemy.start.y), 0); }
    /// Removes the bodies whose nodes were destroyed.
    void RemoveGone() {
        std::erase_if(bodies, [this](const auto& entry) {
            if (!entry.second.node) world.DestroyBody(entry.second.body);
            return !entry.second.node;
        });
    }
    void Step() { world.Step(Time::StepLength, 8, 3); }

private:
    struct Twin {
        Ptr<Node> node;
        b2Body* body = nullptr;
    };

    b2World world;
    std::unordered_map<const Node*, Twin> bodies;

    b2Body& BodyOf(const Mover& mover, bool isBullet) {
        auto& [node, body] = bodies[mover.node];
        if (body) return *body;
        node = mover.node;
        b2BodyDef bodyDef;
        bodyDef.type = b2_dynamicBody;
        bodyDef.position.Set(mover.start.x, mover.start.y);
        body = world.CreateBody(&bodyDef);
        b2CircleShape shape;
        shape.m_radius = isBullet ? 0.15f : 0.5f;
        b2FixtureDef fixtureDef;
        fixtureDef.shape = &shape;
        fixtureDef.density = 1;
        fixtureDef.isSensor = true;
        fixtureDef.filter.categoryBits = isBullet ? 1 : 2;
        fixtureDef.filter.maskBits = isBullet ? 2 : 1;
        body->CreateFixture(&fixtureDef);
        return *body;
    }
    void BeginContact(b2Contact*) override { ++told; }
};

/// Returns the time of a step with twice so many bullets over that with so many, each after some steps to settle.
template<class Scene> double MeasureGrowth(Scene& scene, int bullets, int warmUp) {
    const auto measure = [&](int count) {
        scene.SetCount(count);
        for (int i = 0; i < warmUp; ++i) scene.Step();
        std::vector<double> times;
        for (int i = 0; i < 100; ++i) times.push_back(Measure([&] { scene.Step(); }));
        return Median(times);
    };
    std::vector<double> growths;
    for (int i = 0; i < 3; ++i) {
        const double few = measure(bullets);
        growths.push_back(measure(2 * bullets) / few);
    }
    return Median(growths);
}

} // namespace Zorvan::Game
