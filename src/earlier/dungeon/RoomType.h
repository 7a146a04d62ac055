#pragma once

namespace Zorvan::Game::Earlier {

enum class RoomType { normal, elite, midBoss, boss, random, rest, shop, enter, exit };

constexpr bool IsBattleRoomType(RoomType type) { return type != RoomType::enter; }
constexpr bool IsBossRoomType(RoomType type) { return type == RoomType::midBoss || type == RoomType::boss; }

} // namespace Zorvan::Game::Earlier
