#pragma once

namespace Zorvan::Game::Earlier {

/// Says from which list a pickup offers its items, and in which chest it lies.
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

/// The tables from which a room picks its pickups.
enum class PickupGroup { major, minor, rest, shop, random, enter, middle, boss, count };

} // namespace Zorvan::Game::Earlier
