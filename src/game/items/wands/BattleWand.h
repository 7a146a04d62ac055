#pragma once

#include <vector>

#include "game/ammo/FlipbookProcedure.h"
#include "game/items/BattleEquip.h"
#include "game/items/ItemChunk.h"
#include "game/items/wands/Combo.h"
#include "game/items/wands/ConcertCaster.h"
#include "game/items/wands/PoseCaster.h"
#include "tree/base/TransformProbe.h"
#include "tree/item/ItemRoute.h"
#include "tree/item/Wand.h"

namespace Zorvan::Game {

class AccumulateExpressLeaf;
class AffectBuilderLeaf;
class AnimateTickerLeaf;
class AttributeLeaf;
class BattleBulletBarrelLeaf;
class BattleRoleBranch;
class BattleWandBehaviorLeaf;
class BattleWandBehaviorSourceBranch;
class ComboAnimateTickerLeaf;
class CommonAffectBuilderLeaf;
class CommonBulletBarrelSourceBranch;
class CommonRuneSourceBranch;
class FCommonBulletBarrelData;
class FFlipbookEffectPlayerLeaf;
class FHeroWandStatisticDefine;
class HeroItemDescribeSourceBranch;
class HeroWandStatisticSourceBranch;
class RoleBranch;
class RoleSlotAsset;
struct FCardData;
struct FHeroItemDescribeDefine;

/// The data of one kind of wand. Content sets the slot, the behaviours and the combo. The source fills in the other
/// fields when it is loaded, and each of them may be null.
struct FBattleWandDefine {
    /// The slot of the role's body to which the wand is attached.
    Ptr<RoleSlotAsset> _mountSlot;
    /// What the wand does besides firing, such as costing mana.
    std::vector<Ptr<BattleWandBehaviorSourceBranch>> _behaviors;
    /// The steps of the combo. Each further use within a short time plays the next step.
    std::vector<Ptr<ComboSourceBranch>> _combo;
    FPoseTickerData* poseTickerDefineData = nullptr;
    FCommonBulletBarrelData* barrelDefineData = nullptr;
    Ptr<SpellSourceBranch> spellSource;
    FConcertCasterDefine* concertCasterData = nullptr;
    FHeroWandStatisticDefine* statisticData = nullptr;
    Ptr<CommonRuneSourceBranch> runeSource;
    FCardData* cardDefineData = nullptr;
    const FHeroItemDescribeDefine* descriptionData = nullptr;
    Ptr<HeroItemChunk> itemSourceChunk;

    /// Makes this the wand of the given card.
    void SetCard(FCardData* value);
    static void Describe(RecordBuilder<FBattleWandDefine>& record);
};

/// The settings of a wand, divided into components. Each of them may be null.
class BattleWandSourceBranch : public BattleEquipSourceBranch {
    ZORVAN_CLASS(BattleWandSourceBranch, BattleEquipSourceBranch)
public:
    void DataLoaded() override;
    FBattleWandDefine* GetWand() { return &_wand; }
    FCardData* GetCard() const { return _wand.cardDefineData; }
    void SetCard(FCardData* value) { _wand.SetCard(value); }
    CommonRuneSourceBranch* GetRune() const { return _rune; }

private:
    FBattleWandDefine _wand;
    Ptr<CommonRuneSourceBranch> _rune;
    Ptr<PoseCasterSourceBranch> _poseCaster;
    Ptr<CommonBulletBarrelSourceBranch> _barrel;
    Ptr<SpellSourceBranch> spell;
    Ptr<ConcertCasterSourceBranch> _concertCaster;
    Ptr<HeroWandStatisticSourceBranch> _statistic;
    Ptr<HeroItemDescribeSourceBranch> _description;
};

/// The context that a wand passes to its barrel. It contains the position from which to fire, and the ticker that knows
/// the current step of the combo.
class FPoseTransformProbeContext : public FTransformProbeContext {
    ZORVAN_CLASS(FPoseTransformProbeContext, FTransformProbeContext)
public:
    Ptr<ComboAnimateTickerLeaf> comboPoseCasterPointer;
};

/// Base class for all wands, which are the weapons of heroes, enemies and turrets. A wand with a spell plays the spell
/// when it is used. A wand with a pose plays an animation of the role's body, and fires at each tick of this animation.
/// All other wands fire at once. Subclasses create the barrel and the ticker.
class BattleWandLeaf : public WandLeaf, public IItemRoutable, public IFlipbookEffectPlayable {
    ZORVAN_CLASS(BattleWandLeaf, WandLeaf)
public:
    FBattleWandDefine* wandDefineData = nullptr;
    /// The current weight of the wand, an EWandWeightLevel as a number. A wand with a greater weight can interrupt this
    /// wand's pose.
    int currentWeightValue = 0;

