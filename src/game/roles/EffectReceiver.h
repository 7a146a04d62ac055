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

/// Base class for objects that receive the events in the animation of a birth, a death or a flight, and then change the
/// role. So the animation alone decides how long a birth, a death or a flight lasts.
class FRoleEffectReceiver : public PlainObject {
    ZORVAN_CLASS(FRoleEffectReceiver, PlainObject)
public:
    CommonRoleLeaf* rolePtr = nullptr;

    /// Listens to the animations of a particle until the particle ends. If no animation contains the event for which
    /// the role waits, logs an error.
    void Follow(FlipbookParticleBranch* particle);
    /// Stops listening to the particle. This is necessary because the particle may exist longer than the role's life.
    void Unfollow();
    /// Logs an error if the hook is null or contains neither a particle nor a spell, because the role would then wait
    /// forever.
    void CheckHook(const FFlipbookProcedureSourceData* hook, std::string_view name) const;

protected:
    /// The events for which the role waits: `cue` is a tick with index 0, `anyTick` is a tick with any index, and
    /// `stop` is the end of the animation. If the animation lacks one of them, the role waits forever.
    struct Needs {
        bool cue = false, anyTick = false, stop = false;
    };
    virtual Needs GetNeeds() const { return {}; }
    /// Returns true if `probe` is a tick with index 0. At this tick the body appears or disappears.
    static bool IsCue(FProbe* probe);

private:
    Ptr<AnimationNotifyExecutor> followed;
    /// The template of the particle whose animations were checked last.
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

/// Sets a dying role to the stage Dead at the first tick of the death animation.
class FRoleDeadEffectReceiver : public FRoleEffectReceiver, public ITickPlayable {
    ZORVAN_CLASS(FRoleDeadEffectReceiver, FRoleEffectReceiver)
public:
    void Tick(FProbe* probe) override;

protected:
    Needs GetNeeds() const override { return {.anyTick = true}; }
};

/// A role's flight has one animation at its start and one at its end. Subclasses receive the events of one of them.
/// When the animation stops, `flyStopped` is called once.
class FFlyEffectReceiver : public FRoleEffectReceiver, public ITickPlayable, public ITimeStopPlayable {
    ZORVAN_CLASS(FFlyEffectReceiver, FRoleEffectReceiver)
public:
    Callback<> flyStopped;
    TeleportBehaviorLeaf* teleportBehaviorPointer = nullptr;

    void Stop(FProbe* probe) override { std::exchange(flyStopped, {})(); }

protected:
    Needs GetNeeds() const override { return {.cue = true, .stop = true}; }
};

/// Ends a flight: shows the body and lets the role act again. When the animation stops, the role can be hit again.
class FFlyInEffectReceiver : public FFlyEffectReceiver {
    ZORVAN_CLASS(FFlyInEffectReceiver, FFlyEffectReceiver)
public:
    void Tick(FProbe* probe) override;
    void Stop(FProbe* probe) override;
};

/// Begins a flight: hides the body and stops the role's walk.
class FFlyOutEffectReceiver : public FFlyEffectReceiver {
    ZORVAN_CLASS(FFlyOutEffectReceiver, FFlyEffectReceiver)
public:
    void Tick(FProbe* probe) override;
};

} // namespace Zorvan::Game
