#pragma once

#include "game/ammo/AmmoBehavior.h"
#include "game/ammo/AmmoTarget.h"
#include "tree/ammo/Buff.h"

namespace Zorvan {
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game {

class AttackProcedureBehaviorLeaf;
class CommonBuffBarrelLeaf;
class CommonFormulaLeaf;

/// What laying a buff on somebody who has it already does besides its refresh hook: nothing, one more level and a new
/// lifetime, or only the new lifetime.
enum class EBuffRefreshType { None = 0, Grow = 1, Postpone = 2 };

/// What a class of buffs says about itself; lifetime and levels come from the barrel.
class FCommonBuffDefine : public FBuffDefineBase {
    ZORVAN_CLASS(FCommonBuffDefine, FBuffDefineBase)
};

/// Holds that record.
class CommonBuffSourceBranch : public BuffAmmoSourceBranch {
    ZORVAN_CLASS(CommonBuffSourceBranch, BuffAmmoSourceBranch)
public:
    FCommonBuffDefine* GetBuff() const { return _buff; }

private:
    FCommonBuffDefine* _buff = New<FCommonBuffDefine>();
};

/// How the row above a role shows a debuff.
struct FBuffCanvasDefine {
    Ptr<Sprite> _icon;

    static void Describe(RecordBuilder<FBuffCanvasDefine>& record);
};

/// Holds a debuff's icon.
class BuffCanvasSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(BuffCanvasSourceBranch, AmmoSourceBranch)
public:
    const FBuffCanvasDefine& GetCanvas() const { return _canvas; }

private:
    FBuffCanvasDefine _canvas;
};

/// The authored data of a class of buffs.
class CommonBuffSourceChunk : public CommonAmmoSourceChunk {
    ZORVAN_CLASS(CommonBuffSourceChunk, CommonAmmoSourceChunk)
public:
    FCommonBuffDefine* GetBuff() const { return _buff ? _buff->GetBuff() : nullptr; }
    const FBuffCanvasDefine* GetCanvas() const { return _canvas ? &_canvas->GetCanvas() : nullptr; }
    bool IsDebuff() const { return _debuff; }

private:
    Ptr<CommonBuffSourceBranch> _buff;
    Ptr<BuffCanvasSourceBranch> _canvas;
    bool _debuff = false;
};

/// Classes of buffs that a spell or a listener looks for.
struct FBuffBundleData {
    std::vector<Ptr<BuffAmmoChunk>> buffClasses;

    bool Contains(const Chunk* buffClass) const;
    static void Describe(RecordBuilder<FBuffBundleData>& record);
};

/// The stack of a buff that grows. Its top comes from an attribute of the barrel, and each refresh renews the lifetime.
class GrowBuffStackBehavior : public RefreshBuffStackBehavior {
    ZORVAN_CLASS(GrowBuffStackBehavior, RefreshBuffStackBehavior)
public:
    void Init(FProbe* probe = nullptr) override;
    void Refresh(FProbe* probe) override;
    int GetStack() const override { return RoundToInt(stackAttributeLeaf->GetValue()); }
    void SetStack(int value) override { stackAttributeLeaf->SetValue(static_cast<float>(value)); }
    int GetStackMax() const override { return RoundToInt(stackMaxAttributeLeaf->GetValue()); }
    void SetStackMax(int value) override { stackMaxAttributeLeaf->SetValue(static_cast<float>(value)); }
    AccumulateExpressLeaf* GetStackMaxAttribute() const { return stackMaxAttributeLeaf; }

private:
    AccumulateExpressLeaf* stackAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* stackMaxAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// A buff or a debuff on a role's board. For each life its barrel gives it a refresh type, a target, a timer and a
/// stack, in that order; what the barrel leaves out it does not have.
class CommonBuffLeaf : public BuffLeaf, public IAttackedNotifier {
    ZORVAN_CLASS(CommonBuffLeaf, BuffLeaf)
public:
    CommonBuffLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return bodyBehaviorLeaf->IsCleared(); }
    /// On anything but a living role it does nothing, and waits to be ruined with what it hangs on.
    void Spawned(FProbe* probe) override;
    void Refresh(FProbe* probe = nullptr) override;
    /// Leaves the board, detaches its affixes, and finishes its body.
    void Finished(FProbe* probe) override;
    /// One without a ticker that could stop finishes all the same.
    void Stop(FProbe* probe) override;
    AmmoModelLeaf* GetBodyModel() const override;
    void Attacked(HeroAttackerLeaf* attacker) override;
    void Killed(HeroAttackerLeaf* attacker) override;

