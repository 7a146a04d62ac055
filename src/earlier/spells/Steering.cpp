/*
 * Picks a direction for a character. A missing hero or controller counts as zero input, so the one
 * test at the end covers each case that falls back to the skill direction.
 */
#include "earlier/spells/Steering.h"

#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroController.h"

namespace Zorvan::Game::Earlier {

Vec2 GetSteeredDirection(const BattleCharacter& character) {
    const Hero* hero = character.As<Hero>();
    const HeroController* controller = hero ? hero->controller.Get() : nullptr;
    const Vec2 input = controller ? controller->GetInputAxis() : Vec2(0);
    return SamePlace(input, Vec2(0)) ? character.GetSkillDirection() : input;
}

} // namespace Zorvan::Game::Earlier
