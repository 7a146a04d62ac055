#pragma once

#include <string>
#include <vector>

#include "game/items/HeroWandGroup.h"
#include "game/items/ItemChunk.h"
#include "game/items/ItemTag.h"
#include "game/items/wands/BattleWand.h"
#include "game/player/HeroItemGroup.h"
#include "game/stats/ModifierBoard.h"
#include "tree/base/Describable.h"

namespace Zorvan::Game {

class AttackSpeedBehaviorLeaf;
class ComboAnimateTickerLeaf;
class CommonAffectBuilderLeaf;
class ConcertCasterBehaviorLeaf;
class CooldownConditionLeaf;
class FloatAttributeLeaf;
class HeroBranch;
class HeroItemDescriptorLeaf;
class HeroWandBranch;
class ManaCostBehaviorLeaf;

/// The group to which a hero's wand belongs, and its tags.
struct FHeroWandDefine {
    Ptr<HeroWandGroupAsset> _group;
    HeroItemTags _tags;

    EHeroItemGroupType GetGroup() const { return GroupOf(_group); }
    static void Describe(RecordBuilder<FHeroWandDefine>& record);
};

/// The settings of a wand for heroes. Careers and cards refer to them.
class HeroWandSourceBranch : public BattleWandSourceBranch {
    ZORVAN_CLASS(HeroWandSourceBranch, BattleWandSourceBranch)
public:
    void DataLoaded() override;
    FHeroWandDefine* GetHeroWand() { return &_heroWand; }

private:
    FHeroWandDefine _heroWand;
};

/// The template of a wand with which heroes begin a run.
class HeroWandChunk : public HeroItemChunk {
    ZORVAN_CLASS(HeroWandChunk, HeroItemChunk)
public:
    void DataLoaded() override;
    FBattleWandDefine* GetWandDefine() const override;
    FHeroWandDefine* GetHeroWandDefine() const;
    HeroWandGroupAsset* GetGroupAsset() const override;

private:
    Ptr<HeroWandSourceBranch> _wandSource;
};

/// Base class for the wands of heroes. Separate behaviours handle the attack speed, the cooldown and the mana cost. A
/// behaviour is null if the wand's statistic contains no value for it.
class HeroWandLeafBase : public BattleWandLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(HeroWandLeafBase, BattleWandLeaf)
public:
    FHeroWandDefine* heroWandDefineData = nullptr;

    HeroWandLeafBase();
    void Construct() override;
    void Update(float deltaTime, FProbe* probe) override;
    /// Returns true if the cooldown is over and the hero has enough mana. If only the mana is missing, also shows this
    /// to the player.
    bool CanUse(FProbe* probe = nullptr);
    /// Starts the cooldown, consumes the mana, fires the concert and then the wand itself. Call CanUse first, because
    /// this function checks nothing.
    void Use(FProbe* probe) override;
    void Mount(FProbe* probe = nullptr) { Mounted(probe); }
    void Mounted(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Shows the player that the hero has too little mana.
    virtual void PlayManaOutMessage() {}

    TagDescribes GetTagDescribes(FProbe* probe = nullptr) const;
    /// Returns true if the wand has a cooldown, which must be updated every frame.
    bool ShouldUpdate() const { return cooldownConditionLeaf != nullptr; }
    HeroItemGroupLeaf* GetItemGroup() const;
    HeroBranch* GetHeroObject() const;
    HeroWandBranch* GetHeroWandObject() const;
    AttackSpeedBehaviorLeaf* GetAttackSpeedBehavior() const { return attackSpeedBehaviorLeaf; }
    CooldownConditionLeaf* GetCooldownBehavior() const { return cooldownConditionLeaf; }
    ManaCostBehaviorLeaf* GetManaCostBehavior() const { return manaCostBehaviorLeaf; }

protected:
    ConcertCasterBehaviorLeaf* concertCasterBehaviorPointer = nullptr;

private:
    AttackSpeedBehaviorLeaf* attackSpeedBehaviorLeaf = nullptr;
    CooldownConditionLeaf* cooldownConditionLeaf = nullptr;
    ManaCostBehaviorLeaf* manaCostBehaviorLeaf = nullptr;
};

/// The main wand of an item group. The group's button fires it. During its pose, the hero moves more slowly, and the
/// player's stick may control the aim. The hero's source defines the animations of the pose, and the wand's source the
/// steps of the combo.
class HeroWandLeaf : public HeroWandLeafBase {
    ZORVAN_CLASS(HeroWandLeaf, HeroWandLeafBase)
public:
    /// The effects of one step of the combo: the builder that content has set, and the builders that runes have added.
    struct FCombo {
        CommonAffectBuilderLeaf* poseBuilder = nullptr;
        std::vector<CommonAffectBuilderLeaf*> poseBuilders;
    };

