#pragma once

#include <functional>
#include <span>
#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

/// Collects the opponents within its trigger, from which a hero or a servant picks its target.
class HeroSensor : public ActorComponent {
    ZORVAN_CLASS(HeroSensor, ActorComponent)
public:
    TypeEvent<Skill*> onCollect, onRemove;
    std::vector<Ptr<Actor>> targets; ///< The opponents' bodies, in the order in which they came.
    Ptr<BattleCharacter> owner;

    void Init(BattleCharacter& newOwner) { owner = &newOwner; }
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void RemoveNull() { std::erase(targets, nullptr); }
    /// Forgets those that are gone or dead.
    void Refresh();

    /// Returns the nearest of the targets whose owner is alive, or null.
    static Skill* GetNearTarget(const Skill& from, std::span<const Ptr<Actor>> targets);
    /// Returns the nearest enemy of the room within a distance and an angle in degrees, or null. The angle lies between
    /// the view direction and the way from the enemy to the searcher, so the search looks backwards. The condition may
    /// be empty.
    static Skill* GetNearTarget(const Skill& from, Vec2 viewDirection, float sightDistance, float sightAngle,
                                std::span<const Ptr<Skill>> ignoreList = {},
                                const std::function<bool(Skill&)>& condition = {});

private:
    Skill* GetOpponent(const Collider& other) const;
};

} // namespace Zorvan::Game::Earlier
