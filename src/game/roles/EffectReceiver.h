#pragma once

#include "tree/model/AnimationNotify.h"

namespace Zorvan {
class Animator;
}

namespace Zorvan::Game {

class CommonRoleLeaf;
class FFlipbookProcedureSourceData;
class FlipbookParticleBranch;
class TeleportBehaviorLeaf;

/// The base of the receivers that move a role on when an animation calls them. Births, deaths and flights are not timed
/// in code: they last as long as the animation of the particle that shows them.
class FRoleEffectReceiver : public PlainObject {
    ZORVAN_CLASS(FRoleEffectReceiver, PlainObject)
public:
    CommonRoleLeaf* rolePtr = nullptr;

    /// Listens to the animations of a particle until the particle ends. If they lack a call that the role waits for, an
    /// error line names their file.
    void Follow(FlipbookParticleBranch* particle);
    /// Stops listening to the particle, which may live on after the life of the role that it was played for.
    void Unfollow();
    /// Reports a hook that can't move the role on, since content gives it neither a particle nor a spell. The hook may
    /// be null.
    void CheckHook(const FFlipbookProcedureSourceData* hook, std::string_view name) const;

protected:
    /// The calls without which the role would wait for ever: a tick with index 0, a tick of any kind, and the stop.
    struct Needs {
        bool cue = false, anyTick = false, stop = false;
    };
    virtual Needs GetNeeds() const { return {}; }
    /// Tells whether a tick has index 0, at which the body appears or vanishes.
    static bool IsCue(FProbe* probe);

private:
    Ptr<AnimationNotifyExecutor> followed;
    /// The class of particles whose animations were checked last.
    Ptr<Chunk> checkedClass;

    void CheckClips(FlipbookParticleBranch& particle, Animator* animator);
};

/// Shows the body of a new role and starts its life.
class FRoleBornEffectReceiver : public FRoleEffectReceiver, public ITimeStopPlayable, public ITickPlayable {
    ZORVAN_CLASS(FRoleBornEffectReceiver, FRoleEffectReceiver)
public:
    void Stop(FProbe* probe) override {}
    void Tick(FProbe* probe) override;

protected:
    Needs GetNeeds() const override { return {.cue = true}; }
};

/// Makes a dying role dead at the first tick of the animation.
class FRoleDeadEffectReceiver : public FRoleEffectReceiver, public ITickPlayable {
    ZORVAN_CLASS(FRoleDeadEffectReceiver, FRoleEffectReceiver)
public:
    void Tick(FProbe* probe) override;

protected:
    Needs GetNeeds() const override { return {.anyTick = true}; }
};

/// The base of the receivers for both ends of a flight. When the animation stops, it calls back once to whoever started
/// the flight.
class FFlyEffectReceiver : public FRoleEffectReceiver, public ITickPlayable, public ITimeStopPlayable {
    ZORVAN_CLASS(FFlyEffectReceiver, FRoleEffectReceiver)
public:
    Callback<> flyStopped;
    TeleportBehaviorLeaf* teleportBehaviorPointer = nullptr;

    void Stop(FProbe* probe) override { std::exchange(flyStopped, {})(); }

protected:
    Needs GetNeeds() const override { return {.cue = true, .stop = true}; }
};

/// Ends a flight: it shows the body and lets the role act again. When the animation stops, the role can be hit again.
class FFlyInEffectReceiver : public FFlyEffectReceiver {
    ZORVAN_CLASS(FFlyInEffectReceiver, FFlyEffectReceiver)
public:
    void Tick(FProbe* probe) override;
    void Stop(FProbe* probe) override;
};

/// Begins a flight: it hides the body and ends the role's walk.
class FFlyOutEffectReceiver : public FFlyEffectReceiver {
    ZORVAN_CLASS(FFlyOutEffectReceiver, FFlyEffectReceiver)
public:
    void Tick(FProbe* probe) override;
};

} // namespace Zorvan::Game
