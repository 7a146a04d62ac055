#pragma once

#include <string>
#include <vector>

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
class RoleBranch;

/// Where a hero's wand belongs, and its tags.
struct FHeroWandDefine {
    EHeroItemGroupType GetGroup() const { return GroupOf(_group); }

    Ptr<HeroWandGroupAsset> _group;
    HeroItemTags _tags;
    static void Describe(RecordBuilder<FHeroWandDefine>& record);
};

/// A wand for a hero, of a career or of a card.
class HeroWandSourceBranch : public BattleWandSourceBranch {
    ZORVAN_CLASS(HeroWandSourceBranch, BattleWandSourceBranch)
public:
    void DataLoaded() override;
    FHeroWandDefine* GetHeroWand() { return &_heroWand; }

private:
    FHeroWandDefine _heroWand;
};

/// The class of a career's wand.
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

/// A wand with the pace, cooldown and price of its statistic. Each of those is none unless the statistic asks for it.
class HeroWandLeafBase : public BattleWandLeaf, public IPropertyDescribable {
    ZORVAN_CLASS(HeroWandLeafBase, BattleWandLeaf)
public:
    HeroWandLeafBase();
    void Construct() override;
    void Update(float deltaTime, FProbe* probe) override;
    /// Cooldown first, then mana, whose lack the hero is told of.
    bool CanUse(FProbe* probe = nullptr);
    /// Starts the cooldown, pays the mana, fires the concert, and then itself. It checks nothing: callers ask CanUse.
    void Use(FProbe* probe) override;
    void Mount(FProbe* probe = nullptr) { Mounted(probe); }
    void Mounted(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    virtual void PlayManaOutMessage() {}

    TagDescribes GetTagDescribes(FProbe* probe = nullptr) const;
    bool ShouldUpdate() const { return cooldownConditionLeaf != nullptr; }
    HeroItemGroupLeaf* GetItemGroup() const;
    HeroBranch* GetHeroObject() const;
    HeroWandBranch* GetHeroWandObject() const;
    AttackSpeedBehaviorLeaf* GetAttackSpeedBehavior() const { return attackSpeedBehaviorLeaf; }
    CooldownConditionLeaf* GetCooldownBehavior() const { return cooldownConditionLeaf; }
    ManaCostBehaviorLeaf* GetManaCostBehavior() const { return manaCostBehaviorLeaf; }
    FHeroWandDefine* heroWandDefineData = nullptr;

protected:
    ConcertCasterBehaviorLeaf* concertCasterBehaviorPointer = nullptr;

private:
    AttackSpeedBehaviorLeaf* attackSpeedBehaviorLeaf = nullptr;
    CooldownConditionLeaf* cooldownConditionLeaf = nullptr;
    ManaCostBehaviorLeaf* manaCostBehaviorLeaf = nullptr;
};

/// The wand that a card brings. It fires with the master of its group, or by itself as an amulet.
class CardWandLeaf : public HeroWandLeafBase {
    ZORVAN_CLASS(CardWandLeaf, HeroWandLeafBase)
public:
    RoleBranch* GetRoleObject() const override;
};

/// The master wand of a group: what its button fires. While it poses the hero walks slower and may be held to its aim;
/// the clips of the pose are the hero's, the steps of the combo the wand's.
class HeroWandLeaf : public HeroWandLeafBase {
    ZORVAN_CLASS(HeroWandLeaf, HeroWandLeafBase)
public:
    /// The pose builders of one step: the authored one, and those that runes have added.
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
    /// Not in the hands of a hero who has no clip for its group: there it fires at once.
    bool HasPose() const override { return !lacksClips && HeroWandLeafBase::HasPose(); }
    void PlayManaOutMessage() override;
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
    /// Slows the hero and holds the aim, or lets go of both.
    void HoldHero(bool isHeld);
};

/// The root of the item of a career's wand. It ticks only for a wand that cools down.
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
    CooldownConditionLeaf* GetCooldown() const { return heroWandLeaf->GetCooldownBehavior(); }
    ManaCostBehaviorLeaf* GetManaCost() const { return heroWandLeaf->GetManaCostBehavior(); }
    HeroItemDescriptorLeaf* GetItemDescriptor() const { return heroWandLeaf->GetItemDescriptor(); }
    HeroBranch* GetHero() const { return heroWandLeaf->GetHeroObject(); }
    HeroWandLeaf* GetLeaf() const { return heroWandLeaf; }

private:
    HeroWandLeaf* heroWandLeaf = New<HeroWandLeaf>();
};

} // namespace Zorvan::Game
