#pragma once

#include <vector>

#include "game/ammo/FlipbookProcedure.h"
#include "game/effects/FlipbookEffect.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

class BattleRoleBranch;
class CommonAffectBuilderLeaf;
class CommonAffectBuilderSourceBranch;
class FloatAttributeLeaf;

/// What all ways of moving a role have in common: hooks for their start and their finish.
class FTransportDefineBase : public PlainObject {
    ZORVAN_CLASS(FTransportDefineBase, PlainObject)
public:
    Ptr<CommonAffectBuilderSourceBranch> affectBulderSource;
};

/// How far a dash or a knock-back goes, and how long it takes.
class FDashDefine : public FTransportDefineBase {
    ZORVAN_CLASS(FDashDefine, FTransportDefineBase)
public:
    float _distance = 1;
    /// The body shows its walk meanwhile.
    bool IsControlAnimate() const { return _animate; }

    /// Seconds of the move, and of the stand behind it.
    float duration = 0.05f, stay = 0;

private:
    bool _animate = false;
};

/// How many seconds a blink takes.
struct FBlinkDefine {
    float duration = 0.05f;
};

/// A spell that takes a role's movement over for a moment.
class TransportLeaf : public Routable<SpellLeaf>, public IFlipbookEffectPlayable {
    ZORVAN_CLASS(TransportLeaf, Routable<SpellLeaf>)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    virtual void StartTransport(BattleRoleBranch& role, FProbe* probe);
    virtual void FinishTransport(BattleRoleBranch& role, FProbe* probe);

    FFlipbookEffectPlayerLeaf* GetEffectPlayer() const override { return effectPlayerLeaf; }
    /// Both are raised with the role's place.
    CallbackList<FProbe*>& OnStart() { return startAction; }

protected:
    FTransportDefineBase* tansportDefineBase = nullptr;

private:
    CallbackList<FProbe*> startAction, finishAction;
    std::vector<CommonAffectBuilderLeaf*> affectBuilderList;
    FFlipbookEffectPlayerLeaf* effectPlayerLeaf = New<FFlipbookEffectPlayerLeaf>();
    ItemRouteLeaf* chunkRouteLeaf = New<ItemRouteLeaf>();
};

/// Moves a role a fixed way in the direction that it is steered. Playing it again ends the dash under way.
class DashLeaf : public TransportLeaf {
    ZORVAN_CLASS(DashLeaf, TransportLeaf)
public:
    DashLeaf();
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    virtual BattleRoleBranch* GetDashRole(FProbe* probe) const;
    virtual Vec2 GetDashTarget(BattleRoleBranch& role, FProbe* probe) const;

    FDashDefine* GetDashDefine() const { return dashDefineData; }
    void SetDashDefine(FDashDefine* value) { tansportDefineBase = dashDefineData = value; }

protected:
    /// Ends the dash that is under way, if there is one.
    void BreakOff(FProbe* probe);

private:
    FDashDefine* dashDefineData = nullptr;
    FloatAttributeLeaf* moveStateLeaf;
    /// None while nobody is being moved.
    Ptr<BattleRoleBranch> dashRoleObj;
    RoutineHandle dashTask;

    Routine Dash(Ref<FProbe> probe);
    void Release(FProbe* probe);
    void ShowWalk(bool isWalking);
};

/// Pushes a role away from what has hit it, and stuns it meanwhile.
class BattleKnockBackLeaf : public DashLeaf {
    ZORVAN_CLASS(BattleKnockBackLeaf, DashLeaf)
public:
    BattleKnockBackLeaf();
    void StartTransport(BattleRoleBranch& role, FProbe* probe) override;
    void FinishTransport(BattleRoleBranch& role, FProbe* probe) override;
    BattleRoleBranch* GetDashRole(FProbe* probe) const override;
    Vec2 GetDashTarget(BattleRoleBranch& role, FProbe* probe) const override;
    void Stop(FProbe* probe) { BreakOff(probe); }

    float GetDistance() const { return GetDashDefine()->_distance; }
    void SetDistance(float value) { GetDashDefine()->_distance = value; }

private:
    FloatAttributeLeaf* stunStateLeaf;
};

/// A transport without a movement of its own.
class BlinkLeaf : public TransportLeaf {
    ZORVAN_CLASS(BlinkLeaf, TransportLeaf)
};

/// The base of the sources of transports. Its builder holds their hooks.
class TransportSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(TransportSourceBranch, SpellSourceBranch)
public:
    void DataLoaded() override;

protected:
    Ptr<CommonAffectBuilderSourceBranch> _affectBulder;
};

/// Makes a dash for the role whose spell it is.
class DashSourceBranch : public TransportSourceBranch {
    ZORVAN_CLASS(DashSourceBranch, TransportSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FDashDefine* _dash = New<FDashDefine>();
};

/// Makes a knock-back for whoever is hit.
class BattleKnockBackSourceBranch : public TransportSourceBranch {
    ZORVAN_CLASS(BattleKnockBackSourceBranch, TransportSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;

private:
    FDashDefine* knockBack = New<FDashDefine>();
};

/// The source of a blink, which makes no spell of its own.
class BlinkSourceBranch : public TransportSourceBranch {
    ZORVAN_CLASS(BlinkSourceBranch, TransportSourceBranch)
};

} // namespace Zorvan::Game
