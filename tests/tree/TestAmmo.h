#pragma once

#include "TreeTest.h"
#include "engine/physics/Collider.h"
#include "tree/ammo/Buff.h"
#include "tree/ammo/Bullet.h"
#include "tree/emitter/Barrel.h"

// The smallest barrel, bullet and buff that work. What they do is written down in `played`.

namespace Zorvan::Game {

/// A spell on an object that writes down the name of its node when it plays.
class Note : public Concrete<SpellBranch, NotingSpell> {
    ZORVAN_CLASS(Note, Concrete<SpellBranch, NotingSpell>)
public:
    void Construct() override {
        leaf->name = GetNode().name;
        Concrete::Construct();
    }
};

/// Makes spells that write down the name of the source's node when they play.
class NoteSource : public SpellSourceBranch {
    ZORVAN_CLASS(NoteSource, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* asking, FProbe*) override { return asking->NewLeaf<NotingSpell>(GetNode().name); }
};

/// A bullet that writes down its end, and ruins its object then.
class DartLeaf : public BulletLeaf {
    ZORVAN_CLASS(DartLeaf, BulletLeaf)
public:
    void Construct() override {
        penetrateBehaviorPtr = New<BulletPenetrateBehavior>();
        BulletLeaf::Construct();
        CreateTimer();
        ++constructions;
    }
    void Finished(FProbe* probe) override {
        played += "end ";
        BulletLeaf::Finished(probe);
        if (ruins) static_cast<Chunk*>(GetOwner())->Ruin(probe);
    }
    static inline int constructions = 0;
    bool ruins = true;
};

/// A bullet that flies to the right and enters whatever it touches.
class Dart : public Concrete<BulletConcreteBranch, DartLeaf> {
    ZORVAN_CLASS(Dart, Concrete<BulletConcreteBranch, DartLeaf>)
public:
    float duration = 0, stay = 0, speed = 0;
    int targets = 0;
    void Construct() override {
        leaf->durationValue = duration;
        Concrete::Construct();
        leaf->SetPenetrateCount(targets);
        leaf->SetPenetrateStay(stay);
    }
    void OnFrame() override { GetNode().Translate(Vec3(speed * GetDeltaTime(), 0, 0)); }
    void OnTriggerEnter(Collider& other) override {
        played += other.GetNode().name + " ";
        Enter(leaf->GetAmmoContext());
    }
    DartLeaf* GetLeaf() const { return leaf; }
};

/// Makes a barrel that fires an ammo. Its owner is usually the pool, which lives as long as the test.
inline BarrelLeaf& MakeBarrel(ObjectBase& owner, const char* ammo) {
    auto* barrel = New<BarrelLeaf>();
    barrel->SetObject(&owner);
    barrel->SetAmmoClass(Assets::Load<AmmoAbility>(ammo));
    barrel->Construct();
    barrel->Init();
    return *barrel;
}

/// A buff that stacks and lies on a target.
class CurseLeaf : public BuffLeaf {
    ZORVAN_CLASS(CurseLeaf, BuffLeaf)
public:
    RefreshBuffStackBehavior* stacking = New<RefreshBuffStackBehavior>();
    void Construct() override {
        stackBehaviorPointer = stacking;
        targetBehaviorPointer = New<TargetBehaviorLeaf>();
        BuffLeaf::Construct();
    }
};
/// The object of a curse, with authored stacking.
class Curse : public Concrete<BuffConcreteBranch, CurseLeaf> {
    ZORVAN_CLASS(Curse, Concrete<BuffConcreteBranch, CurseLeaf>)
public:
    FBuffStackDefine* stack = New<FBuffStackDefine>();
    void Construct() override {
        leaf->stacking->defineData = stack;
        Concrete::Construct();
    }
    CurseLeaf* GetLeaf() const { return leaf; }
};

/// An affix that writes down when it is attached and detached.
class NotingAffix : public AffixLeaf {
    ZORVAN_CLASS(NotingAffix, AffixLeaf)
public:
    void Attach(FProbe*) override { played += "+ "; }
    void Detach(FProbe*) override { played += "- "; }
};

} // namespace Zorvan::Game
