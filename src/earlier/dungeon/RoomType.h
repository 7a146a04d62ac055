#pragma once

namespace Zorvan::Game::Earlier {

/// The purpose of a room in a run. It decides which template the room uses and which gate leads to it.
enum class RoomType { normal, elite, midBoss, boss, random, rest, shop, enter, exit };

constexpr bool IsBattleRoomType(RoomType type) { return type != RoomType::enter; }
constexpr bool IsBossRoomType(RoomType type) { return type == RoomType::midBoss || type == RoomType::boss; }

} // namespace Zorvan::Game::Earlier
