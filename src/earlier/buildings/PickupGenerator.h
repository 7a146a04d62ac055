#pragma once

#include <array>
#include <vector>

#include "earlier/Forward.h"
#include "earlier/buildings/PickupType.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

class GateTrigger;
class PickupBuilding;
class PickupTrigger;

/// A pickup's template with its weight.
struct PickupPrior {
    Ptr<Pickup> pickup;
    int prior = 10;
    float priceScale = 1;

    static void Describe(RecordBuilder<PickupPrior>& record);
};

/// A group of pickups with its weight, for rooms whose group is picked at random.
struct RandomRoomPickupGroup {
    PickupGroup group = PickupGroup::major;
    int prior = 0;

    static void Describe(RecordBuilder<RandomRoomPickupGroup>& record);
};

/// Picks what a cleared room offers, from a table for each group of pickups.
class PickupGenerator : public ActorComponent {
    ZORVAN_CLASS(PickupGenerator, ActorComponent)
public:
    Ptr<GateTrigger> gateTrigger;
    Ptr<PickupTrigger> pickupTrigger; ///< The template that each chest gets.
    std::vector<PickupPrior> majors, minors, rests, enters;
    PickupPrior battle; ///< The only pickup of the group "middle".
    PickupPrior boss, shop, home, random;
    std::vector<PickupPrior> shopMajors, shopMinors;
    std::vector<Ptr<Pickup>> finals; ///< What a room offers whose only group is "boss".

    Ptr<Pickup> current; ///< One of the enters, picked at the last reset.
    Ptr<BattleGameMode> gameMode;

    Room* GetRoom() const;

    void Init(BattleGameMode& mode);
    void ResetPickupList();
    void ResetPickup();

    /// Places the rewards in the current room. Returns false when there are none and the room still has to move on.
    bool Generate();
    bool Generate(const std::vector<PickupGroup>& groups);
    /// Picks at most one template for each group, and none twice.
    std::vector<Pickup*> GetRandomPickups(const std::vector<PickupGroup>& groups);
    std::vector<Pickup*> GetAllPickups(const std::vector<PickupGroup>& groups);
    PickupGroup GetRandomGroup() const;
    /// Puts a copy of the pickup into a chest, with a trigger that selects it.
    void SpawnPickupTrigger(PickupBuilding& chest, Pickup& pickup);

private:
    std::vector<RandomRoomPickupGroup> _randomPickupGroups;
    /// Has a list for each group, and an empty one for the value "count".
    std::array<std::vector<PickupPrior>, static_cast<std::size_t>(PickupGroup::count) + 1> gatePickupList;

    std::vector<PickupPrior>& ListOf(PickupGroup group) { return gatePickupList[static_cast<std::size_t>(group)]; }
};

} // namespace Zorvan::Game::Earlier
