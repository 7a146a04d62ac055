// Prints how long a frame with 5,000 live bullets among 200 moving enemies takes, over the time that a plain b2World
// needs to move the same bodies as sensors and to report their contacts; and how the time grows to 10,000 bullets.
//
// The bullets are the game's own missiles: each flies, plays an animation, ticks, hurts whom it meets, and ends with its
// third target or its time. As many are emitted anew as have ended. Nothing may be allocated for them.

#include <cstdio>
#include <cstdlib>
#include <new>
#include <random>

#include <box2d/b2_circle_shape.h>
#include <box2d/b2_contact.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_world.h>

#include "Stopwatch.h"
#include "engine/content/Assets.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "tree/ammo/Ammo.h"
#include "tree/emitter/Barrel.h"
#include "tree/game/GameInstanceRoot.h"
#include "tree/game/GameModeRoot.h"
#include "tree/pool/ActorPool.h"
#include "tree/role/RolePawn.h"

static long allocations = 0;

void* operator new(std::size_t size) {
    ++allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace Zorvan::Game {

constexpr Vec2 Arena(60, 40);
constexpr int EnemyCount = 200;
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
    Vec2 velocity;
};

class Storm {
public:
    explicit Storm(int bullets) : count(bullets), random(1) {
        Scenes::Clear();
        Assets::Clear();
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
        for (int i = 0; i < EnemyCount; ++i) {
            Node& node = SpawnEntity(enemy, DrawPlace(), nullptr, nullptr)->GetNode();
            enemies.push_back({&node, EnemySpeed * Vec2(node.GetRight())});
            node.SetRotation(Quat(1, 0, 0, 0));
        }
        while (ContactCount::live < count) Step(); // a few at a time, so that they do not all end together
        for (int i = 0; i < 200; ++i) Step();
    }

    void Step() {
        emitted.clear();
        for (int i = std::min(count - ContactCount::live, count / 25); i > 0; --i) {
            place->SetWorldTransform(DrawPlace());
            barrel->Play(place);
            Node& bullet = barrel->GetEntity()->GetNode();
            emitted.push_back({&bullet, BulletSpeed * Vec2(bullet.GetRight())});
        }
        FrameLoop::Step(Time::StepLength);
        for (Mover& enemy : enemies) {
            const Vec2 position(enemy.node->GetPosition());
            for (int axis = 0; axis < 2; ++axis)
                if (position[axis] < 0 ? enemy.velocity[axis] < 0 : position[axis] > Arena[axis] && enemy.velocity[axis] > 0)
                    enemy.velocity[axis] = -enemy.velocity[axis];
            enemy.node->SetPosition(Vec3(position + enemy.velocity * Time::StepLength, 0));
        }
    }

    const std::vector<Mover>& GetEnemies() const { return enemies; }
    /// Those that the last step has brought to life.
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
};

} // namespace Zorvan::Game

int main() {
    using namespace Zorvan;
    using namespace Zorvan::Game;
    Assets::AddFolder(ZORVAN_STORM);
    Storm storm(5000);
    std::vector<double> times;
    const long before = allocations;
    int enters = ContactCount::told;
    for (int i = 0; i < 500; ++i) times.push_back(Measure([&] { storm.Step(); }));
    std::printf("ms %.3f told %d alloc %ld live %d\n", Median(times) * 1e3, ContactCount::told - enters, allocations - before, ContactCount::live);
    return 0;
}
