#pragma once

#include "tree/base/Procedure.h"
#include "tree/spell/TaskSpell.h"

namespace Zorvan::Game {

/// The phases of an affector, a spell that lasts for some time.
enum class EAffectFlag : int { none = 0, appear = 1, idle = 2, fade = 3, stop = 4 };

/// Interface for effects that an animation or their owner can start.
class ITimeStartPlayable {
public:
    virtual ~ITimeStartPlayable() = default;
    virtual void Start(FProbe* probe) = 0;
};

/// Interface for effects that can be ended gently, for example by fading out.
class ITimeFinishPlayable {
public:
    virtual ~ITimeFinishPlayable() = default;
    virtual void Finish(FProbe* probe) = 0;
};

/// Interface for effects that an animation or an owner can start, end gently and stop.
class ITimePlayable : public ITimeStartPlayable, public ITimeFinishPlayable, public virtual ITimeStopPlayable {};

/// A spell that lasts for some time. Its phases are Play (appear), Start (idle), Finish (fade) and Stop (stop), and
/// each phase has its own hook. An animation, the owner or a clock begins the next phase. The order is not enforced.
///
/// Start, Finish and Stop request a phase. Started, Finished and Stopped are called when the phase really begins.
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
    /// Begins the first phase. If the affector is paused, only resumes it.
    void Play(FProbe* probe) override;
    void Stop(FProbe* probe) override { TaskSpellLeaf::Stop(probe); }
    void Start(FProbe* probe) override { Started(probe); }
    virtual void Started(FProbe* probe);
    virtual void Pause(FProbe* probe) { pauseFlagValue = true; }
    virtual void Resume(FProbe* probe) { pauseFlagValue = false; }
    void Finish(FProbe* probe) override { Finished(probe); }
    virtual void Finished(FProbe* probe);
    void Stopped(FProbe* probe) override;
    /// Returns how many seconds the affector has been running, or 0 if it does not count them.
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
    /// Creates the hooks of the four phases. Called by subclasses whose hooks are not set by content.
    void MakeProcedures();

private:
    bool isStopping = false;
};
/// An affector whose hooks are not set by content. It creates them itself, so that code can listen to them.
class AffectorNativeLeaf : public AffectorLeaf {
    ZORVAN_CLASS(AffectorNativeLeaf, AffectorLeaf)

protected:
    void SetUp() override;
};

/// A component that holds an affector. Content may call "Start" and "Finish".
class AffectorBranch : public TaskSpellBranch {
    ZORVAN_CLASS(AffectorBranch, TaskSpellBranch)
public:
    virtual void StartPlay(FProbe* probe = nullptr);
    virtual void Finish(FProbe* probe = nullptr);
    AffectorLeaf* GetLeaf() const { return LeafAs<AffectorLeaf>(); }
};

/// An affector component that creates its own leaf. Content sets what the leaf's hooks play.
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

    /// Registers the four hooks as fields that content can set.
    template<class B> static void DescribeHooks(TypeBuilder<B>& type) {
        type.Field("playProcedure", &B::playProcedure);
        type.Field("startProcedure", &B::startProcedure);
        type.Field("finishProcedure", &B::finishProcedure);
        type.Field("stopProcedure", &B::stopProcedure);
    }
};

/// Base class for components that create affectors.
class AffectorSourceBranch : public TaskSpellSourceBranch {
    ZORVAN_CLASS(AffectorSourceBranch, TaskSpellSourceBranch)
};

} // namespace Zorvan::Game