    BattleWandLeaf();
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Returns false while the wand prevents its role from acting.
    bool IsCleared() const override;
    void Use(FProbe* probe) override;
    void Cancel(FProbe* probe) override;
    // A wand shares the ItemRouteLeaf and the FFlipbookEffectPlayerLeaf of its barrel.
    ItemRouteLeaf* GetRoute() const override;
    void SetRoute(ItemRouteLeaf* value) override {}
    FFlipbookEffectPlayerLeaf* GetEffectPlayer() const override;

    /// Adds the wand's listeners to the ticker of the pose. Subclasses call this after they have set the ticker.
    virtual void ConstructPoseCaster();
    /// Called when the wand has been given to its role.
    virtual void Mounted(FProbe* probe);
    virtual void InitPoseTicker(FProbe* probe);
    virtual void PoseStarted(FProbe* probe);
    /// Called at each tick of the pose. Fires, unless the tick is named "Fade". The tick "Fade" reduces the weight of
    /// the wand instead, so that another wand of the same weight can interrupt the pose.
    virtual void PoseTicked(FProbe* probe);
    virtual void PoseFinished(FProbe* probe);
    virtual void PoseStopped(FProbe* probe);
    /// Adapts the speed of the pose after the attack speed has changed.
    virtual void RefreshPoseSpeed() {}
    /// Returns true if using the wand plays an animation of the role's body.
    virtual bool HasPose() const { return wandDefineData && wandDefineData->poseTickerDefineData; }

    /// Fires once from the current position of the wand.
    void ExecuteEmit(FProbe* probe);
    /// `state` is a reason why the role cannot act, such as the wand's pose. Adds this reason if `value` is true,
    /// otherwise removes it. The role can act again when no reason is left.
    void SetStagger(AttributeLeaf* state, bool value);
    /// Returns the speed at which the body plays the pose; 1 is normal.
    float GetPoseSpeed() const;
    void SetPoseSpeed(float value);
    /// Returns the weight that the wand has when its pose starts. The number stands for an EWandWeightLevel.
    int GetInitWeight() const;
    /// Returns the wand's barrel, or its spell if it has no barrel. Returns null if it has neither.
    SpellLeaf* GetSpellLeaf() const;
    BattleRoleBranch* GetBattleRole() const;
    ItemAbility* GetItemOwner() const { return Cast<ItemAbility>(GetOwner()); }
    /// Returns the role that was set for the wand. If there is none, returns the role of the wand's object.
    RoleBranch* GetRoleObject() const override;

    BattleBulletBarrelLeaf* GetBarrel() const { return barrelPointer; }
    const std::vector<BattleWandBehaviorLeaf*>& GetBehaviors() const { return behaviorList; }

protected:
    /// The name of a clip in the body's AnimatorController. Each pose replaces this clip with its own.
    static constexpr const char* AttackClipName = "CharacterAttack";

    AnimateTickerLeaf* poseTickerPtr = nullptr;
    /// The builders whose hooks are played when the pose starts, ticks and ends. The wand's own builder comes first.
    std::vector<CommonAffectBuilderLeaf*> poseBuilderList;
    BattleBulletBarrelLeaf* barrelPointer = nullptr;
    Ref<FPoseTransformProbeContext> poseTransformContext = MakeRef<FPoseTransformProbeContext>();

    /// Sets the barrel of the wand.
    void SetBarrel(BattleBulletBarrelLeaf* barrel);
    /// Returns the context for the barrel. Sets the context's position to the position of the wand, and its parent to
    /// `probe`.
    FPoseTransformProbeContext* PreparePoseContext(FProbe* probe);
    /// Plays the given hook of all builders in poseBuilderList.
    void PerformPoseHook(FProcedure* (AffectBuilderLeaf::*hook)() const, FProbe* probe);

private:
    SpellLeaf* spellPointer = nullptr;
    std::vector<BattleWandBehaviorLeaf*> behaviorList;
    AccumulateExpressLeaf* staggerContainer;
};

/// The root branch of an item that is a wand.
class BattleWandBranch : public WandBranch {
    ZORVAN_CLASS(BattleWandBranch, WandBranch)
public:
    void Edit() override;
    FBattleWandDefine* GetDefine() const { return dungeonWandPointer->wandDefineData; }
    BattleBulletBarrelLeaf* GetBarrel() const { return dungeonWandPointer->GetBarrel(); }
    bool HasPose() const { return dungeonWandPointer->HasPose(); }
    BattleRoleBranch* GetBattleRole() const { return dungeonWandPointer->GetBattleRole(); }
    SpellLeaf* GetSpellLeaf() const { return dungeonWandPointer->GetSpellLeaf(); }
    void RefreshPoseSpeed() { dungeonWandPointer->RefreshPoseSpeed(); }
    BattleWandLeaf* GetLeaf() const { return dungeonWandPointer; }

protected:
    /// The leaf of the wand. Subclasses set it in their constructors.
    BattleWandLeaf* dungeonWandPointer = nullptr;
};

} // namespace Zorvan::Game
