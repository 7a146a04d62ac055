#pragma once

namespace Zorvan::Game::Earlier {

/// Says which window a station of home opens.
enum class CultivationType { none, cultivate, equip, elixir, vessel, gacha, dungeon };

} // namespace Zorvan::Game::Earlier
