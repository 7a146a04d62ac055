#pragma once

namespace Zorvan::Game::Earlier {

/// The places on a fighter at which skills and effects appear.
enum class CharacterSlotType {
    skillRoot = 0,
    orientationRoot = 10,
    body = 20,
    face = 25,
    arm = 30,
    hand = 35,
    foot = 50
};

} // namespace Zorvan::Game::Earlier
