#pragma once

#include "game/ammo/AmmoBodyBehavior.h"
#include "game/ammo/AmmoTarget.h"
#include "game/ammo/AmmoTimerBehavior.h"
#include "game/ammo/BuffAmmo.h"
#include "tree/ammo/Buff.h"

namespace Zorvan {
class Sprite;
} // namespace Zorvan

namespace Zorvan::Game {

class AttackProcedureBehaviorLeaf;
class CommonBuffBarrelLeaf;

/// What happens when a role gets a buff that it already has. The refresh hook plays in any case. Grow also adds a stack
/// and renews the lifetime; Postpone only renews the lifetime.
enum class EBuffRefreshType { None = 0, Grow = 1, Postpone = 2 };

/// The data that a class of buffs brings itself. Lifetime and stacks come from the barrel.
class FCommonBuffDefine : public FBuffDefineBase {
    ZORVAN_CLASS(FCommonBuffDefine, FBuffDefineBase)
};

/// Holds the data of a class of buffs.
class CommonBuffSourceBranch : public BuffAmmoSourceBranch {
    ZORVAN_CLASS(CommonBuffSourceBranch, BuffAmmoSourceBranch)
public:
    FCommonBuffDefine* GetBuff() const { return _buff; }

private:
    FCommonBuffDefine* _buff = New<FCommonBuffDefine>();
};

/// The picture of a debuff in the row above the role that suffers from it.
struct FBuffCanvasDefine {
    Ptr<Sprite> _icon;

    static void Describe(RecordBuilder<FBuffCanvasDefine>& record);
};

/// Holds the icon of a debuff.
class BuffCanvasSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(BuffCanvasSourceBranch, AmmoSourceBranch)
public:
    const FBuffCanvasDefine& GetCanvas() const { return _canvas; }

private:
    FBuffCanvasDefine _canvas;
};

/// Holds the authored data of a class of buffs or debuffs.
class CommonBuffSourceChunk : public CommonAmmoSourceChunk {
    ZORVAN_CLASS(CommonBuffSourceChunk, CommonAmmoSourceChunk)
public:
    FCommonBuffDefine* GetBuff() const { return _buff ? _buff->GetBuff() : nullptr; }
    /// Returns null for a buff that no icon shows.
    const FBuffCanvasDefine* GetCanvas() const { return _canvas ? &_canvas->GetCanvas() : nullptr; }
    bool IsDebuff() const { return _debuff; }

private:
    Ptr<CommonBuffSourceBranch> _buff;
    Ptr<BuffCanvasSourceBranch> _canvas;
    bool _debuff = false;
};

/// A list of buffs for which a spell or a listener looks.
struct FBuffBundleData {
    std::vector<Ptr<BuffAmmoChunk>> buffClasses;

    bool Contains(const Chunk* buffClass) const;
    static void Describe(RecordBuilder<FBuffBundleData>& record);
};

/// Counts the stacks of a buff that grows. Each refresh adds a stack, up to a maximum that the barrel sets, and renews
/// the lifetime.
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

/// A buff or a debuff that a role carries. For each life the barrel sets the refresh type, the target, the lifetime and
/// the stacks, in this order. A buff lacks what the barrel does not set.
class CommonBuffLeaf : public BuffLeaf, public IAttackedNotifier {
    ZORVAN_CLASS(CommonBuffLeaf, BuffLeaf)
public:
    FCommonBuffDefine* defineData = nullptr;
    EBuffRefreshType refreshTypeEnum = EBuffRefreshType::None;

    CommonBuffLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    bool IsCleared() const override { return bodyBehaviorLeaf->IsCleared(); }
    /// Begins the buff's life on its target. A buff whose target is no living role does nothing, and ends with the node
    /// on which it hangs.
    void Spawned(FProbe* probe) override;
    void Refresh(FProbe* probe = nullptr) override;
    /// Takes the buff away from its role together with its affixes, and finishes the body.
    void Finished(FProbe* probe) override;
    /// Ends the buff, also if it has no lifetime that could run out.
    void Stop(FProbe* probe) override;
    AmmoModelLeaf* GetBodyModel() const override;
    void Attacked(HeroAttackerLeaf* attacker) override;
    void Killed(HeroAttackerLeaf* attacker) override;

