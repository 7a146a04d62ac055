// Prints how long a frame with 5,000 live bullets among 200 moving enemies takes, over the time that a plain b2World
// needs to move the same bodies as sensors and to report their contacts; and how the time grows to 10,000 bullets.
//
// The bullets are the game's own missiles: each flies, plays an animation, ticks, hurts whom it meets, and ends with
// its third target or its time. As many are emitted anew as have ended. Nothing may be allocated for them.

#include <cstdio>
#include <cstdlib>
#include <random>
#include <unordered_map>

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_contact.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_world.h>

#include "Allocations.h"
#include "Stopwatch.h"
#include "engine/content/Assets.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "tree/ammo/Ammo.h"
#include "tree/emitter/Barrel.h"
#include "tree/domain/GameInstanceRoot.h"
#include "tree/domain/GameModeRoot.h"
#include "tree/pool/ActorPool.h"
#include "tree/pawn/RolePawn.h"

namespace Zorvan::Game {

constexpr Vec2 Arena(60, 40);
constexpr int EnemyCount = 200;
/// Steps until the storm is as it stays: bullets live for 100.
constexpr int WarmUp = 300;
constexpr float EnemySpeed = 1.5f, BulletSpeed = 8;

/// Counts the contacts that bullets are told of, and the bullets that are in the air.
class ContactCount : public Component {
    ZORVAN_CLASS(ContactCount, Component)
public:
    static inline int told = 0, live = 0;
    void OnEnable() override { ++live; }
    void OnDisable() override { --live; }
    void OnTriggerEnter(Collider&) override { ++told; }
};
ZORVAN_DESCRIBE(ContactCount) {}

/// Something that moves in a straight line.
struct Mover {
    Node* node;
    Vec2 start, velocity;

    Mover(Node& node, float speed) : node(&node), start(node.GetPosition()), velocity(speed * Vec2(node.GetRight())) {}
};

class Storm {
public:
    explicit Storm(int bullets) : count(bullets), random(1) {
        Node::Make("Game").Add<GameInstanceRootBranch>().Edit();
        Node& mode = Node::Make("Mode");
        auto& root = mode.Add<GameModeRootBranch>();
        auto& pool = Node::Make("Pool", &mode).Add<ActorPool>();
        pool.Edit();
        const Ptr<ActorPool> reference = &pool;
        root.GetType().FindField("actorPool")->Set(&root, &reference);
        GameInstanceRootBranch::Get()->SetGameMode(&root);

        barrel = New<BarrelLeaf>();
        barrel->SetObject(&pool);
        barrel->SetAmmoClass(Assets::Load<AmmoAbility>("bullet.json"));
        barrel->Construct();
        barrel->Init();
        auto* enemy = Assets::Load<RolePawn>("enemy.json");
        for (int i = 0; i < EnemyCount; ++i)
            enemies.emplace_back(SpawnEntity(enemy, DrawPlace(), nullptr, nullptr)->GetNode(), EnemySpeed);
    }

    void SetCount(int value) { count = value; }
    void Step() {
        emitted.clear();
        // A few at a time, so that those of the first moments do not all end together.
        for (int i = std::min(count - ContactCount::live, count / 50); i > 0; --i) Emit();
        FrameLoop::Step(Time::StepLength);
        for (Mover& enemy : enemies) Walk(enemy);
    }

    const std::vector<Mover>& GetEnemies() const { return enemies; }
    /// The bullets that the last step has brought to life.
    const std::vector<Mover>& GetEmitted() const { return emitted; }

private:
    int count;
    std::mt19937 random;
    BarrelLeaf* barrel;
    Ref<FTransformProbeContext> place = MakeRef<FTransformProbeContext>();
    std::vector<Mover> enemies, emitted;

    FTransform DrawPlace() {
        auto draw = [&](float high) { return std::uniform_real_distribution<float>(0, high)(random); };
        const Vec3 position(draw(Arena.x), draw(Arena.y), 0);
        return FTransform(RotationZ(draw(360)), position);
    }
    void Emit() {
        place->SetWorldTransform(DrawPlace());
        barrel->Play(place);
        emitted.emplace_back(barrel->GetEntity()->GetNode(), BulletSpeed);
    }
    /// On, or back at the border.
    static void Walk(Mover& enemy) {
        const Vec3 position = enemy.node->GetPosition();
        for (int axis = 0; axis < 2; ++axis)
            if (position[axis] < 0 || position[axis] > Arena[axis])
                enemy.velocity[axis] = std::copysign(enemy.velocity[axis], Arena[axis] / 2 - position[axis]);
        enemy.node->SetPosition(position + Vec3(enemy.velocity * Time::StepLength, 0));
    }
};

/// The same bodies in a b2World, which does nothing but move them and report their contacts.
class PlainWorld : b2ContactListener {
public:
    int told = 0;

    PlainWorld() : world(b2Vec2(0, 0)) { world.SetContactListener(this); }

    /// Takes over what is not the world's own doing: new bullets, and enemies that have turned back.
    void Follow(const Storm& storm) {
        for (const Mover& bullet : storm.GetEmitted()) {
            b2Body& body = BodyOf(bullet, true);
            body.SetTransform(b2Vec2(bullet.start.x, bullet.start.y), 0);
            body.SetLinearVelocity(b2Vec2(bullet.velocity.x, bullet.velocity.y));
        }
        for (const Mover& enemy : storm.GetEnemies())
            BodyOf(enemy, false).SetLinearVelocity(b2Vec2(enemy.velocity.x, enemy.velocity.y));
    }
    void Step() { world.Step(Time::StepLength, 8, 3); }

private:
    b2World world;
    std::unordered_map<const Node*, b2Body*> bodies;

    b2Body& BodyOf(const Mover& mover, bool isBullet) {
        b2Body*& body = bodies[mover.node];
        if (body) return *body;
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

/// The time of a step with so many bullets.
double MeasureStep(Storm& storm, int bullets) {
    storm.SetCount(bullets);
    for (int i = 0; i < WarmUp; ++i) storm.Step();
    std::vector<double> times;
    for (int i = 0; i < 100; ++i) times.push_back(Measure([&] { storm.Step(); }));
    return Median(times);
}

} // namespace Zorvan::Game

int main() {
    using namespace Zorvan;
    using namespace Zorvan::Game;
    Assets::AddFolder(ZORVAN_STORM);
    Storm storm(5000);
    PlainWorld plain;
    std::vector<double> ratios, growths;
    long asked = 0;
    for (int i = 0; i < WarmUp + 500; ++i) {
        const long before = allocations;
        const double time = Measure([&] { storm.Step(); });
        const long after = allocations;
        plain.Follow(storm);
        const double plainTime = Measure([&] { plain.Step(); });
        if (i < WarmUp) continue;
        if (i == WarmUp) ContactCount::told = plain.told = 0;
        asked += after - before;
        ratios.push_back(time / plainTime);
    }
    if (asked > 0) {
        std::fprintf(stderr, "bullet_storm: steady play has allocated memory %ld times\n", asked);
        return 1;
    }
    // The times say something only when both have seen the same contacts, but for those of bullets that have just
    // ended.
    if (std::abs(ContactCount::told - plain.told) > plain.told / 20) {
        std::fprintf(stderr, "bullet_storm: %d contacts were told here, %d there\n", ContactCount::told, plain.told);
        return 1;
    }
    for (int i = 0; i < 3; ++i) {
        const double few = MeasureStep(storm, 5000);
        growths.push_back(MeasureStep(storm, 10000) / few);
    }
    std::printf("bullet_storm ratio %.2f growth %.2f\n", Median(ratios), Median(growths));
    return 0;
}
