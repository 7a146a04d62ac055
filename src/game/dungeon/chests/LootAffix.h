#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "game/dungeon/chests/ChestConsumeData.h"
#include "game/dungeon/legions/StageAffix.h"

namespace Zorvan::Game {

class LootArenaLeaf;

/// Makes the loot of an arena richer.
class LootAffixLeaf : public StageAffixLeaf {
    ZORVAN_CLASS(LootAffixLeaf, StageAffixLeaf)
public:
    virtual void Affect(LootArenaLeaf* arena, FProbe* probe) {}
};

/// The base of what a prize is made of.
class LootAffixSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(LootAffixSourceAsset, AffixSourceAsset)
};

/// The first round comes twice.
class DualChestAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(DualChestAffixLeaf, LootAffixLeaf)
public:
    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
};

/// Doubles the first round.
class DualChestAffixSourceAsset : public LootAffixSourceAsset {
    ZORVAN_CLASS(DualChestAffixSourceAsset, LootAffixSourceAsset)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
};

/// A major round takes the place of the first.
class MajorChestAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(MajorChestAffixLeaf, LootAffixLeaf)
public:
    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
};

/// Makes the first round a major one.
class MajorChestAffixSourceAsset : public LootAffixSourceAsset {
    ZORVAN_CLASS(MajorChestAffixSourceAsset, LootAffixSourceAsset)
public:
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
};

/// The chests may be drawn anew.
class RegenAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(RegenAffixLeaf, LootAffixLeaf)
public:
    const FChestConsumeData* consumeDataPointer = nullptr;

    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
};

/// Grants so many new draws of the chests, at this price.
class RegenAffixSourceAsset : public LootAffixSourceAsset {
    ZORVAN_CLASS(RegenAffixSourceAsset, LootAffixSourceAsset)
public:
    FChestConsumeData consume;

    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
};

/// The cards may be drawn anew more often.
class RerollAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(RerollAffixLeaf, LootAffixLeaf)
public:
    const FChestConsumeData* consumeDataPointer = nullptr;

    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
};

/// Grants so many new draws of the cards, at this price.
class RerollAffixSourceAsset : public LootAffixSourceAsset {
    ZORVAN_CLASS(RerollAffixSourceAsset, LootAffixSourceAsset)
public:
    FChestConsumeData consume;

    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
};

struct FRewardAffixData {
    std::vector<Ptr<LootAffixSourceAsset>> affixes;
    static void Describe(RecordBuilder<FRewardAffixData>& record);
};

struct FRewardAffixDescription {
    /// What the gate promises, and what is announced when the loot begins.
    CultureText article, annotation;
    static void Describe(RecordBuilder<FRewardAffixDescription>& record);
};

/// The prize of an excellent fight.
class RewardAffixLeaf : public LootAffixLeaf {
    ZORVAN_CLASS(RewardAffixLeaf, LootAffixLeaf)
public:
    const FRewardAffixData* thisData = nullptr;
    const FRewardAffixDescription* descriptionData = nullptr;

    void Construct() override;
    /// In a later round of a resumed run only a doubled round still matters.
    void Affect(LootArenaLeaf* arena, FProbe* probe) override;
    template<class T> bool Contains() const {
        return std::ranges::any_of(lootAffixList, [](LootAffixLeaf* affix) { return Cast<T>(affix) != nullptr; });
    }

private:
    std::vector<LootAffixLeaf*> lootAffixList;
};

/// A prize that a combat may promise, and its texts.
class RewardAffixSourceAsset : public AffixSourceAsset {
    ZORVAN_CLASS(RewardAffixSourceAsset, AffixSourceAsset)
public:
    /// As it is saved.
    std::string symbol;
    FRewardAffixData reward;
    FRewardAffixDescription description;

    void OnLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
