// Prints how long a physics step with 5,000 flying triggers among 200 bodies takes, over the time that a plain b2World
// needs with the same bodies as sensors; and how the time grows from 1,000 triggers to 10,000. Each step moves all of
// them and tells every contact that begins or ends.

#include <cstdio>
#include <random>

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_contact.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_world.h>

#include "Stopwatch.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"

namespace Zorvan {

constexpr Vec2 Arena(60, 40);

struct Thing {
    Vec2 position, velocity;
    float radius;
    bool isBullet;
};

// The seed is fixed, so equal counts give equal things. The 200 bodies come first and the bullets
// after them, so a larger set only adds bullets.
std::vector<Thing> MakeThings(int bullets) {
    std::mt19937 random(1);
    auto draw = [&](float low, float high) { return std::uniform_real_distribution<float>(low, high)(random); };
    std::vector<Thing> things;
    for (int i = 0; i < bullets + 200; ++i) {
        const bool isBullet = i >= 200;
        const float angle = draw(0, 6.2831853f), speed = isBullet ? draw(4, 12) : draw(0, 2);
        things.push_back({Vec2(draw(0, Arena.x), draw(0, Arena.y)), speed * Vec2(std::cos(angle), std::sin(angle)),
                          isBullet ? 0.15f : 0.5f, isBullet});
    }
    return things;
}

/// Turns things back at the border.
void Bounce(Vec2 position, Vec2& velocity) {
    // A thing is turned only while it still heads outward. At x = 60.1 a velocity of 3 becomes -3;
    // if the next step finds it still outside, it is left alone, where a plain flip would send it
    // out again.
    for (int axis = 0; axis < 2; ++axis)
        if ((position[axis] < 0 && velocity[axis] < 0) || (position[axis] > Arena[axis] && velocity[axis] > 0))
            velocity[axis] = -velocity[axis];
}

// The count is shared by all listeners of all engines, and a bullet that passes through a body
// adds two to it.
class Listener final : public Component {
    ZORVAN_CLASS(Listener, Component)
public:
    /// How many contacts were told to begin or to end.
    static inline int told = 0;
    void OnTriggerEnter(Collider&) override { ++told; }
    void OnTriggerExit(Collider&) override { ++told; }
};
ZORVAN_DESCRIBE(Listener) {}

/// The things as nodes with colliders.
class Engine {
public:
    // Clearing the scene removes the nodes of an earlier Engine, so only the newest one may be
    // stepped.
    explicit Engine(std::vector<Thing> madeOf) : things(std::move(madeOf)) {
        Scenes::Clear();
        for (const Thing& thing : things) {
            Node& node = Node::Make("thing");
            node.layer = thing.isBullet ? Layers::Skill : Layers::Sprite;
            node.SetPosition(Vec3(thing.position, 0));
            auto& collider = node.Add<CircleCollider>();
            collider.SetTrigger(thing.isBullet);
            collider.SetRadius(thing.radius);
            // Only bullets listen, so that the body's side of a contact adds nothing to the count.
            if (thing.isBullet) node.Add<Listener>();
            nodes.push_back(&node);
        }
    }
    // Positions are advanced here and handed to the nodes before the frame runs, so that its
    // physics sees this step's places.
    void Step() {
        for (std::size_t i = 0; i < things.size(); ++i) {
            Bounce(things[i].position, things[i].velocity);
            things[i].position += things[i].velocity * Time::StepLength;
            nodes[i]->SetPosition(Vec3(things[i].position, 0));
        }
        FrameLoop::Step(Time::StepLength);
    }

private:
    std::vector<Thing> things;
    // Entry i is the node of things[i]. The scene owns the nodes, not this list.
    std::vector<Node*> nodes;
};

/// The things as bodies of a b2World.
class PlainWorld : b2ContactListener {
public:
    int told = 0;

    explicit PlainWorld(const std::vector<Thing>& things) : world(b2Vec2(0, 0)) {
        world.SetContactListener(this);
        for (const Thing& thing : things) {
            b2BodyDef bodyDef;
            bodyDef.type = b2_dynamicBody;
            bodyDef.position.Set(thing.position.x, thing.position.y);
            bodyDef.linearVelocity.Set(thing.velocity.x, thing.velocity.y);
            // The shape may be local, as CreateFixture copies it.
            b2CircleShape shape;
            shape.m_radius = thing.radius;
            b2FixtureDef fixtureDef;
            fixtureDef.shape = &shape;
            fixtureDef.density = 1;
            // Sensors report contacts without pushing, so the bodies keep their straight paths as
            // the nodes do.
            fixtureDef.isSensor = true;
            // Both sides must accept each other: a bullet (1, accepts 2) meets a body (2, accepts
            // 1), but never another bullet, nor a body another body.
            fixtureDef.filter.categoryBits = thing.isBullet ? 1 : 2;
            fixtureDef.filter.maskBits = thing.isBullet ? 2 : 1;
            world.CreateBody(&bodyDef)->CreateFixture(&fixtureDef);
        }
    }
    void Step() {
        // Velocities are turned by the place before the move, in the same order as in
        // Engine::Step, or the two would drift apart.
        for (b2Body* body = world.GetBodyList(); body; body = body->GetNext()) {
            Vec2 velocity(body->GetLinearVelocity().x, body->GetLinearVelocity().y);
            Bounce(Vec2(body->GetPosition().x, body->GetPosition().y), velocity);
            body->SetLinearVelocity(b2Vec2(velocity.x, velocity.y));
        }
        world.Step(Time::StepLength, 8, 3);
    }

private:
    b2World world;
    void BeginContact(b2Contact*) override { ++told; }
    void EndContact(b2Contact*) override { ++told; }
};

// Building the things and nodes is left out of the times. The median keeps a few slow steps from
// counting.
double MeasureStep(int bullets) {
    Engine engine(MakeThings(bullets));
    std::vector<double> times;
    for (int i = 0; i < 100; ++i) times.push_back(Measure([&] { engine.Step(); }));
    return Median(times);
}

} // namespace Zorvan

int main() {
    using namespace Zorvan;
    std::vector<double> growths;
    // Small and large runs alternate, so that each quotient compares neighbours in time. Steps of
    // 2 and 24 ms would give a growth of 12 for ten times the bullets.
    for (int i = 0; i < 9; ++i) {
        const double few = MeasureStep(1000);
        growths.push_back(MeasureStep(10000) / few);
    }
    // The growth runs have raised the shared count, while the plain world starts at zero.
    Listener::told = 0;
    const std::vector<Thing> things = MakeThings(5000);
    // Both start from the same things. This engine is made after the last MeasureStep, whose
    // engines would clear its nodes.
    Engine engine(things);
    PlainWorld plain(things);
    // Each round steps both once, so their counts cover the same 500 steps.
    const double ratio = MedianRatio(
        500, [&] { engine.Step(); }, [&] { plain.Step(); });
    // The times say something only when both have seen the same contacts, but for those at the very edge.
    if (std::abs(Listener::told - plain.told) > plain.told / 100) {
        // The tolerance is a whole number: with 5,050 contacts in the plain world, a difference of
        // 50 passes and 51 fails.
        std::fprintf(stderr, "contacts: %d were told here, %d there\n", Listener::told, plain.told);
        return 1;
    }
    std::printf("contacts ratio %.3f growth %.1f\n", ratio, Median(growths));
    return 0;
}
