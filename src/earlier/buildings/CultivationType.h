#pragma once

namespace Zorvan::Game::Earlier {

/// The kind of a station of the home base. It decides which window the station opens.
enum class CultivationType { none, cultivate, equip, elixir, vessel, gacha, dungeon };

} // namespace Zorvan::Game::Earlier
