#pragma once

#include "earlier/Forward.h"
#include "earlier/effects/EffectPlayer.h"
#include "framework/basics/TypeEvent.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Game::Earlier {

/// The base of effects that repeat an action at random intervals, such as shots or sparks.
class TickEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(TickEffectPlayer, EffectPlayer)
public:
    VoidEvent onTickEnd;

    using EffectPlayer::Play;
    /// Starts to call Tick again and again. Does nothing if the effect is already running.
    void Play(Vec3 position, const Quat& rotation) override;
    /// Ends the calls of Tick in the next frame.
    void Stop() override { running = false; }
    /// Marks the effect as stopped when the component is disabled, so that the effect can be played again later.
    void OnDisable() override { running = false; }

protected:
    virtual void TickBegin(Vec3 position, const Quat& rotation) {}
    virtual void Tick(Vec3 position, const Quat& rotation) {}
    virtual void TickEnd(Vec3 position, const Quat& rotation) { onTickEnd.Invoke(); }

private:
    float _duration = 0; ///< Seconds that the ticks last. If 0, they last until Stop.
    /// Shortest and longest time between two ticks, in seconds. If _tickSpan is 0, Play only calls Tick once.
    float _tickSpan = 0, _tickSpanHigh = 0;
    CoroutineTask tickTask{*this};
    bool running = false;

    Routine RunTicks(Vec3 position, Quat rotation);
};

/// Casts a spell at each tick, and ends the spell's effect on Stop.
class SpellEffectPlayer : public TickEffectPlayer {
    ZORVAN_CLASS(SpellEffectPlayer, TickEffectPlayer)
public:
    void OnCreate() override { FindSpell(); }
    void Init() override { FindSpell(); }
    void Stop() override;

protected:
    void Tick(Vec3 position, const Quat& rotation) override;

private:
    Ptr<Spell> _spell; ///< If content doesn't set it, the spell on this node is used.

    void FindSpell();
};

} // namespace Zorvan::Game::Earlier
