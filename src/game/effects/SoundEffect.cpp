/*
 * Picks the clip and the delay of a sound at random from its settings.
 */
#include "game/effects/SoundEffect.h"

#include "engine/core/CheckedField.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FSoundEffectData::Variant, value, priority);
ZORVAN_DESCRIBE(FSoundEffectData) {
    ZORVAN_OPTIONAL(_sound, _randSounds, _volume, delay, _delayHigh, _startTime, _category);
    SetLimits(type, "_volume", 0, 1);
}

AudioClip* FSoundEffectData::RandSound() const {
    if (_sound || _randSounds.empty()) return _sound;
    float total = 0;
    for (const Variant& variant : _randSounds) total += variant.priority;
    // Each priority is taken off this number until 0 or less is left. With priorities 1 and 3 and
    // the number 2.5, the first leaves 1.5 and the second -0.5, so the second clip is returned.
    float left = RandFloat::GetRand(0, total);
    for (const Variant& variant : _randSounds)
        if ((left -= variant.priority) <= 0) return variant.value;
    // Catches a small rest that rounding may leave after the last variant.
    return _randSounds.back().value;
}

float FSoundEffectData::RandDelay() const { return RandFloat::GetRand(delay, _delayHigh); }

} // namespace Zorvan::Game
