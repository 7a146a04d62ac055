#include <filesystem>
#include <set>

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/GameTest.h"
#include "game/roles/RoleMovement.h"

namespace Zorvan::Game {
namespace {

class WalkTest : public GameTest {
protected:
    static constexpr Vec2 Ways[] = {{1, 0}, {1, 1}, {0, 1}, {-1, 1}, {-1, 0}, {-1, -1}, {0, -1}, {1, -1}};

    HeroBranch* hero = nullptr;

    Vec2 GetPlace() const { return hero->GetNode().GetPosition(); }
    bool IsFree(Vec2 place) const {
        hero->GetNode().SetPosition(Vec3(place, 0));
        std::vector<Ptr<Collider>> inTheWay;
        Physics::FindOverlaps(*hero->movement->collider,
                              {.layerMask = hero->movement->GetLayerMask(), .useTriggers = false}, inTheWay);
        return inTheWay.empty();
    }
    /// Walks in one direction until something stops the hero, or for so many units. Returns where that leads.
    Vec2 Walk(Vec2 from, Vec2 way, float distance) const {
        constexpr float Step = 0.1f;
        hero->GetNode().SetPosition(Vec3(from, 0));
        Vec2 before;
        do {
            before = GetPlace();
            hero->movement->MoveDelta(way, Step);
            distance -= Step;
        } while (distance > 0 && GetPlace() != before);
        return GetPlace();
    }
    /// Walks everywhere in the present room, and lists the places that hold the hero. Even a corner lets him go in
    /// three of eight directions. Whoever follows a wall until something stops him gets past it by also walking away
    /// from the wall.
    std::string FindTraps() const {
        std::string traps;
        std::set<std::pair<int, int>> seen;
        for (float x = -11.5f; x < 12; ++x)
            for (float y = -7.5f; y < 8; ++y) {
                if (!IsFree(Vec2(x, y))) continue;
                for (const Vec2 way : Ways) {
                    const Vec2 end = Walk(Vec2(x, y), way, 3);
                    if (!seen.emplace(RoundToInt(end.x * 5), RoundToInt(end.y * 5)).second) continue;
                    const auto leadsAway = [&](Vec2 out) { return Length(Walk(end, out, 1.6f) - end) > 0.8f; };
                    const auto isNook = [&](Vec2 wall) {
                        return way.x * way.y == 0 && !leadsAway(way) && !leadsAway(wall) && leadsAway(-wall) &&
                               !leadsAway(way - wall);
                    };
                    const Vec2 aside(-way.y, way.x);
                    if (std::ranges::count_if(Ways, leadsAway) < 3 || isNook(aside) || isNook(-aside))
                        traps += Concat(end.x, ",", end.y, " ");
                }
            }
        return traps;
    }
    /// Follows the walls into each corner of the present room, from both sides, and lists the ways out that are
    /// blocked.
    std::string FindDeadEnds() const {
        std::string blocked;
        for (const Vec2 corner : {Vec2(1, 1), Vec2(-1, 1), Vec2(-1, -1), Vec2(1, -1)}) {
            const Vec2 ways[] = {{corner.x, 0}, {0, corner.y}};
            for (int first : {0, 1}) {
                const Vec2 end = Walk(Walk(Vec2(0), ways[first], 20), ways[1 - first], 20);
                for (const Vec2 way : ways)
                    if (Length(Walk(end, -way, 1.6f) - end) < 1.5f)
                        blocked += Concat(end.x, ",", end.y, " to ", -way.x, ",", -way.y, "  ");
            }
        }
        return blocked;
    }
};

TEST_F(WalkTest, NothingInARoomHoldsTheHeroFast) {
    const TemporaryFolder content;
    content.Write("scenes/empty.json", R"({"children": {"Practice": {"from": "game/practice.json"}}})");
    Assets::AddFolder(content.GetPath());
    Driver::Load("empty");
    hero = WaitForDungeon();
    int count = 0;
    for (const std::string folder : {"rooms/", "dungeon/stages/"})
        for (const auto& file : std::filesystem::directory_iterator(ZORVAN_ASSETS "/" + folder)) {
            const std::string name = file.path().stem();
            if (!file.is_regular_file() || (folder != "rooms/" && !name.ends_with("_lair"))) continue;
            Node& room = Instantiate(*Assets::Load<Node>(folder + name + ".json"));
            EXPECT_EQ(FindTraps(), "") << name;
            EXPECT_EQ(name.ends_with("_lair") ? FindDeadEnds() : "", "") << name;
            room.DestroyNow();
            ++count;
        }
    EXPECT_EQ(count, 17);
}

} // namespace
} // namespace Zorvan::Game
