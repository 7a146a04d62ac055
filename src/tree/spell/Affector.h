#pragma once

#include "tree/spell/TaskSpell.h"

namespace Zorvan::Game {

/// The phases of something that lasts.
enum class EAffectFlag : int { none = 0, appear = 1, idle = 2, fade = 3, stop = 4 };

/// Steps that an animation or an owner sends to whatever it drives; stopping is ITimeStopPlayable.
class ITimeStartPlayable {
public:
    virtual ~ITimeStartPlayable() = default;
    virtual void Start(FProbe* probe) = 0;
};

class ITimeFinishPlayable {
public:
    virtual ~ITimeFinishPlayable() = default;
    virtual void Finish(FProbe* probe) = 0;
};

/// All three steps of something that is driven from outside.
class ITimePlayable : public ITimeStartPlayable, public ITimeFinishPlayable, public virtual ITimeStopPlayable {};

/// A spell that lasts and goes through phases: Play (appear), Start (idle), Finish (fade), Stop (stop). Each has a
/// procedure of its own. Whoever drives it, an animation, its owner or a clock, says when the next phase comes; nothing
/// enforces the order. Start, Finish and Stop are the wish, Started, Finished and Stopped the fact.
class AffectorLeaf : public TaskSpellLeaf, public ITimePlayable {
    ZORVAN_CLASS(AffectorLeaf, TaskSpellLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return affectFlagValue == EAffectFlag::none; }
    /// A paused affector is only resumed.
    void Play(FProbe* probe) override;
    void Stop(FProbe* probe) override { TaskSpellLeaf::Stop(probe); }
    void Start(FProbe* probe) override { Started(probe); }
    virtual void Started(FProbe* probe);
    virtual void Pause(FProbe* probe) { pauseFlagValue = true; }
    virtual void Resume(FProbe* probe) { pauseFlagValue = false; }
    void Finish(FProbe* probe) override { Finished(probe); }
    virtual void Finished(FProbe* probe);
    void Stopped(FProbe* probe) override;
    virtual float GetTime() const { return 0; }
    virtual void SetTime(float value) {}

    EAffectFlag affectFlagValue = EAffectFlag::none;
    bool pauseFlagValue = false;
    bool IsAppearing() const { return affectFlagValue == EAffectFlag::appear; }
    bool IsIdling() const { return affectFlagValue == EAffectFlag::idle; }
    bool IsFading() const { return affectFlagValue == EAffectFlag::fade; }
    bool IsStopped() const { return affectFlagValue == EAffectFlag::stop; }
    bool IsPlaying() const { return affectFlagValue != EAffectFlag::none && !pauseFlagValue; }

    void ExecuteStart(FProbe* probe) { PerformProcedure(startProcedurePointer, probe); }
    void ExecuteFinish(FProbe* probe) { PerformProcedure(finishProcedurePointer, probe); }
    FProcedure* OnStart() const { return startProcedurePointer; }
    FProcedure* OnFinish() const { return finishProcedurePointer; }
    void BindStartProcedure(FProcedure* procedure) { startProcedurePointer = procedure; }
    void BindFinishProcedure(FProcedure* procedure) { finishProcedurePointer = procedure; }

protected:
    /// For kinds that make their own hooks, so that code can listen to them.
    void MakeProcedures();

private:
    bool isStopping = false;
    FProcedure* startProcedurePointer = nullptr;
    FProcedure* finishProcedurePointer = nullptr;
};

/// An affector on an object; content may call its "Start" and "Finish".
class AffectorBranch : public TaskSpellBranch {
    ZORVAN_CLASS(AffectorBranch, TaskSpellBranch)
public:
    virtual void StartPlay(FProbe* probe = nullptr);
    virtual void Finish(FProbe* probe = nullptr);
    AffectorLeaf* GetLeaf() const { return LeafAs<AffectorLeaf>(); }
    FProcedure* OnStart() const { return GetLeaf()->OnStart(); }
    FProcedure* OnFinish() const { return GetLeaf()->OnFinish(); }
    FProcedure* OnStop() const { return GetLeaf()->OnStop(); }
};

/// The base of the sources of affectors.
class AffectorSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(AffectorSourceBranch, TaskSpellSourceBranch)
};

} // namespace Zorvan::Game
