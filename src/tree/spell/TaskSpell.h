#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Something that an animation or an owner can stop.
class ITimeStopPlayable {
public:
    virtual ~ITimeStopPlayable() = default;
    virtual void Stop(FProbe* probe) = 0;
};

/// A spell that goes on after it was played and ends later, when it performs its stop procedure.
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

/// A task on an object.
class TaskSpellBranch : public SpellBranch {
    ZORVAN_CLASS(TaskSpellBranch, SpellBranch)
public:
    virtual void Stop(FProbe* probe = nullptr);
    virtual void Stopped(FProbe* probe = nullptr);
    TaskSpellLeaf* GetLeaf() const { return LeafAs<TaskSpellLeaf>(); }
};

/// The base of the sources of tasks.
class TaskSpellSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(TaskSpellSourceBranch, SpellSourceBranch)
};

/// Holds what content says about the hooks of a task.
class FTaskCase : public PlainObject {
    ZORVAN_CLASS(FTaskCase, PlainObject)
public:
    FProcedureSourceData *onPlay, *onStop;

    FTaskCase();
    void LoadData();
};

} // namespace Zorvan::Game
