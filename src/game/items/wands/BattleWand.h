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

/// The data of one class of wands. Content gives the slot, the behaviours and the combo; the source fills in the rest
/// when it loads, and each of those fields may be null.
struct FBattleWandDefine {
    /// The place on the role's body at which the wand hangs.
    Ptr<RoleSlotAsset> _mountSlot;
    /// What the wand does beside firing.
    std::vector<Ptr<BattleWandBehaviorSourceBranch>> _behaviors;
    /// The steps that follow each other when the wand is used again and again.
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

/// The source of a wand, which content puts together from parts. Each part may be left out.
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

/// The context that a wand passes to its barrel. It tells the barrel where to fire from and which step of the combo is
/// playing.
class FPoseTransformProbeContext : public FTransformProbeContext {
    ZORVAN_CLASS(FPoseTransformProbeContext, FTransformProbeContext)
public:
    Ptr<ComboAnimateTickerLeaf> comboPoseCasterPointer;
};

/// The base of all wands: the weapons of heroes, enemies and turrets. A wand that has a spell plays it when it is used.
/// One with a pose moves the body of its role, and fires on each tick of that animation. Any other fires at once.
/// Subclasses create the barrel and the ticker.
class BattleWandLeaf : public WandLeaf, public IItemRoutable, public IFlipbookEffectPlayable {
    ZORVAN_CLASS(BattleWandLeaf, WandLeaf)
public:
    FBattleWandDefine* wandDefineData = nullptr;
    /// How firmly the wand holds the body at this moment, as a number of EWandWeightLevel. A wand of a greater weight
    /// breaks its pose off.
    int currentWeightValue = 0;

    BattleWandLeaf();
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// Returns false while the wand still keeps its role from acting.
    bool IsCleared() const override;
    void Use(FProbe* probe) override;
    void Cancel(FProbe* probe) override;
    // The route and the effects of a wand are those of its barrel.
    ItemRouteLeaf* GetRoute() const override;
    void SetRoute(ItemRouteLeaf* value) override {}
    FFlipbookEffectPlayerLeaf* GetEffectPlayer() const override;

    /// Lets the wand follow its pose. Subclasses call this once they have set the ticker.
    virtual void ConstructPoseCaster();
    /// Called when the wand has got its role.
    virtual void Mounted(FProbe* probe);
    virtual void InitPoseTicker(FProbe* probe);
    virtual void PoseStarted(FProbe* probe);
    /// Fires. On a tick named "Fade" the wand only lets go of the body: from there on another wand of the same weight
    /// may break the pose off.
    virtual void PoseTicked(FProbe* probe);
    virtual void PoseFinished(FProbe* probe);
    virtual void PoseStopped(FProbe* probe);
    /// Adjusts the pose to a changed attack speed.
    virtual void RefreshPoseSpeed() {}
    /// Tells whether the role's body moves when the wand is used.
    virtual bool HasPose() const { return wandDefineData && wandDefineData->poseTickerDefineData; }

    /// Fires once, from where the wand is.
    void ExecuteEmit(FProbe* probe);
    /// Keeps the role from acting, or lets it act again. Each state counts once, and the role can act when none is
    /// left.
    void SetStagger(AttributeLeaf* state, bool value);
    /// Returns the speed at which the body plays the pose; 1 is normal.
    float GetPoseSpeed() const;
    void SetPoseSpeed(float value);
    /// Returns the weight with which a pose begins, as a number of EWandWeightLevel.
    int GetInitWeight() const;
    /// Returns the wand's barrel or, when it has none, its spell.
    SpellLeaf* GetSpellLeaf() const;
    BattleRoleBranch* GetBattleRole() const;
    ItemAbility* GetItemOwner() const { return Cast<ItemAbility>(GetOwner()); }
    /// Returns the role that the wand was given or, without one, the role of the wand's object.
    RoleBranch* GetRoleObject() const override;

    BattleBulletBarrelLeaf* GetBarrel() const { return barrelPointer; }
    const std::vector<BattleWandBehaviorLeaf*>& GetBehaviors() const { return behaviorList; }

protected:
    /// The clip of a body's controller that the clip of a pose replaces.
    static constexpr const char* AttackClipName = "CharacterAttack";

    AnimateTickerLeaf* poseTickerPtr = nullptr;
    /// The builders whose hooks are played as the pose starts, ticks and ends. The wand's own comes first.
    std::vector<CommonAffectBuilderLeaf*> poseBuilderList;
    BattleBulletBarrelLeaf* barrelPointer = nullptr;
    Ref<FPoseTransformProbeContext> poseTransformContext = MakeRef<FPoseTransformProbeContext>();

    /// Gives the wand its barrel.
    void SetBarrel(BattleBulletBarrelLeaf* barrel);
    /// Returns the context for the barrel, set to the wand's present place and with the given probe as its parent.
    FPoseTransformProbeContext* PreparePoseContext(FProbe* probe);
    /// Plays the given hook of every pose builder.
    void PerformPoseHook(FProcedure* (AffectBuilderLeaf::*hook)() const, FProbe* probe);

private:
    SpellLeaf* spellPointer = nullptr;
    std::vector<BattleWandBehaviorLeaf*> behaviorList;
    AccumulateExpressLeaf* staggerContainer;
};

/// The root of an item that is a wand.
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
    /// The wand itself. Subclasses set it in their constructors.
    BattleWandLeaf* dungeonWandPointer = nullptr;
};

} // namespace Zorvan::Game
