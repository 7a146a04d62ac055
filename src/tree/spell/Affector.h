#pragma once

#include "tree/base/Procedure.h"
#include "tree/spell/TaskSpell.h"

namespace Zorvan::Game {

/// The phases of something that lasts.
enum class EAffectFlag : int { none = 0, appear = 1, idle = 2, fade = 3, stop = 4 };

/// Something that an animation or an owner can start.
class ITimeStartPlayable {
public:
    virtual ~ITimeStartPlayable() = default;
    virtual void Start(FProbe* probe) = 0;
};

/// Something that an animation or an owner can finish; it may fade before it stops.
class ITimeFinishPlayable {
public:
    virtual ~ITimeFinishPlayable() = default;
    virtual void Finish(FProbe* probe) = 0;
};

/// Something that is driven from outside through all its steps: start, finish and stop.
class ITimePlayable : public ITimeStartPlayable, public ITimeFinishPlayable, public virtual ITimeStopPlayable {};

/// A spell that lasts and goes through phases: Play (appear), Start (idle), Finish (fade), Stop (stop). Each has a
/// procedure of its own. Whoever drives it, an animation, its owner or a clock, says when the next phase comes; nothing
/// enforces the order. Start, Finish and Stop are the wish, Started, Finished and Stopped the fact.
class AffectorLeaf : public TaskSpellLeaf, public ITimePlayable {
    ZORVAN_CLASS(AffectorLeaf, TaskSpellLeaf)
public:
    EAffectFlag affectFlagValue = EAffectFlag::none;
    bool pauseFlagValue = false;
    FProcedure* onStart = nullptr;
    FProcedure* onFinish = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return affectFlagValue == EAffectFlag::none; }
    /// Begins the first phase. A paused affector only goes on.
    void Play(FProbe* probe) override;
    void Stop(FProbe* probe) override { TaskSpellLeaf::Stop(probe); }
    void Start(FProbe* probe) override { Started(probe); }
    virtual void Started(FProbe* probe);
    virtual void Pause(FProbe* probe) { pauseFlagValue = true; }
    virtual void Resume(FProbe* probe) { pauseFlagValue = false; }
    void Finish(FProbe* probe) override { Finished(probe); }
    virtual void Finished(FProbe* probe);
    void Stopped(FProbe* probe) override;
    /// Returns the seconds that the affector has lasted, if it counts them.
    virtual float GetTime() const { return 0; }
    virtual void SetTime(float value) {}

    bool IsAppearing() const { return affectFlagValue == EAffectFlag::appear; }
    bool IsIdling() const { return affectFlagValue == EAffectFlag::idle; }
    bool IsFading() const { return affectFlagValue == EAffectFlag::fade; }
    bool IsStopped() const { return affectFlagValue == EAffectFlag::stop; }
    bool IsPlaying() const { return affectFlagValue != EAffectFlag::none && !pauseFlagValue; }

    void ExecuteStart(FProbe* probe) { PerformProcedure(onStart, probe); }
    void ExecuteFinish(FProbe* probe) { PerformProcedure(onFinish, probe); }

protected:
    /// Makes all four hooks. Kinds that code listens to call it in SetUp.
    void MakeProcedures();

private:
    bool isStopping = false;
};
/// A plain affector with hooks of its own, for code that listens to them.
class AffectorNativeLeaf : public AffectorLeaf {
    ZORVAN_CLASS(AffectorNativeLeaf, AffectorLeaf)

protected:
    void SetUp() override;
};

/// An affector on an object. Content may call "Start" and "Finish".
class AffectorBranch : public TaskSpellBranch {
    ZORVAN_CLASS(AffectorBranch, TaskSpellBranch)
public:
    virtual void StartPlay(FProbe* probe = nullptr);
    virtual void Finish(FProbe* probe = nullptr);
    AffectorLeaf* GetLeaf() const { return LeafAs<AffectorLeaf>(); }
};

/// An affector on an object, with a leaf of its own whose hooks content fills.
template<class Base, class L> class AuthoredAffector : public Concrete<Base, L> {
public:
    void Construct() override {
        this->leaf->onPlay = playProcedure;
        this->leaf->onStart = startProcedure;
        this->leaf->onFinish = finishProcedure;
        this->leaf->onStop = stopProcedure;
        Concrete<Base, L>::Construct();
    }

protected:
    FProcedure* playProcedure = New<FProcedure>();
    FProcedure* startProcedure = New<FProcedure>();
    FProcedure* finishProcedure = New<FProcedure>();
    FProcedure* stopProcedure = New<FProcedure>();

    /// Enters the hooks into the description of the branch.
    template<class B> static void DescribeHooks(TypeBuilder<B>& type) {
        type.Field("playProcedure", &B::playProcedure);
        type.Field("startProcedure", &B::startProcedure);
        type.Field("finishProcedure", &B::finishProcedure);
        type.Field("stopProcedure", &B::stopProcedure);
    }
};

/// The base of the sources of affectors.
class AffectorSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(AffectorSourceBranch, TaskSpellSourceBranch)
};

} // namespace Zorvan::Game
