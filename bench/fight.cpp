// Prints how long a frame of the real game takes with 3,000 live bullets among 150 enemies, over the time that a plain
// b2World needs to move the same bodies as sensors and to report their contacts; how the time grows to 6,000 bullets;
// and how often a frame asks for memory. Nothing is drawn.
//
// The bullets are the hero's bolts, with trail, damage, sparks and numbers. The enemies have their minds: they run at
// the hero and strike, fall, are parked and come back. The hero is healed as fast as it is hurt.

#include <cstdio>
#include <random>

#include "Allocations.h"
#include "PlainWorld.h"
#include "engine/content/Assets.h"
#include "engine/core/Log.h"
#include "engine/host/Driver.h"
#include "engine/scene/FrameLoop.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/emitters/BattleBarrel.h"
#include "game/items/ItemChunk.h"
#include "game/items/wands/HeroWand.h"
#include "game/player/HeroInventory.h"
#include "game/practice/PracticeMode.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemyGrade.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

/// As large as that of the bullet storm, around the hero.
constexpr Vec2 Arena(60, 40);
constexpr int BulletCount = 3000, EnemyCount = 150;
/// Steps until the fight is as it stays, and the steps that are measured then.
constexpr int WarmUp = 3000, Measured = 500;
constexpr float BulletSpeed = 8;

class Fight {
public:
    /// The enemies that have gone since the fight began.
    int fallen = 0;

    Fight() {
        CommonGameModeBranch::SetSeedSource([] { return 1; });
        Driver::Load("fight");
        Driver::Play(3); // the hero appears
        const std::array kinds = {"goblin", "skeleton", "rat", "archer", "bat"};
        for (int i = 0; i < EnemyCount; ++i) {
            const std::string kind = std::string("enemies/") + kinds[i % kinds.size()] + "/grades.json";
            PracticeModeBranch::Get()->Invite({Assets::Load<EnemyGradeAsset>(kind), 0, DrawPlace()});
        }
        auto* wandClass = Assets::Load<HeroWandChunk>("wand.json");
        wandClass->LoadData();
        auto* item = ItemSourceChunk::SpawnItem<CommonItemChunk>(wandClass, nullptr, nullptr, nullptr);
        HeroInventoryLeaf::Get()->AddItem(item);
        item->SetRoleObject(HeroBranch::Get());
        item->GetHeroWand()->Mount();
        barrel = item->GetHeroWand()->GetBarrel();
        emitted.reserve(BulletCount);
    }

    void SetCount(int value) { count = value; }
    void Step() {
        emitted.clear();
        // A few at a time, so that those of the first moments do not all end together.
        for (int i = std::min(count - ContactCount::live, count / 50); i > 0; --i) Emit();
        HeroBranch::Get()->GetHeroState()->AddHealthFraction(1);
        FrameLoop::Step(Time::StepLength);
    }

    /// Hands on what the last step has done.
    void Lead(PlainWorld& plain) {
        std::vector<Mover> before = std::exchange(enemies, {});
        for (const EnemyPawnChunk* pawn : EnemyDirectorLeaf::Get()->GetEnemyPawns()) {
            Mover& enemy = enemies.emplace_back(pawn->GetNode(), 0);
            const auto known = std::ranges::find(before, enemy.node, &Mover::node);
            const bool hasWalked = known != before.end() && Length(enemy.start - known->start) < 1;
            if (hasWalked)
                enemy.velocity = (enemy.start - known->start) / Time::StepLength;
            else
                plain.Place(enemy);
            fallen += !hasWalked && before.size() > 0;
        }
        plain.Follow(emitted, enemies);
    }

private:
    int count = BulletCount;
    std::mt19937 random{1};
    BarrelLeaf* barrel;
    std::vector<Mover> enemies, emitted;

    float Draw(float range) { return std::uniform_real_distribution<float>(-range / 2, range / 2)(random); }
    Vec2 DrawPlace() { return {Draw(Arena.x), Draw(Arena.y)}; }
    void Emit() {
        // The barrel fires from the hero's hand; its trail begins where the bullet is in its first frame.
        barrel->Play(nullptr);
        Node& bullet = barrel->GetEntity()->GetNode();
        bullet.SetPosition(Vec3(DrawPlace(), 0));
        bullet.SetRotation(RotationZ(Draw(360)));
        emitted.emplace_back(bullet, BulletSpeed);
    }
};

} // namespace Zorvan::Game

int main() {
    using namespace Zorvan;
    using namespace Zorvan::Game;
    Log::SetPrintLevel(LogLevel::Warning);
    Assets::AddFolder(ZORVAN_ASSETS);
    Assets::AddFolder(ZORVAN_FIGHT);
    Driver::Open();
    Fight fight;
    PlainWorld plain;
    std::vector<double> ratios;
    long asked = 0;
    for (int i = 0; i < WarmUp + Measured; ++i) {
        if (i == WarmUp) ContactCount::told = fight.fallen = 0;
        const long before = allocations;
        const double time = Measure([&] { fight.Step(); });
        const long after = allocations;
        fight.Lead(plain);
        const double plainTime = Measure([&] { plain.Step(); });
        if (i < WarmUp) continue;
        asked += after - before;
        ratios.push_back(time / plainTime);
    }
    if (ContactCount::told == 0 || fight.fallen == 0) {
        std::fprintf(stderr, "fight: that was none, with %d contacts and %d fallen\n", ContactCount::told,
                     fight.fallen);
        return 1;
    }
    std::printf("fight ratio %.2f growth %.2f allocations %.2f\n", Median(ratios),
                MeasureGrowth(fight, BulletCount, 300), static_cast<double>(asked) / Measured);
    Driver::Close();
    return 0;
}
