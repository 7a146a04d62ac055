#pragma once

#include "tree/model/AnimationNotify.h"

namespace Zorvan {
class Animator;
}

namespace Zorvan::Game {

class CommonRoleLeaf;
class FlipbookParticleBranch;
class TeleportBehaviorLeaf;

/// Birth, death and flight are not timed in code: they follow the clip of the particle that shows them. A receiver
/// listens to that clip on behalf of a role.
class FRoleEffectReceiver : public PlainObject {
    ZORVAN_CLASS(FRoleEffectReceiver, PlainObject)
public:
    /// Listens to the clips of a particle for this one life of it. When they lack a call that the role waits for, one
    /// error line names their file.
    void Follow(FlipbookParticleBranch* particle);
    /// Hears no more of that particle, which may outlast the life that it was played for.
    void Unfollow();

    CommonRoleLeaf* rolePtr = nullptr;

protected:
    /// The calls of a clip without which the role would wait for ever.
    struct Needs {
        bool cue = false, anyTick = false, stop = false;
    };
    virtual Needs GetNeeds() const { return {}; }
    /// Whether a tick is the one with index 0, at which the body comes or goes.
    static bool IsCue(FProbe* probe);

private:
    Ptr<AnimationNotifyExecutor> followed;
    /// The template whose clips were looked through last.
    Ptr<Chunk> checkedClass;

    void CheckClips(FlipbookParticleBranch& particle, Animator* animator);
};

/// Shows the body and starts the role.
class FRoleBornEffectReceiver : public FRoleEffectReceiver, public ITimeStopPlayable, public ITickPlayable {
    ZORVAN_CLASS(FRoleBornEffectReceiver, FRoleEffectReceiver)
public:
    void Stop(FProbe* probe) override {}
    void Tick(FProbe* probe) override;

protected:
    Needs GetNeeds() const override { return {.cue = true}; }
};

/// Makes the role dead at the first tick of any kind.
class FRoleDeadEffectReceiver : public FRoleEffectReceiver, public ITickPlayable {
    ZORVAN_CLASS(FRoleDeadEffectReceiver, FRoleEffectReceiver)
public:
    void Tick(FProbe* probe) override;

protected:
    Needs GetNeeds() const override { return {.anyTick = true}; }
};

/// What both ends of a flight share: whoever began it is called back once, when the clip stops.
class FFlyEffectReceiver : public FRoleEffectReceiver, public ITickPlayable, public ITimeStopPlayable {
    ZORVAN_CLASS(FFlyEffectReceiver, FRoleEffectReceiver)
public:
    Callback<> flyStopped;

    void Stop(FProbe* probe) override { std::exchange(flyStopped, {})(); }

    TeleportBehaviorLeaf* teleportBehaviorPointer = nullptr;

protected:
    Needs GetNeeds() const override { return {.cue = true, .stop = true}; }
};

/// Shows the body and lets it obey again; at the end the role can be hit again.
class FFlyInEffectReceiver : public FFlyEffectReceiver {
    ZORVAN_CLASS(FFlyInEffectReceiver, FFlyEffectReceiver)
public:
    void Tick(FProbe* probe) override;
    void Stop(FProbe* probe) override;
};

/// Hides the body and ends its walk.
class FFlyOutEffectReceiver : public FFlyEffectReceiver {
    ZORVAN_CLASS(FFlyOutEffectReceiver, FFlyEffectReceiver)
public:
    void Tick(FProbe* probe) override;
};

} // namespace Zorvan::Game
