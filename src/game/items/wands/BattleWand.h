#pragma once

#include <vector>

#include "game/ammo/FlipbookProcedure.h"
#include "game/items/ItemChunk.h"
#include "game/items/wands/WandPart.h"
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
class BattleWandBranch;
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

/// A class of wands. Content gives slot, behaviours and combo; its source fills in the rest when it loads, and each of
/// those may be none.
struct FBattleWandDefine {
    CommonRuneSourceBranch* GetRune() const { return runeSource; }
    /// Also makes this the card's wand.
    void SetCard(FCardData* value);

    Ptr<RoleSlotAsset> _mountSlot;
    std::vector<Ptr<BattleWandBehaviorSourceBranch>> _behaviors;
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
    static void Describe(RecordBuilder<FBattleWandDefine>& record);
};

/// A wand as content puts it together from its parts.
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

/// Tells a barrel where its wand is, and through the pose which step of the combo plays.
class FPoseTransformProbeContext : public FTransformProbeContext {
    ZORVAN_CLASS(FPoseTransformProbeContext, FTransformProbeContext)
public:
    Ptr<ComboAnimateTickerLeaf> comboPoseCasterPointer;
    SkillBranch* GetSkillBranch() const { return Cast<SkillBranch>(GetObject()); }
};

/// The weapon of every role that fights. A use plays its spell; or else starts its pose, an animation of the role's
/// body that emits once on each of its ticks; or else emits at once. Subclasses make barrel and ticker.
class BattleWandLeaf : public WandLeaf, public IItemRoutable, public IFlipbookEffectPlayable {
    ZORVAN_CLASS(BattleWandLeaf, WandLeaf)
public:
    BattleWandLeaf();
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;
    /// False while it staggers its role.
    bool IsCleared() const override;
    void Use(FProbe* probe) override;
    void Cancel(FProbe* probe) override;
    /// Those of its barrel.
    ItemRouteLeaf* GetRoute() const override;
    void SetRoute(ItemRouteLeaf* value) override {}
    FFlipbookEffectPlayerLeaf* GetEffectPlayer() const override;

    /// Subclasses call it once they have set the ticker.
    virtual void ConstructPoseCaster();
    /// The wand now belongs to its role.
    virtual void Mounted(FProbe* probe);
    virtual void InitPoseTicker(FProbe* probe);
    virtual void PoseStarted(FProbe* probe);
    /// A tick named "Fade" emits nothing: from there on a pose of the same weight may break this one off.
    virtual void PoseTicked(FProbe* probe);
    virtual void PoseFinished(FProbe* probe);
    virtual void PoseStopped(FProbe* probe);
    virtual void RefreshPoseSpeed() {}
    virtual bool HasPose() const { return wandDefineData && wandDefineData->poseTickerDefineData; }

    /// One emission, from where its object stands.
    void ExecuteEmit(FProbe* probe);
    /// Adds or takes away one reason for which the role cannot act.
    void SetStagger(AttributeLeaf* state, bool value);
    /// The speed of the body's animator; 1 is normal.
    float GetPoseSpeed() const;
    void SetPoseSpeed(float value);
    int GetInitWeight() const;
    /// The barrel, or else the spell.
    SpellLeaf* GetSpellLeaf() const;
    BattleRoleBranch* GetBattleRole() const;
    ItemAbility* GetItemOwner() const { return Cast<ItemAbility>(GetOwner()); }
    BattleWandBranch* GetBattleWandObject() const;
    /// That of the branch which it belongs to, unless it was given one.
    RoleBranch* GetRoleObject() const override;

    FBattleWandDefine* GetDefine() const { return wandDefineData; }
    void SetDefine(FBattleWandDefine* value) { wandDefineData = value; }
    BattleBulletBarrelLeaf* GetBarrel() const { return barrelPointer; }
    SpellLeaf* GetSpell() const { return spellPointer; }
    const std::vector<BattleWandBehaviorLeaf*>& GetBehaviors() const { return behaviorList; }
    int currentWeightValue = 0;

protected:
    /// The clip of a body's controller that poses take the place of.
    static constexpr const char* AttackClipName = "CharacterAttack";

    AnimateTickerLeaf* poseTickerPtr = nullptr;
    /// Those whose hooks follow the pose. The wand's own comes first.
    std::vector<CommonAffectBuilderLeaf*> poseBuilderList;
    BattleBulletBarrelLeaf* barrelPointer = nullptr;
    Ref<FPoseTransformProbeContext> poseTransformContext = MakeRef<FPoseTransformProbeContext>();

    /// Makes a barrel this wand's.
    void SetBarrel(BattleBulletBarrelLeaf* barrel);
    /// The pose context, below a probe and at the place where the wand is now.
    FPoseTransformProbeContext* PreparePoseContext(FProbe* probe);
    /// Performs one hook of every pose builder.
    void PerformPoseHook(FProcedure* (AffectBuilderLeaf::*hook)() const, FProbe* probe);

private:
    FBattleWandDefine* wandDefineData = nullptr;
    SpellLeaf* spellPointer = nullptr;
    std::vector<BattleWandBehaviorLeaf*> behaviorList;
    AccumulateExpressLeaf* staggerContainer;
};

/// The root of an item that is a wand.
class BattleWandBranch : public WandBranch {
    ZORVAN_CLASS(BattleWandBranch, WandBranch)
public:
    void Edit() override;
    FBattleWandDefine* GetDefine() const { return dungeonWandPointer->GetDefine(); }
    BattleBulletBarrelLeaf* GetBarrel() const { return dungeonWandPointer->GetBarrel(); }
    bool HasPose() const { return dungeonWandPointer->HasPose(); }
    int GetWeight() const { return dungeonWandPointer->currentWeightValue; }
    BattleRoleBranch* GetBattleRole() const { return dungeonWandPointer->GetBattleRole(); }
    SpellLeaf* GetSpellLeaf() const { return dungeonWandPointer->GetSpellLeaf(); }
    void RefreshPoseSpeed() { dungeonWandPointer->RefreshPoseSpeed(); }
    BattleWandLeaf* GetLeaf() const { return dungeonWandPointer; }

protected:
    /// Subclasses set it before Edit.
    BattleWandLeaf* dungeonWandPointer = nullptr;
};

} // namespace Zorvan::Game
