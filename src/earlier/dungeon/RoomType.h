#pragma once

namespace Zorvan::Game::Earlier {

/// Says what a room of a run is for. Gates show it, and the template of the room is chosen by it.
enum class RoomType { normal, elite, midBoss, boss, random, rest, shop, enter, exit };

constexpr bool IsBattleRoomType(RoomType type) { return type != RoomType::enter; }
constexpr bool IsBossRoomType(RoomType type) { return type == RoomType::midBoss || type == RoomType::boss; }

} // namespace Zorvan::Game::Earlier