    void BuildTarget(SkillBranch* target, FProbe* probe) { SetTarget(target, probe); }
    void BuildTimer(AmmoTickerPropertyLeaf* tickerProperty, FProbe* probe);
    /// Gives the buff its stacks. Only a buff with the refresh type Grow gets any.
    void BuildStack(CommonBuffBarrelLeaf* barrel, FProbe* probe);

    AmmoBodyBehaviorLeaf* GetBodyBehavior() const { return bodyBehaviorLeaf; }
    AttackProcedureBehaviorLeaf* GetAttackProcedureBehavior() const { return attackProcedureBehaviorLeaf; }
    CommonBuffBranch* GetBuffObject() const;

private:
    AmmoBodyBehaviorLeaf* bodyBehaviorLeaf = New<AmmoBodyBehaviorLeaf>(this);
    AmmoTimerBehaviorLeaf* timerBehaviorLeaf = New<AmmoTimerBehaviorLeaf>(this);
    AttackProcedureBehaviorLeaf* attackProcedureBehaviorLeaf;
    GrowBuffStackBehavior* keptStack = nullptr;

    void LeaveRole();
};

/// A buff, which helps its role. The board of the role lists buffs and debuffs apart.
class CommonBuffConcreteLeaf : public CommonBuffLeaf {
    ZORVAN_CLASS(CommonBuffConcreteLeaf, CommonBuffLeaf)
};

/// A debuff, which harms its role. The board of the role lists buffs and debuffs apart.
class CommonDebuffConcreteLeaf : public CommonBuffLeaf {
    ZORVAN_CLASS(CommonDebuffConcreteLeaf, CommonBuffLeaf)
};

/// The root of a buff's object.
class CommonBuffBranch : public BuffBranch, public IAttackedNotifier {
    ZORVAN_CLASS(CommonBuffBranch, BuffBranch)
public:
    using BuffBranch::NewLeaf;
    /// Creates the leaf of a buff or of a debuff, as the source says. Without a source the object is a buff.
    void NewLeaf(CommonBuffSourceChunk* source);
    void Edit() override;
    void Construct() override;
    bool IsCleared() const override { return commonBuffPointer->IsCleared(); }
    void Attacked(HeroAttackerLeaf* attacker) override { commonBuffPointer->Attacked(attacker); }
    void Killed(HeroAttackerLeaf* attacker) override { commonBuffPointer->Killed(attacker); }

    CommonBuffLeaf* GetLeaf() const { return commonBuffPointer; }
    CommonBuffConcreteLeaf* GetBuffLeaf() const { return Cast<CommonBuffConcreteLeaf>(commonBuffPointer); }
    CommonDebuffConcreteLeaf* GetDebuffLeaf() const { return Cast<CommonDebuffConcreteLeaf>(commonBuffPointer); }
    BuffAmmoChunk* GetBuffAmmo() const { return Cast<BuffAmmoChunk>(ammoAbility.Get()); }
    AttackProcedureBehaviorLeaf* GetAttackProcedureBehavior() const {
        return commonBuffPointer->GetAttackProcedureBehavior();
    }

private:
    FCommonAmmoSlotProperty _slots;
    /// An effect that plays for as long as the buff lasts.
    Ptr<AffectorBranch> _bodyAffector;
    CommonBuffLeaf* commonBuffPointer = nullptr;

    void Constructed();
};

/// The root of a buff whose source says how the body is animated.
class CommonBuffConcreteBranch : public CommonBuffBranch {
    ZORVAN_CLASS(CommonBuffConcreteBranch, CommonBuffBranch)
public:
    void Construct() override;
};

} // namespace Zorvan::Game
