// Prints how long a frame with 5,000 live bullets among 200 moving enemies takes, over the time that a plain b2World
// needs to move the same bodies as sensors and to report their contacts; and how the time grows to 10,000 bullets.
//
// The bullets stand on the tree alone: each flies, plays an animation, ticks, hurts whom it meets, and ends with
// its third target or its time. As many are emitted anew as have ended. Nothing may be allocated for them.

#include <cstdio>
#include <cstdlib>
#include <random>

#include "Allocations.h"
#include "PlainWorld.h"
#include "PoolScene.h"
#include "StormCast.h"
#include "engine/content/Assets.h"
#include "engine/scene/FrameLoop.h"
#include "tree/emitter/Barrel.h"
#include "tree/pawn/RolePawn.h"

namespace Zorvan::Game {

constexpr Vec2 Arena(60, 40);
constexpr int EnemyCount = 200;
/// Steps until the storm is as it stays: bullets live for 100.
constexpr int WarmUp = 300;
constexpr float EnemySpeed = 1.5f, BulletSpeed = 8;

class Storm {
public:
    explicit Storm(int bullets) : count(bullets), random(1) {
        ActorPool& pool = MakePoolScene();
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
    /// Returns the bullets that the last step has brought to life.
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
    /// Moves an enemy on, or turns it back at the border.
    static void Walk(Mover& enemy) {
        const Vec3 position = enemy.node->GetPosition();
        for (int axis = 0; axis < 2; ++axis)
            if (position[axis] < 0 || position[axis] > Arena[axis])
                enemy.velocity[axis] = std::copysign(enemy.velocity[axis], Arena[axis] / 2 - position[axis]);
        enemy.node->SetPosition(position + Vec3(enemy.velocity * Time::StepLength, 0));
    }
};

} // namespace Zorvan::Game

int main() {
    using namespace Zorvan;
    using namespace Zorvan::Game;
    Assets::AddFolder(ZORVAN_STORM);
    Storm storm(5000);
    PlainWorld plain;
    std::vector<double> ratios;
    long asked = 0;
    for (int i = 0; i < WarmUp + 500; ++i) {
        const long before = allocations;
        const double time = Measure([&] { storm.Step(); });
        const long after = allocations;
        plain.Follow(storm.GetEmitted(), storm.GetEnemies());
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
    std::printf("bullet_storm ratio %.2f growth %.2f\n", Median(ratios), MeasureGrowth(storm, 5000, WarmUp));
    return 0;
}
