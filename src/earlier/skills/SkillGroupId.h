#pragma once

namespace Zorvan::Game::Earlier {

/// The slots in which a hero or a servant holds skills. These names don't apply to monsters, whose skill groups are
/// numbered 0, 1 and 2.
enum class SkillGroupId {
    none = -1,
    body = 0,
    mainSpell = 1,
    subSpell = 2,
    dashSpell = 3,
    magicSpell = 4,
    mainWeapon = 5,
    subWeapon = 6,
    treasure0 = 7,
    treasure1 = 8,
    treasure2 = 9,
    amulet = 10,
    elixir = 11,
    rune = 12,
    passiveSpell = 13,
    count = 14,
};

} // namespace Zorvan::Game::Earlier
