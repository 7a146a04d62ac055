#pragma once

#include <functional>
#include <span>
#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/Actor.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

/// A trigger around a hero or a servant. It lists the opponents inside it, from which the fighter picks its target.
class HeroSensor : public ActorComponent {
    ZORVAN_CLASS(HeroSensor, ActorComponent)
public:
    TypeEvent<Skill*> onCollect, onRemove;
    /// The bodies of the opponents inside the trigger, in the order in which they entered.
    std::vector<Ptr<Actor>> targets;
    Ptr<BattleCharacter> owner;

    /// Sets the owner. Nothing calls this.
    void Init(BattleCharacter& newOwner) { owner = &newOwner; }
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void RemoveNull() { std::erase(targets, nullptr); }
    /// Removes opponents that are dead or no longer exist.
    void Refresh();

    /// Returns the living target that is nearest to `from`, or null.
    static Skill* GetNearTarget(const Skill& from, std::span<const Ptr<Actor>> targets);
    /// Returns the nearest enemy in the room within sightDistance units and sightAngle degrees, or null. viewDirection
    /// must be the opposite of the direction in which to search. `condition` may be empty.
    static Skill* GetNearTarget(const Skill& from, Vec2 viewDirection, float sightDistance, float sightAngle,
                                std::span<const Ptr<Skill>> ignoreList = {},
                                const std::function<bool(Skill&)>& condition = {});

private:
    Skill* GetOpponent(const Collider& other) const;
};

} // namespace Zorvan::Game::Earlier
