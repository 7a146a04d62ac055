#pragma once

#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

class DelaySpellLeaf;

/// An ammo that lives for a while. An affector drives its life, or, without one, a timer of a set duration; with
/// neither it lives until somebody ends it. Its phase is that of its driver.
class ParticleLeaf : public AmmoLeaf, public ITimePlayable {
    ZORVAN_CLASS(ParticleLeaf, AmmoLeaf)
public:
    float durationValue = 0; ///< Seconds that the timer lets it live.

    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return GetAffectFlag() == EAffectFlag::none; }
    /// Plays the emit procedure and starts the driver. A paused particle only goes on.
    void Spawned(FProbe* probe) override;
    AffectorLeaf* GetAffector() const override { return affectorPointer; }

    void Start(FProbe* probe) override { Started(probe); }
    virtual void Started(FProbe* probe);
    /// Ends the particle early. Finished is called once all the same.
    void Finish(FProbe* probe) override;
    /// Is called on every tick, if a ticker drives the particle.
    virtual void Ticked(FProbe* probe) {}
    /// Is called when the driver has ended, or something has cut the life short. Subclasses end the ammo here. It is
    /// called again when the driver of an ammo that was cut short and still fades runs out; the affector's finish hook
    /// plays only once.
    virtual void Finished(FProbe* probe);
    void Stop(FProbe* probe) override;
    virtual void Stopped(FProbe* probe);
    virtual DelaySpellLeaf* CreateTimer();
    virtual EAffectFlag GetAffectFlag() const;

    void TimerFinished(FProbe* probe);
    void AffectorFinished(FProbe* probe);
    /// Lets an affector drive the particle: its ticks and its stop reach this leaf, once each however often it is set.
    void SetAffector(AffectorLeaf* affector);
    void CreateDefaultAffector();

    /// Returns the seconds that the driver has run.
    float GetTime() const;
    /// Sets the seconds that the driver has run. 0 postpones the end.
    void SetTime(float value);
    DelaySpellLeaf* GetTimer() const { return timerPointer; }
    bool IsAppearing() const { return GetAffectFlag() == EAffectFlag::appear; }
    bool IsIdling() const { return GetAffectFlag() == EAffectFlag::idle; }
    bool IsFading() const { return GetAffectFlag() == EAffectFlag::fade; }
    /// Returns true when the particle has finished, or was cleared, in this life.
    bool IsFinished() const { return isFinished; }
    /// Returns true when the particle is finished, and also when its object is ruined but still held and thus not yet
    /// cleared.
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

/// Lets spells, animations and content reach the phases of an ammo's life. A phase that ruins the ammo runs to its end
/// before the object is cleared; one that comes for a parked ammo, or for a branch without a leaf, does nothing.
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
    /// Lets content call "Start", "Finish" and "Stop".
    template<class B> static void DescribePhases(TypeBuilder<B>& type) {
        type.Method("Start", &B::StartPlay).Method("Finish", &B::Finish).Method("Stop", &B::Stop);
    }
};

/// The root of an ammo that only lives for a while, such as an effect.
class ParticleBranch : public PhasedAmmoBranch<ParticleLeaf> {
    ZORVAN_CLASS(ParticleBranch, PhasedAmmoBranch<ParticleLeaf>)
};

} // namespace Zorvan::Game
