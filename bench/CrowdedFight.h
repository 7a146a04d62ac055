#pragma once

#include <cstdio>
#include <random>

#include "Allocations.h"
#include "PlainWorld.h"
#include "engine/content/Assets.h"
#include "engine/core/Log.h"
#include "engine/host/Driver.h"
#include "engine/scene/FrameLoop.h"

namespace Zorvan::Game {

/// Thousands of the hero's bullets among many enemies, measured against a PlainWorld that does the same moves. A
/// subclass sets the fight up in one of the two games.
class CrowdedFight {
public:
    virtual ~CrowdedFight() = default;

    /// Plays a fight and prints its line. Returns the program's exit code.
    template<class Fight> static int Run(const char* name) {
        Log::SetPrintLevel(LogLevel::Warning);
        Assets::AddFolder(ZORVAN_ASSETS);
        Assets::AddFolder(ZORVAN_FIGHT);
        Driver::Open();
        const bool wasFight = Fight().Race(name);
        Driver::Close();
        return wasFight ? 0 : 1;
    }

    void SetCount(int value) { count = value; }
    void Step() {
        emitted.clear();
        // A few at a time, so that those of the first moments do not all end together.
        for (int i = std::min(count - ContactCount::live, count / 50); i > 0; --i)
            emitted.emplace_back(Emit(), BulletSpeed);
        Tend();
        FrameLoop::Step(Time::StepLength);
    }

protected:
    static constexpr int EnemyCount = 150;

    /// Shoots one bullet from a random place, and returns it.
    virtual Node& Emit() = 0;
    /// Keeps the fight going; it is called before each step.
    virtual void Tend() = 0;
    virtual std::vector<Node*> GetEnemies() const = 0;

    Vec2 DrawPlace() { return {Draw(Arena.x), Draw(Arena.y)}; }
    Quat DrawRotation() { return RotationZ(Draw(360)); }

private:
    /// As large as that of the bullet storm, around the hero.
    static constexpr Vec2 Arena{60, 40};
    static constexpr int BulletCount = 3000;
    /// Steps until the fight is as it stays, and the steps that are measured then.
    static constexpr int WarmUp = 3000, Measured = 500;
    static constexpr float BulletSpeed = 8;

    int count = BulletCount;
    int fallen = 0; ///< The enemies that have gone since the measuring began.
    std::mt19937 random{1};
    std::vector<Mover> enemies, emitted;

    float Draw(float range) { return std::uniform_real_distribution<float>(-range / 2, range / 2)(random); }

    /// Hands on what the last step has done.
    void Lead(PlainWorld& plain) {
        plain.RemoveGone();
        std::vector<Mover> before = std::exchange(enemies, {});
        for (Node* node : GetEnemies()) {
            Mover& enemy = enemies.emplace_back(*node, 0);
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

    /// Returns false when nobody was hit or has fallen.
    bool Race(const char* name) {
        emitted.reserve(BulletCount);
        PlainWorld plain;
        std::vector<double> ratios;
        long asked = 0;
        for (int i = 0; i < WarmUp + Measured; ++i) {
            if (i == WarmUp) ContactCount::told = fallen = 0;
            const long before = allocations;
            const double time = Measure([&] { Step(); });
            const long after = allocations;
            Lead(plain);
            const double plainTime = Measure([&] { plain.Step(); });
            if (i < WarmUp) continue;
            asked += after - before;
            ratios.push_back(time / plainTime);
        }
        if (ContactCount::told == 0 || fallen == 0) {
            std::fprintf(stderr, "%s: that was none, with %d contacts and %d fallen\n", name, ContactCount::told,
                         fallen);
            return false;
        }
        std::printf("%s ratio %.2f growth %.2f allocations %.2f\n", name, Median(ratios),
                    MeasureGrowth(*this, BulletCount, 300), static_cast<double>(asked) / Measured);
        return true;
    }
};

} // namespace Zorvan::Game