    void BuildTarget(SkillBranch* target, FProbe* probe) { SetTarget(target, probe); }
    void BuildTimer(AmmoTickerPropertyLeaf* tickerProperty, FProbe* probe);
    /// Only a buff that grows gets one.
    void BuildStack(CommonBuffBarrelLeaf* barrel, FProbe* probe);

    AmmoBodyBehaviorLeaf* GetBodyBehavior() const { return bodyBehaviorLeaf; }
    AttackProcedureBehaviorLeaf* GetAttackProcedureBehavior() const { return attackProcedureBehaviorLeaf; }
    void SetDefine(FCommonBuffDefine* value) { defineData = value; }
    EBuffRefreshType refreshTypeEnum = EBuffRefreshType::None;
    CommonBuffBranch* GetBuffObject() const;

private:
    AmmoBodyBehaviorLeaf* bodyBehaviorLeaf = New<AmmoBodyBehaviorLeaf>(this);
    AmmoTimerBehaviorLeaf* timerBehaviorLeaf = New<AmmoTimerBehaviorLeaf>(this);
    AttackProcedureBehaviorLeaf* attackProcedureBehaviorLeaf;
    CommonFormulaLeaf* ammoFormulaLeaf;
    FCommonBuffDefine* defineData = nullptr;
    GrowBuffStackBehavior* keptStack = nullptr;

    void LeaveRole();
};

/// One that a board lists among its buffs.
class CommonBuffConcreteLeaf : public CommonBuffLeaf {
    ZORVAN_CLASS(CommonBuffConcreteLeaf, CommonBuffLeaf)
};

/// One that a board lists among its debuffs.
class CommonDebuffConcreteLeaf : public CommonBuffLeaf {
    ZORVAN_CLASS(CommonDebuffConcreteLeaf, CommonBuffLeaf)
};

/// The root of a buff's object.
class CommonBuffBranch : public BuffBranch, public IAttackedNotifier {
    ZORVAN_CLASS(CommonBuffBranch, BuffBranch)
public:
    using BuffBranch::NewLeaf;
    /// Makes the leaf of a buff or of a debuff, as the source says; without a source it is a buff.
    void NewLeaf(CommonBuffSourceChunk* source);
    void Edit() override;
    void Construct() override;
    bool IsCleared() const override { return commonBuffPointer->IsCleared(); }
    void Attacked(HeroAttackerLeaf* attacker) override { commonBuffPointer->Attacked(attacker); }
    void Killed(HeroAttackerLeaf* attacker) override { commonBuffPointer->Killed(attacker); }

    CommonBuffLeaf* GetLeaf() const { return commonBuffPointer; }
    CommonBuffConcreteLeaf* GetBuffLeaf() const { return Cast<CommonBuffConcreteLeaf>(commonBuffPointer); }
    CommonDebuffConcreteLeaf* GetDebuffLeaf() const { return Cast<CommonDebuffConcreteLeaf>(commonBuffPointer); }
    BuffAmmoChunk* GetBuffAmmo() const { return Cast<BuffAmmoChunk>(GetAmmoOwner()); }
    AttackProcedureBehaviorLeaf* GetAttackProcedureBehavior() const {
        return commonBuffPointer->GetAttackProcedureBehavior();
    }

private:
    FCommonAmmoSlotProperty _slots;
    /// An effect that plays while the buff lasts.
    Ptr<AffectorBranch> _bodyAffector;
    CommonBuffLeaf* commonBuffPointer = nullptr;

    void Constructed();
};

/// The same, with the animation of its body from its source.
class CommonBuffConcreteBranch : public CommonBuffBranch {
    ZORVAN_CLASS(CommonBuffConcreteBranch, CommonBuffBranch)
public:
    void Construct() override;
};

} // namespace Zorvan::Game
