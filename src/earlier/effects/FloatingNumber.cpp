#include "earlier/effects/FloatingNumber.h"

#include "earlier/screens/battle/FloatingNumberWidget.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "framework/actors/GameMode.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(FloatingNumber, widget, slot, text);

void FloatingNumber::OnCreate() {
    if (!slot) slot = &GetNode();
}

void FloatingNumber::Play() {
    EffectPlayer::Play();
    Play(widget);
}

FloatingNumberWidget* FloatingNumber::Play(const FloatingNumberWidget* original) {
    if (!original) return nullptr;
    constexpr float InFrontOfAll = -10;
    const Vec3 from = (slot ? *slot : GetNode()).GetPosition();
    const Vec3 position(from.x + original->offsetX.Get(), from.y, InFrontOfAll);
    // The text isn't a child of the character, since the character may turn, or die before the text is gone.
    GameMode* mode = GameMode::GetInstance();
    FloatingNumberWidget& number =
        Instantiate(*original, position, Quat(1, 0, 0, 0), mode ? &mode->GetNode() : nullptr);
    number.text = text;
    return &number;
}

} // namespace Zorvan::Game::Earlier
