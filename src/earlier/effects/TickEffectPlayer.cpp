/*
 * Repeats an action over many frames. Play starts a routine that calls the virtual Tick, which
 * SpellEffectPlayer overrides to cast its spell. The running flag connects them: Play sets it,
 * Stop and OnDisable clear it, and the routine checks it once per frame.
 */
#include "earlier/effects/TickEffectPlayer.h"

#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/basics/RandRange.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(TickEffectPlayer, _duration, _tickSpan, _tickSpanHigh, onTickEnd);
ZORVAN_FIELDS(SpellEffectPlayer, _spell);

void TickEffectPlayer::Play(Vec3 position, const Quat& rotation) {
    // This single tick skips TickBegin and TickEnd, so onTickEnd isn't invoked.
    if (_tickSpan <= 0.01f) {
        Tick(position, rotation);
    } else if (!running) {
        running = true;
        TickBegin(position, rotation);
        tickTask.Start(RunTicks(position, rotation));
    }
}

Routine TickEffectPlayer::RunTicks(Vec3 position, Quat rotation) {
    const RandFloat span(_tickSpan, _tickSpanHigh);
    float sinceTick = 0, nextTick = span.Get();
    for (float time = 0; running && (_duration < 0.01f || time < _duration); co_await NextFrame()) {
        // A frame either adds time or ticks, so the first tick comes after a whole interval.
        if (sinceTick < nextTick) {
            sinceTick += Time::GetDelta();
        } else {
            Tick(position, rotation);
            sinceTick = 0;
            nextTick = span.Get();
        }
        time += Time::GetDelta();
    }
    // Needed when the duration runs out: if running stayed true, Play would do nothing from then
    // on.
    running = false;
    TickEnd(position, rotation);
}

void SpellEffectPlayer::Stop() {
    TickEffectPlayer::Stop();
    if (_spell) _spell->Defect(nullptr);
}

void SpellEffectPlayer::Tick(Vec3 position, const Quat& rotation) {
    if (_spell) _spell->Affect(nullptr, position, rotation);
}

void SpellEffectPlayer::FindSpell() {
    if (!_spell) _spell = Get<Spell>();
}

} // namespace Zorvan::Game::Earlier
