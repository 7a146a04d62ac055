#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "framework/basics/CollectionExtention.h"
#include "tree/base/Lists.h"
#include "tree/base/Procedure.h"
#include "tree/base/SkillLeaf.h"
#include "tree/spell/Affector.h"

namespace Zorvan::Game {

/// Interface for objects that receive the ticks of an animation.
class ITickPlayable {
public:
    virtual ~ITickPlayable() = default;
    virtual void Tick(FProbe* probe) = 0;
};

/// Describes a call that an animation clip makes at a certain point of time.
class FNotifyProbeContext : public FProbe {
    ZORVAN_CLASS(FNotifyProbeContext, FProbe)
public:
    int indexValue = -1; ///< The number that the clip passes with the call, or -1.
    /// The name of the animation's call: "Play", "Start", "Finish" or "Stop". For a tick, this is the name that the
    /// clip has passed, or empty.
    std::string nameValue;
    Ptr<ObjectBase> objValue; ///< The object that the animation clip passes with its call, or null.

    void Clear();
    /// Returns how many calls the animation has made so far, including this one.
    unsigned GetCallNumber() const { return callNumber; }
    void CountCall() { ++callNumber; }

private:
    unsigned callNumber = 0;
};

/// The listeners for one kind of animation call. A listener from Bind is called from the next Init on, in all lives of
/// a pooled object. A listener from Add is called only until the next Init.
template<class Listener> class NotifyList {
public:
    CallbackList<FProbe*> boundEvent, liveEvent;

    void Bind(Listener* listener) { CollectionExtention::AddUnique(bound, listener); }
    void Unbind(Listener* listener) { RemoveFirst(bound, listener); }
    void Add(Listener* listener) { CollectionExtention::AddUnique(live, listener); }
    void Remove(Listener* listener) { RemoveFirst(live, listener); }
    void Init() {
        live = bound;
        liveEvent = boundEvent;
    }
    /// Calls `operation` on each listener, and then calls the plain callbacks.
    void Notify(void (Listener::*operation)(FProbe*), FProbe* probe) {
        for (std::size_t i = 0; i < live.size(); ++i) (live[i]->*operation)(probe);
        liveEvent(probe);
    }

private:
    std::vector<Listener*> bound, live;
};

/// Forwards the calls of an animation to spells, timers, tickers and callbacks. When a pooled object is reused,
/// listeners from the Bind functions stay, and listeners from the Add functions are removed.
class AnimationNotifyExecutor : public SkillLeaf {
    ZORVAN_CLASS(AnimationNotifyExecutor, SkillLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;

    void Play();
    void Start();
    void Finish();
    void Stop();
    void Tick();
    void TickIndex(int index);
    void TickName(const std::string& name);
    void TickObject(ObjectBase* object);

    void BindSpell(ISpellPlayable* spell) { plays.Bind(spell); }
    void UnbindSpell(ISpellPlayable* spell) { plays.Unbind(spell); }
    void BindStartTimer(ITimeStartPlayable* timer) { starts.Bind(timer); }
    void UnbindStartTimer(ITimeStartPlayable* timer) { starts.Unbind(timer); }
    void BindFinishTimer(ITimeFinishPlayable* timer) { finishes.Bind(timer); }
    void UnbindFinishTimer(ITimeFinishPlayable* timer) { finishes.Unbind(timer); }
    void BindStopTimer(ITimeStopPlayable* timer) { stops.Bind(timer); }
    void UnbindStopTimer(ITimeStopPlayable* timer) { stops.Unbind(timer); }
    void BindTicker(ITickPlayable* ticker) { ticks.Bind(ticker); }
    void UnbindTicker(ITickPlayable* ticker) { ticks.Unbind(ticker); }
    /// Lets the animation start, finish and stop `timer`. This takes effect at the next Init.
    template<class Timer> void BindTimer(Timer* timer) {
        BindStartTimer(timer);
        BindFinishTimer(timer);
        BindStopTimer(timer);
    }
    template<class Timer> void UnbindTimer(Timer* timer) {
        UnbindStartTimer(timer);
        UnbindFinishTimer(timer);
        UnbindStopTimer(timer);
    }

    void AddSpell(ISpellPlayable* spell) { plays.Add(spell); }
    void RemoveSpell(ISpellPlayable* spell) { plays.Remove(spell); }
    void AddStartTimer(ITimeStartPlayable* timer) { starts.Add(timer); }
    void RemoveStartTimer(ITimeStartPlayable* timer) { starts.Remove(timer); }
    void AddFinishTimer(ITimeFinishPlayable* timer) { finishes.Add(timer); }
    void RemoveFinishTimer(ITimeFinishPlayable* timer) { finishes.Remove(timer); }
    void AddStopTimer(ITimeStopPlayable* timer) { stops.Add(timer); }
    void RemoveStopTimer(ITimeStopPlayable* timer) { stops.Remove(timer); }
    void AddTicker(ITickPlayable* ticker) { ticks.Add(ticker); }
    void RemoveTicker(ITickPlayable* ticker) { ticks.Remove(ticker); }
    /// Lets the animation start, finish and stop `timer` until the next Init.
    template<class Timer> void AddTimer(Timer* timer) {
        AddStartTimer(timer);
        AddFinishTimer(timer);
        AddStopTimer(timer);
    }
    template<class Timer> void RemoveTimer(Timer* timer) {
        RemoveStartTimer(timer);
        RemoveFinishTimer(timer);
        RemoveStopTimer(timer);
    }

    // Callbacks in the Init... events stay even when a pooled object is reused. Callbacks in the other events are
    // removed then.

    CallbackList<FProbe*>& InitPlayEvent() { return plays.boundEvent; }
    CallbackList<FProbe*>& InitStartEvent() { return starts.boundEvent; }
    CallbackList<FProbe*>& InitTickEvent() { return ticks.boundEvent; }
    CallbackList<FProbe*>& InitFinishEvent() { return finishes.boundEvent; }
    CallbackList<FProbe*>& InitStopEvent() { return stops.boundEvent; }
    CallbackList<FProbe*>& PlayEvent() { return plays.liveEvent; }
    CallbackList<FProbe*>& StartEvent() { return starts.liveEvent; }
    CallbackList<FProbe*>& TickEvent() { return ticks.liveEvent; }
    CallbackList<FProbe*>& FinishEvent() { return finishes.liveEvent; }
    CallbackList<FProbe*>& StopEvent() { return stops.liveEvent; }

private:
    NotifyList<ISpellPlayable> plays;
    NotifyList<ITimeStartPlayable> starts;
    NotifyList<ITimeFinishPlayable> finishes;
    NotifyList<ITimeStopPlayable> stops;
    NotifyList<ITickPlayable> ticks;
    Ref<FNotifyProbeContext> probeContext = MakeRef<FNotifyProbeContext>();

    /// Resets the context that all listeners receive, sets the context's name to `name`, and returns the context.
    FNotifyProbeContext* Prepare(const char* name = "");
};

/// Receives the calls that animation clips make on this node, and forwards the calls to its executor.
class AnimationNotify : public Component {
    ZORVAN_CLASS(AnimationNotify, Component)
public:
    static constexpr const char* notifyPlayFunction = "NotifyPlay";
    static constexpr const char* notifyStartFunction = "NotifyStart";
    static constexpr const char* notifyFinishFunction = "NotifyFinish";
    static constexpr const char* notifyStopFunction = "NotifyStop";
    static constexpr const char* notifyTickFunction = "NotifyTick";
    static constexpr const char* notifyTickIndexFunction = "NotifyTickIndex";
    static constexpr const char* notifyTickNameFunction = "NotifyTickName";
    static constexpr const char* notifyTickObjectFunction = "NotifyTickObject";

    void NotifyPlay() { animationNotifyExecutor->Play(); }
    void NotifyStart() { animationNotifyExecutor->Start(); }
    void NotifyFinish() { animationNotifyExecutor->Finish(); }
    void NotifyStop() { animationNotifyExecutor->Stop(); }
    void NotifyTick() { animationNotifyExecutor->Tick(); }
    void NotifyTickIndex(int index) { animationNotifyExecutor->TickIndex(index); }
    void NotifyTickName(const std::string& name) { animationNotifyExecutor->TickName(name); }
    void NotifyTickObject(ObjectBase* object) { animationNotifyExecutor->TickObject(object); }
    AnimationNotifyExecutor* GetExecutor() const { return animationNotifyExecutor; }

private:
    AnimationNotifyExecutor* animationNotifyExecutor = New<AnimationNotifyExecutor>();
};

} // namespace Zorvan::Game
