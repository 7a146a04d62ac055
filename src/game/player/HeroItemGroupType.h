#pragma once

namespace Zorvan::Game {

/// The groups of the hero's inventory. Each of the first seven after None has a button.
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
