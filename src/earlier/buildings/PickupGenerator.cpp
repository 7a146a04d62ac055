/*
 * Chooses the pickups that the current room offers and fills its chests with them. Init has to run
 * first, because it stores the game mode through which the room is found. Generate draws templates
 * by weight and hands them to the room's building generator, while SpawnPickupTrigger puts a copy
 * of a template into a chest. Drawing removes entries from the working lists, so these are filled
 * again from the content's lists before each draw.
 */
#include "earlier/buildings/PickupGenerator.h"

#include "earlier/buildings/BuildingGenerator.h"
#include "earlier/buildings/GateTrigger.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/buildings/PickupBuilding.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/Room.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(PickupPrior, pickup, prior, priceScale);
ZORVAN_RECORD(RandomRoomPickupGroup, group, prior);
ZORVAN_DESCRIBE(PickupGenerator) {
    ZORVAN_REQUIRED(pickupTrigger);
    ZORVAN_OPTIONAL(gateTrigger, majors, minors, rests, enters, battle, boss, shop, home, random, shopMajors,
                    shopMinors, finals, _randomPickupGroups);
}

Room* PickupGenerator::GetRoom() const { return gameMode->GetRoom(); }

void PickupGenerator::Init(BattleGameMode& mode) {
    gameMode = &mode;
    ResetPickupList();
    ResetPickup();
}

void PickupGenerator::ResetPickupList() {
    ListOf(PickupGroup::major) = majors;
    ListOf(PickupGroup::minor) = minors;
    ListOf(PickupGroup::rest) = rests;
    ListOf(PickupGroup::shop) = {shop};
    ListOf(PickupGroup::enter) = enters;
    ListOf(PickupGroup::middle) = {battle};
    ListOf(PickupGroup::boss) = {boss};
}

// Works on the lists that ResetPickupList has filled, so Init calls that function first.
void PickupGenerator::ResetPickup() {
    // A template is its own source. SpawnPickupTrigger can therefore follow the source of a
    // template or of a copy and reach the template in both cases.
    const auto markAsTemplate = [](Pickup* pickup) {
        if (pickup) pickup->source = pickup;
    };
    for (const std::vector<PickupPrior>& list : gatePickupList)
        std::ranges::for_each(list, markAsTemplate, &PickupPrior::pickup);
    std::ranges::for_each(finals, markAsTemplate);
    current = CollectionExtention::RandomElement(enters, std::mem_fn(&PickupPrior::prior)).pickup;
}

bool PickupGenerator::Generate() { return Generate(gameMode->roomGenerator->GetPickupGroups()); }

bool PickupGenerator::Generate(const std::vector<PickupGroup>& groups) {
    Room* room = GetRoom();
    if (!room) return false;
    // Only a list with "boss" as its single entry counts as the end of the run. A list such as
    // {boss, major} is drawn at random like the others.
    const bool isEndOfRun = groups == std::vector{PickupGroup::boss};
    if (isEndOfRun && Game_Deprecate::GetDefaultPlayer()->IsNewStage()) {
        room->MoveNext();
        return true;
    }
    if (room->buildingGenerator)
        room->buildingGenerator->Generate(*room, isEndOfRun ? std::vector<Pickup*>(finals.begin(), finals.end())
                                                            : GetRandomPickups(groups));
    return !room->chests.empty();
}

std::vector<Pickup*> PickupGenerator::GetRandomPickups(const std::vector<PickupGroup>& groups) {
    ResetPickupList();
    std::vector<Pickup*> pickups;
    for (const PickupGroup group : groups) {
        const int index = CollectionExtention::RandomElementAt(ListOf(group), std::mem_fn(&PickupPrior::prior));
        if (index < 0) continue;
        Pickup* picked = ListOf(group)[index].pickup;
        // The picked template leaves the lists of all requested groups. With {major, major}, the
        // second draw cannot return the first result, and if "majors" has one entry, the second
        // draw finds an empty list and is skipped.
        for (const PickupGroup other : groups)
            std::erase_if(ListOf(other), [&](const PickupPrior& entry) { return entry.pickup == picked; });
        if (picked) pickups.push_back(picked);
    }
    return pickups;
}

std::vector<Pickup*> PickupGenerator::GetAllPickups(const std::vector<PickupGroup>& groups) {
    ResetPickupList();
    std::vector<Pickup*> pickups;
    for (const PickupGroup group : groups)
        for (const PickupPrior& entry : ListOf(group))
            if (entry.pickup) pickups.push_back(entry.pickup);
    return pickups;
}

PickupGroup PickupGenerator::GetRandomGroup() const {
    return CollectionExtention::RandomElement(_randomPickupGroups, std::mem_fn(&RandomRoomPickupGroup::prior)).group;
}

void PickupGenerator::SpawnPickupTrigger(PickupBuilding& chest, Pickup& pickup) {
    PickupTrigger& trigger = Instantiate(*pickupTrigger, chest.slot);
    // A pickup without a source serves as the template itself.
    trigger.InitPickup(pickup.source ? *pickup.source : pickup, chest.pickupSlot);
    // The copy is made from the source, whose type may differ from that of the pickup passed in.
    trigger.pickup->type = pickup.type;
    trigger.pickup->Init(GetRoom()->GetItemGenerator());
    chest.Open(trigger);
}

} // namespace Zorvan::Game::Earlier
