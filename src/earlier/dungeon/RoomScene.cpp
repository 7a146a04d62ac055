/*
 * Turns a RoomOrder into a planned room, rolling its pickup groups anew at each BuildPickups call.
 */
#include "earlier/dungeon/RoomScene.h"

#include "earlier/dungeon/Room.h"

namespace Zorvan::Game::Earlier {

Room* RoomScene::GetRoomSource() const { return roomHandle->roomSource; }

void RoomScene::BuildPickups(const RoomOrder& roomOrder) {
    roomType = roomOrder.roomType;
    pickupGroups = RollPickupGroups(roomOrder.pickupGroups);
}

} // namespace Zorvan::Game::Earlier
