#pragma once

#include <unordered_map>
#include <vector>

#include "engine/scene/Node.h"

namespace Zorvan {
class SpriteRenderer;
}

namespace Zorvan::Game {

/// What a player sees of a fight: enemies, their bullets and the warnings on the floor. How things move is judged from
/// one look to the next.
class Dangers {
public:
    struct Danger {
        Vec2 place, velocity;
        /// Units around its place in which it hurts.
        float radius;
    };

    virtual ~Dangers() = default;

    /// Takes in the fight anew, so many seconds of game time after the last look.
    void Look(float seconds);
    /// Returns how bad it is to walk on from a place for half a second: 0 is safe, 1 about one sure hit.
    float Judge(Vec2 place, Vec2 velocity) const;
    /// The places of the enemies that are alive.
    const std::vector<Vec2>& GetEnemies() const { return enemies; }

protected:
    /// Adds all that is in the scene now.
    virtual void Spot() = 0;
    void AddEnemy(const Node& node, Vec2 place);
    /// Skips a bullet that cannot hit now.
    void AddBullet(const Node& node);
    void AddWarning(const SpriteRenderer& mark);

private:
    std::vector<Danger> dangers;
    std::vector<Vec2> enemies;
    std::unordered_map<const Node*, Vec2> places, placesBefore;
    float sinceLastLook = 0; ///< Seconds.

    /// Remembers where something is, and returns its velocity.
    Vec2 Track(const Node& node, Vec2 place);
    /// Adds something long as a row of round dangers.
    void AddBox(Vec2 middle, Vec2 along, Vec2 size, Vec2 velocity);
};

} // namespace Zorvan::Game
