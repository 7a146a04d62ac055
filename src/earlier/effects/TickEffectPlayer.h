#pragma once

#include "earlier/Forward.h"
#include "earlier/effects/EffectPlayer.h"
#include "framework/basics/TypeEvent.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

/// The base of effects that repeat something at random intervals for a while.
class TickEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(TickEffectPlayer, EffectPlayer)
public:
    VoidEvent onTickEnd;

    using EffectPlayer::Play;
    /// Does nothing while it is ticking already.
    void Play(Vec3 position, const Quat& rotation) override;
    /// The ticking ends in the next frame.
    void Stop() override { running = false; }
    /// The ticking ends with the node, and must not keep later plays from beginning.
    void OnDisable() override { running = false; }

protected:
    virtual void TickBegin(Vec3 position, const Quat& rotation) {}
    virtual void Tick(Vec3 position, const Quat& rotation) {}
    virtual void TickEnd(Vec3 position, const Quat& rotation) { onTickEnd.Invoke(); }

private:
    float _duration = 0; ///< Seconds; with 0 it ticks until it is stopped.
    /// The range of the seconds between two ticks. With 0 a play is a single tick, without begin and end.
    float _tickSpan = 0, _tickSpanHigh = 0;
    CoroutineTask tickTask{*this};
    bool running = false;

    Routine RunTicks(Vec3 position, Quat rotation);
};

/// Lets a spell take effect at each tick, and withdraws it when it is stopped.
class SpellEffectPlayer : public TickEffectPlayer {
    ZORVAN_CLASS(SpellEffectPlayer, TickEffectPlayer)
public:
    void OnCreate() override { FindSpell(); }
    void Init() override { FindSpell(); }
    void Stop() override;

protected:
    void Tick(Vec3 position, const Quat& rotation) override;

private:
    Ptr<Spell> _spell; ///< The one on its own node when content names none.

    void FindSpell();
};

} // namespace Zorvan::Game::Earlier
