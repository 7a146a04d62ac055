#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Interface for effects that an animation or an owner can stop.
class ITimeStopPlayable {
public:
    virtual ~ITimeStopPlayable() = default;
    virtual void Stop(FProbe* probe) = 0;
};

/// A spell that keeps running after it was played. It plays its stop hook when it ends.
class TaskSpellLeaf : public SpellLeaf, public virtual ITimeStopPlayable {
    ZORVAN_CLASS(TaskSpellLeaf, SpellLeaf)
public:
    FProcedure* onStop = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Stop(FProbe* probe) override { Stopped(probe); }
    virtual void Stopped(FProbe* probe) { ExecuteStop(probe); }

    void ExecuteStop(FProbe* probe) { PerformProcedure(onStop, probe); }
};

/// A component that holds a task: a spell that keeps running after it was played.
class TaskSpellBranch : public SpellBranch {
    ZORVAN_CLASS(TaskSpellBranch, SpellBranch)
public:
    virtual void Stop(FProbe* probe = nullptr);
    virtual void Stopped(FProbe* probe = nullptr);
    TaskSpellLeaf* GetLeaf() const { return LeafAs<TaskSpellLeaf>(); }
};

/// Base class for components that create tasks, which are spells that keep running after they were played.
class TaskSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(TaskSpellSourceBranch, SpellSourceBranch)
};

/// The spells that a task plays when it starts and when it stops. Content sets them.
class FTaskCase : public PlainObject {
    ZORVAN_CLASS(FTaskCase, PlainObject)
public:
    FProcedureSourceData *onPlay, *onStop;

    FTaskCase();
    void LoadData();
};

} // namespace Zorvan::Game
