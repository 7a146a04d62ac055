#pragma once

#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

class DelaySpellLeaf;

/// An ammo that lives for a while. An affector drives its life, or, without one, a timer of a set duration; with
/// neither it lives until somebody ends it. Its phase is that of its driver.
class ParticleLeaf : public AmmoLeaf, public ITimePlayable, public ITimeStopPlayable {
    ZORVAN_CLASS(ParticleLeaf, AmmoLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return GetAffectFlag() == EAffectFlag::none; }
    /// Plays the emit procedure and starts the driver; a paused particle only goes on.
    void Spawned(FProbe* probe) override;
    AffectorLeaf* GetAffector() const override { return affectorPointer; }

    void Start(FProbe* probe) override { Started(probe); }
    virtual void Started(FProbe* probe);
    void Finish(FProbe* probe) override;
    /// On every tick of a ticker that drives it.
    virtual void Ticked(FProbe* probe) {}
    /// The driver has ended. Subclasses end the ammo here.
    virtual void Finished(FProbe* probe);
    void Stop(FProbe* probe) override;
    virtual void Stopped(FProbe* probe);
    virtual DelaySpellLeaf* CreateTimer();
    virtual EAffectFlag GetAffectFlag() const;

    void TimerFinished(FProbe* probe) { Finished(probe); }
    void AffectorFinished(FProbe* probe) { Finished(probe); }
    void SetAffector(AffectorLeaf* affector);
    void CreateDefaultAffector();

    /// Seconds that the driver has run. Writing 0 postpones the end.
    float GetTime() const;
    void SetTime(float value);
    float GetDuration() const { return durationValue; }
    void SetDuration(float value) { durationValue = value; }
    DelaySpellLeaf* GetTimer() const { return timerPointer; }
    bool IsAppearing() const { return GetAffectFlag() == EAffectFlag::appear; }
    bool IsIdling() const { return GetAffectFlag() == EAffectFlag::idle; }
    bool IsFading() const { return GetAffectFlag() == EAffectFlag::fade; }
    bool IsStopped() const { return GetAffectFlag() == EAffectFlag::stop; }
    bool IsPlaying() const { return GetAffectFlag() != EAffectFlag::none && !IsPaused(); }
    bool IsPaused() const { return affectorPointer && affectorPointer->IsPaused(); }
    void SetPaused(bool value);

private:
    float durationValue = 0;
    DelaySpellLeaf* timerPointer = nullptr;
    AffectorLeaf* affectorPointer = nullptr;
};

/// Lets spells and animations reach the phases of an ammo's life.
template<class L> class PhasedAmmoBranch : public AmmoBranch {
public:
    virtual void StartPlay(FProbe* probe = nullptr) { GetLeaf()->Start(probe); }
    virtual void Started(FProbe* probe = nullptr) { GetLeaf()->Started(probe); }
    virtual void Finish(FProbe* probe = nullptr) { GetLeaf()->Finish(probe); }
    virtual void Finished(FProbe* probe = nullptr) { GetLeaf()->Finished(probe); }
    virtual void Stop(FProbe* probe = nullptr) { GetLeaf()->Stop(probe); }
    virtual void Stopped(FProbe* probe = nullptr) { GetLeaf()->Stopped(probe); }
    L* GetLeaf() const { return LeafAs<L>(); }
    float GetDuration() const { return GetLeaf()->GetDuration(); }
    void SetDuration(float value) { GetLeaf()->SetDuration(value); }
};

class ParticleBranch : public PhasedAmmoBranch<ParticleLeaf> {
    ZORVAN_CLASS(ParticleBranch, PhasedAmmoBranch<ParticleLeaf>)
};

/// An affector that is made in code, with hooks of its own.
class AffectorNativeLeaf : public AffectorLeaf {
    ZORVAN_CLASS(AffectorNativeLeaf, AffectorLeaf)
protected:
    void SetUp() override;
};

} // namespace Zorvan::Game
