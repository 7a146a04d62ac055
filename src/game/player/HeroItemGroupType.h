#pragma once

namespace Zorvan::Game {

/// Where an item goes in the hero's inventory. The first seven groups after None each have a button.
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
