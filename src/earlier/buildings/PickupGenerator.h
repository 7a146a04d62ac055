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

/// The template of a pickup, and the weight with which it is picked at random.
struct PickupPrior {
    Ptr<Pickup> pickup;
    int prior = 10;
    float priceScale = 1; ///< Content may set it, but nothing uses it.

    static void Describe(RecordBuilder<PickupPrior>& record);
};

/// A group of pickups, and the weight with which it is picked at random.
struct RandomRoomPickupGroup {
    PickupGroup group = PickupGroup::major;
    int prior = 0;

    static void Describe(RecordBuilder<RandomRoomPickupGroup>& record);
};

/// Decides what a room offers after it has been cleared. The pickups come from a list for each PickupGroup.
class PickupGenerator : public ActorComponent {
    ZORVAN_CLASS(PickupGenerator, ActorComponent)
public:
    Ptr<GateTrigger> gateTrigger;     ///< Content may set it, but nothing uses it.
    Ptr<PickupTrigger> pickupTrigger; ///< The template of the trigger that each chest gets.
    std::vector<PickupPrior> majors, minors, rests, enters;
    PickupPrior battle;                   ///< The only pickup of the group "middle".
    PickupPrior boss, shop, home, random; ///< Content may set "home" and "random", but nothing uses them.
    std::vector<PickupPrior> shopMajors, shopMinors;
    /// Offered in the last room of a run. This is the room whose only pickup group is "boss".
    std::vector<Ptr<Pickup>> finals;

    Ptr<Pickup> current; ///< Picked at random from "enters" by ResetPickup.
    Ptr<BattleGameMode> gameMode;

    Room* GetRoom() const;

    void Init(BattleGameMode& mode);
    void ResetPickupList();
    void ResetPickup();

    /// Creates the chests with the rewards in the current room. Returns false if there are no rewards. Then the caller
    /// must open the way to the next room.
    bool Generate();
    bool Generate(const std::vector<PickupGroup>& groups);
    /// Picks at most one pickup template at random for each of the groups. No template is picked twice.
    std::vector<Pickup*> GetRandomPickups(const std::vector<PickupGroup>& groups);
    /// Returns the templates of all groups. Only tests call this function.
    std::vector<Pickup*> GetAllPickups(const std::vector<PickupGroup>& groups);
    PickupGroup GetRandomGroup() const;
    /// Puts a copy of the pickup into the chest, together with a trigger that selects it.
    void SpawnPickupTrigger(PickupBuilding& chest, Pickup& pickup);

private:
    std::vector<RandomRoomPickupGroup> _randomPickupGroups;
    /// A list of pickups for each PickupGroup. The list for PickupGroup::count is always empty.
    std::array<std::vector<PickupPrior>, static_cast<std::size_t>(PickupGroup::count) + 1> gatePickupList;

    std::vector<PickupPrior>& ListOf(PickupGroup group) { return gatePickupList[static_cast<std::size_t>(group)]; }
};

} // namespace Zorvan::Game::Earlier
