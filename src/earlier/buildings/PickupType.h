#pragma once

namespace Zorvan::Game::Earlier {

/// The kind of a pickup. It decides which items are offered, and in which chest.
enum class PickupType {
    equip,
    spell,
    amulet,
    element,
    stele,
    crystal,
    plant,
    elixir,
    rune,
    vessel,
    stone,
    shop,
    enter,
    finalWeapon,
    finalSuite,
    finalPlant,
    finalExp,
    finalExpFree,
    count,
};

/// The lists from which a room picks its pickups.
enum class PickupGroup { major, minor, rest, shop, random, enter, middle, boss, count };

} // namespace Zorvan::Game::Earlier
