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
class CommonFormulaLeaf;

/// What happens when a role gets a buff that it already has. The refresh hook plays in all cases. Grow also adds a
/// stack and starts the lifetime again. Postpone also starts the lifetime again, but adds no stack.
enum class EBuffRefreshType { None = 0, Grow = 1, Postpone = 2 };

/// The settings that all buffs of one class share. The lifetime and the stacks are set by the barrel.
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

/// The icon that is shown above a role while it has a certain debuff.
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
    /// Returns the settings of the buff's icon, or null if it has no icon.
    const FBuffCanvasDefine* GetCanvas() const { return _canvas ? &_canvas->GetCanvas() : nullptr; }
    bool IsDebuff() const { return _debuff; }

private:
    Ptr<CommonBuffSourceBranch> _buff;
    Ptr<BuffCanvasSourceBranch> _canvas;
    bool _debuff = false;
};

/// A list of buff templates. A spell or listener with this list ignores all other buffs.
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

/// A buff or debuff of a role. At the start of each life, the barrel sets the refresh type, the target, the lifetime
/// and the stacks, in this order. It can leave out some of them.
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
    /// Begins the buff's life on its target. If the target is not a living role, the buff has no effect. It then stays
    /// until the object to which it is attached is removed.
    void Spawned(FProbe* probe) override;
    void Refresh(FProbe* probe = nullptr) override;
    /// Removes the buff and its affixes from the role, and then ends the buff's visible body.
    void Finished(FProbe* probe) override;
    /// Ends the buff, even if it has no lifetime.
    void Stop(FProbe* probe) override;
    AmmoModelLeaf* GetBodyModel() const override;
    void Attacked(HeroAttackerLeaf* attacker) override;
    void Killed(HeroAttackerLeaf* attacker) override;

    void BuildTarget(SkillBranch* target, FProbe* probe) { SetTarget(target, probe); }
    void BuildTimer(AmmoTickerPropertyLeaf* tickerProperty, FProbe* probe);
    /// Makes the buff count its stacks. Does nothing unless the refresh type is Grow.
    void BuildStack(CommonBuffBarrelLeaf* barrel, FProbe* probe);

    AmmoBodyBehaviorLeaf* GetBodyBehavior() const { return bodyBehaviorLeaf; }
    AttackProcedureBehaviorLeaf* GetAttackProcedureBehavior() const { return attackProcedureBehaviorLeaf; }
    /// Returns the attributes that belong to this buff alone. Nothing uses them at present.
    CommonFormulaLeaf* GetAmmoFormula() const { return ammoFormulaLeaf; }
    CommonBuffBranch* GetBuffObject() const;

private:
    AmmoBodyBehaviorLeaf* bodyBehaviorLeaf = New<AmmoBodyBehaviorLeaf>(this);
    AmmoTimerBehaviorLeaf* timerBehaviorLeaf = New<AmmoTimerBehaviorLeaf>(this);
    AttackProcedureBehaviorLeaf* attackProcedureBehaviorLeaf;
    CommonFormulaLeaf* ammoFormulaLeaf;
    GrowBuffStackBehavior* keptStack = nullptr;

    void LeaveRole();
};

/// A buff, which helps its role. Roles list buffs and debuffs separately.
class CommonBuffConcreteLeaf : public CommonBuffLeaf {
    ZORVAN_CLASS(CommonBuffConcreteLeaf, CommonBuffLeaf)
};

/// A debuff, which harms its role. Roles list buffs and debuffs separately.
class CommonDebuffConcreteLeaf : public CommonBuffLeaf {
    ZORVAN_CLASS(CommonDebuffConcreteLeaf, CommonBuffLeaf)
};

/// The root branch of a buff.
class CommonBuffBranch : public BuffBranch, public IAttackedNotifier {
    ZORVAN_CLASS(CommonBuffBranch, BuffBranch)
public:
    using BuffBranch::NewLeaf;
    /// Creates the leaf: a debuff if the source says so, otherwise a buff. `source` may be null.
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

/// The root branch of a buff whose source contains the settings of the body's animation.
class CommonBuffConcreteBranch : public CommonBuffBranch {
    ZORVAN_CLASS(CommonBuffConcreteBranch, CommonBuffBranch)
public:
    void Construct() override;
};

} // namespace Zorvan::Game
