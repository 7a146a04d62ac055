#pragma once

#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

class DelaySpellLeaf;

/// An ammo that lives for some time. An affector decides when the particle ends. If there is no affector, a timer
/// decides. Without both, the particle lives until other code ends it.
class ParticleLeaf : public AmmoLeaf, public ITimePlayable {
    ZORVAN_CLASS(ParticleLeaf, AmmoLeaf)
public:
    float durationValue = 0; ///< Seconds until the timer ends the particle. If 0, other code must end it.

    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return GetAffectFlag() == EAffectFlag::none; }
    /// Plays the emit hook and starts the affector or timer. If the particle is paused, only resumes it.
    void Spawned(FProbe* probe) override;
    AffectorLeaf* GetAffector() const override { return affectorPointer; }

    void Start(FProbe* probe) override { Started(probe); }
    virtual void Started(FProbe* probe);
    /// Ends the particle early. Finished is called as usual.
    void Finish(FProbe* probe) override;
    /// If the particle's affector is a ticker, called on each of its ticks.
    virtual void Ticked(FProbe* probe) {}
    /// Called when the affector or timer has ended, or when the particle is ended early. Subclasses end the particle
    /// here. If a particle is ended early and then fades out, this is called again after the fading.
    virtual void Finished(FProbe* probe);
    void Stop(FProbe* probe) override;
    virtual void Stopped(FProbe* probe);
    virtual DelaySpellLeaf* CreateTimer();
    virtual EAffectFlag GetAffectFlag() const;

    void TimerFinished(FProbe* probe);
    void AffectorFinished(FProbe* probe);
    /// Sets the affector that decides when the particle ends. Its ticks call Ticked, and its end calls Finished.
    void SetAffector(AffectorLeaf* affector);
    /// Creates a plain affector and passes it to SetAffector. No code calls this function.
    void CreateDefaultAffector();

    /// Returns how many seconds the particle's timer has been running. Without a timer, returns the affector's time.
    float GetTime() const;
    /// Sets the time that GetTime returns. With 0, the time starts again.
    void SetTime(float value);
    DelaySpellLeaf* GetTimer() const { return timerPointer; }
    bool IsAppearing() const { return GetAffectFlag() == EAffectFlag::appear; }
    bool IsIdling() const { return GetAffectFlag() == EAffectFlag::idle; }
    bool IsFading() const { return GetAffectFlag() == EAffectFlag::fade; }
    /// Returns true if the particle has finished or was cleared since its last Init.
    bool IsFinished() const { return isFinished; }
    /// Returns true if the particle has finished or its object was ruined.
    bool IsOver() const;
    bool IsStopped() const { return GetAffectFlag() == EAffectFlag::stop; }
    bool IsPlaying() const { return GetAffectFlag() != EAffectFlag::none && !IsPaused(); }
    bool IsPaused() const { return affectorPointer && affectorPointer->pauseFlagValue; }
    void SetPaused(bool value);

private:
    DelaySpellLeaf* timerPointer = nullptr;
    AffectorLeaf* affectorPointer = nullptr;
    bool isFinished = false, hasAffectorStopped = false;

    static void Listen(FProcedure* hook, const ProcedureDelegate& listener);
};

/// Lets spells, animations and content call the phases of an ammo's life, such as Start and Finish. Calls have no
/// effect while the ammo is in the pool, or if the branch has no leaf.
template<class L> class PhasedAmmoBranch : public AmmoBranch {
public:
    virtual void StartPlay(FProbe* probe = nullptr) { Pass(&L::Start, probe); }
    virtual void Started(FProbe* probe = nullptr) { Pass(&L::Started, probe); }
    virtual void Finish(FProbe* probe = nullptr) { Pass(&L::Finish, probe); }
    virtual void Finished(FProbe* probe = nullptr) { Pass(&L::Finished, probe); }
    virtual void Stop(FProbe* probe = nullptr) { Pass(&L::Stop, probe); }
    virtual void Stopped(FProbe* probe = nullptr) { Pass(&L::Stopped, probe); }
    L* GetLeaf() const { return LeafAs<L>(); }

protected:
    void Pass(void (L::*phase)(FProbe*), FProbe* probe) {
        if (!GetLeaf() || (ammoAbility && ammoAbility->IsRuined())) return;
        WhileHeld([&] { (GetLeaf()->*phase)(probe); });
    }
    /// Registers "Start", "Finish" and "Stop" as methods that content can call.
    template<class B> static void DescribePhases(TypeBuilder<B>& type) {
        type.Method("Start", &B::StartPlay).Method("Finish", &B::Finish).Method("Stop", &B::Stop);
    }
};

/// The root branch of an ammo that only lives for some time, such as a visual effect.
class ParticleBranch : public PhasedAmmoBranch<ParticleLeaf> {
    ZORVAN_CLASS(ParticleBranch, PhasedAmmoBranch<ParticleLeaf>)
};

} // namespace Zorvan::Game
