/*
 * Sets enemies in a ring around the hero, lets them fight and saves a series of pictures, with the
 * cast and the timing read from environment variables.
 */
#include <cstdlib>
#include "RolesTest.h"
#include "engine/core/Text.h"
#include "game/shell/GameConfig.h"

namespace Zorvan::Game {

TEST_F(RolesTest, DISABLED_Film) {
    auto env = [](const char* n, const char* d) { return std::string(getenv(n) ? getenv(n) : d); };
    Begin();
    GameConfigAsset::Get()->debug.hero.autoRevive = env("DIE", "") == "";
    const auto kinds = Split(env("KINDS", "goblin"), ',');
    int i = 0;
    std::vector<EnemyBranch*> all;
    for (const auto& kind : kinds) {
        // The kinds share a full turn evenly. Of four, the second stands a quarter turn on, at
        // about (0, 2.8) from the spot.
        const float a = 6.283f * i++ / kinds.size();
        all.push_back(Summon(std::string(kind), Vec2(std::cos(a) * 4, std::sin(a) * 2.8f), std::stoi(env("GRADE", "0"))));
    }
    Driver::Play(std::stof(env("SKIP", "0")), 30);
    if (env("FIRE", "") != "") Driver::Hold("Fire0");
    if (env("DIE", "") != "") Hit(hero, {.value = 9999});
    if (env("KILL", "") != "") Hit(all[0], {.value = 99999});
    for (int n = 0; n < std::stoi(env("N", "12")); ++n) {
        Driver::Play(std::stof(env("DT", "0.3")), 30);
        // Counting from 100 keeps the names in order, f100 to f111 for twelve pictures.
        Driver::SavePicture(Concat(env("OUT", "."), "/f", 100 + n, ".png"));
    }
}

} // namespace Zorvan::Game
