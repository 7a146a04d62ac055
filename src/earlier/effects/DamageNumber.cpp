/*
 * Turns the hit in `damage` into a floating text. The Play that takes a position chooses the text
 * and the template from the hit's state, has the inherited Play spawn the copy, and then adjusts
 * its color, marks and height. It must fill `text` before the spawn, because the copy takes its
 * text from there. currentLayer is kept between hits to spread the numbers.
 */
#include "earlier/effects/DamageNumber.h"

#include <algorithm>

#include "earlier/damage/Damage.h"
#include "earlier/screens/battle/FloatingNumberWidget.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(DamageColorDefinition, normal, direct, critical, weapon, vigor, metal, elect, wind, flower, ice, poison,
              fire, earth, voidance, health, mana, hurt);
ZORVAN_FIELDS(DamageNumber, criticalWidget, directWidget, healthWidget, manaWidget, manaOutWidget, _evadeText,
              manaOutText, _colorDefinition);

DamageNumber::DamageNumber() = default;
DamageNumber::~DamageNumber() = default;

FloatingNumberWidget* DamageNumber::Play(const FloatingNumberWidget* original) {
    FloatingNumberWidget* number = FloatingNumber::Play(original);
    // This height is for texts played straight from a template. The damage number replaces it with
    // the height of its layer.
    if (number) number->offsetY = 1;
    return number;
}

void DamageNumber::Play(Vec3, const Quat&) {
    if (!damage) return;
    const bool isEvaded = damage->defenceState == DefenceState::evade;
    // A hit below 1 shows nothing, but an evaded hit shows its text whatever the value is.
    if (!isEvaded && damage->value < 1) return;
    text = isEvaded ? _evadeText.GetText() : std::to_string(damage->value);

    const DamageState state = damage->state;
    const FloatingNumberWidget* original = state == DamageState::direct ? directWidget : widget;
    // A directCritical hit shares the critical template and differs by its "!!". A plain critical
    // hit gets no mark.
    if (state == DamageState::critical || state == DamageState::directCritical) original = criticalWidget;
    FloatingNumberWidget* number = Play(original);
    if (!number) return;
    SetDamageColor(*number);
    if (state == DamageState::direct) number->text += "!";
    if (state == DamageState::directCritical) number->text += "!!";
    // The offsets run through 2, 3, 4, 5 and 6, then start at 2 again. The layer advances only if
    // a number was really spawned.
    number->offsetY = static_cast<float>(currentLayer + 2) * LayerHeight;
    currentLayer = (currentLayer + 1) % LayerMax;
}

void DamageNumber::SetDamageColor(FloatingNumberWidget& number) const {
    if (!_colorDefinition || !damage) return;
    const auto isOf = [&](DamageCategory category) { return std::ranges::count(damage->categories, category) > 0; };
    // Categories win over elements: a weapon hit with the fire element gets the weapon color. If
    // there are several elements, the first one decides.
    if (isOf(DamageCategory::weapon))
        number.color = _colorDefinition->weapon;
    else if (isOf(DamageCategory::vigor))
        number.color = _colorDefinition->vigor;
    else if (!damage->elements.empty())
        number.color = GetElementColor(damage->elements.front(), *_colorDefinition);
    else
        number.color = _colorDefinition->normal;
}

Color DamageNumber::GetElementColor(ElementType element, const DamageColorDefinition& definition) {
    switch (element) {
    case ElementType::metal: return definition.metal;
    case ElementType::electric: return definition.elect;
    case ElementType::wood:
    case ElementType::wind: return definition.wind;
    case ElementType::flower: return definition.flower;
    case ElementType::water:
    case ElementType::ice: return definition.ice;
    case ElementType::poison: return definition.poison;
    case ElementType::fire: return definition.fire;
    case ElementType::earth: return definition.earth;
    case ElementType::voidance: return definition.voidance;
    default: return definition.normal;
    }
}

} // namespace Zorvan::Game::Earlier