    HeroWandLeaf();
    void Construct() override;
    void Clear(FProbe* probe = nullptr) override;
    void Cancel(FProbe* probe) override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    void InitPoseTicker(FProbe* probe) override;
    void PoseStarted(FProbe* probe) override;
    void PoseStopped(FProbe* probe) override;
    void RefreshPoseSpeed() override;
    /// Returns true if the wand has a pose and the hero has animations for it. If this is false, the wand fires at
    /// once.
    bool HasPose() const override { return !lacksClips && HeroWandLeafBase::HasPose(); }
    void PlayManaOutMessage() override;
    /// Adds a builder to one step of the combo.
    void AddPoseBuilder(int index, CommonAffectBuilderLeaf* builder, FProbe* probe = nullptr);

    ModifierBoardLeaf* GetModifierBoard() const { return modifierBoardLeaf; }
    HeroItemDescriptorLeaf* GetItemDescriptor() const { return itemDescriptorLeaf; }

private:
    ComboAnimateTickerLeaf* comboPoseTickerLeaf = nullptr;
    ModifierBoardLeaf* modifierBoardLeaf = nullptr;
    HeroItemDescriptorLeaf* itemDescriptorLeaf = nullptr;
    FloatAttributeLeaf *poseMoveScaleAttributeLeaf, *aimControlAttributeLeaf;
    std::vector<FCombo> comboList;
    bool lacksClips = false;

    void ConstructPose();
    /// Called with true when a pose starts, and with false when it ends. During the pose, the hero moves more slowly
    /// and, if the wand requires it, the player's stick controls the aim.
    void HoldHero(bool isHeld);
};

/// The root branch of the main wand of a group. It is enabled only if the wand has a cooldown, which must be updated
/// every frame.
class HeroWandBranch : public BattleWandBranch,
                       public IPropertyDescribable,
                       public IItemInfoDescribable,
                       public IItemGroupFunction,
                       public IModifierBoardProperty {
    ZORVAN_CLASS(HeroWandBranch, BattleWandBranch)
public:
    HeroWandBranch() { dungeonWandPointer = heroWandLeaf; }
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void OnFrame() override { heroWandLeaf->Update(GetDeltaTime(), nullptr); }
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    ItemQuality GetQuality(FProbe* probe = nullptr) override { return ItemQuality::Rare; }
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override { return heroWandLeaf->GetTagDescribes(probe); }
    ItemGroupElementalBehaviorLeaf* GetGroupElementalBehavior() const override;
    ModifierBoardLeaf* GetModifierBoard() const override { return heroWandLeaf->GetModifierBoard(); }
    HeroItemGroupLeaf* GetItemGroup() const { return heroWandLeaf->GetItemGroup(); }
    ManaCostBehaviorLeaf* GetManaCost() const { return heroWandLeaf->GetManaCostBehavior(); }
    HeroItemDescriptorLeaf* GetItemDescriptor() const { return heroWandLeaf->GetItemDescriptor(); }
    HeroBranch* GetHero() const { return heroWandLeaf->GetHeroObject(); }
    HeroWandLeaf* GetLeaf() const { return heroWandLeaf; }

private:
    HeroWandLeaf* heroWandLeaf = New<HeroWandLeaf>();
};

} // namespace Zorvan::Game
