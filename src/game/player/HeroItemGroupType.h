#pragma once

namespace Zorvan::Game {

/// The groups of the hero's inventory. Each group from Main to Talisman has a fire button.
enum class EHeroItemGroupType {
    None,
    Main,
    Sub,
    Dash,
    Magic,
    Passive,
    Contract,
    Talisman,
    Weapon,
    Jade,
    Amulet,
    Elixir,
    Plant,
    LimitBreak,
    Count
};

} // namespace Zorvan::Game
