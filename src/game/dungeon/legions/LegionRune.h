#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "framework/texts/CultureText.h"
#include "game/dungeon/legions/LegionAffix.h"
#include "tree/obstacle/Obstacle.h"

namespace Zorvan::Game {

struct FLegionRuneData {
    std::vector<Ptr<LegionAffixSourceBranch>> affixes;
    /// At most one gate of an offer gets a hard rune.
    bool hard = false;
    float prior = 1;
    static void Describe(RecordBuilder<FLegionRuneData>& record);
};

struct FLegionRuneDescription {
    /// The warning on the gate; the affixes fill its placeholders.
    CultureText article;
    static void Describe(RecordBuilder<FLegionRuneDescription>& record);
};

/// What makes a fight an elite one: several legion affixes that act together.
class LegionRuneLeaf : public LegionAffixLeaf {
    ZORVAN_CLASS(LegionRuneLeaf, LegionAffixLeaf)
public:
    const FLegionRuneData* thisData = nullptr;
    const FLegionRuneDescription* descriptionData = nullptr;

    void Construct() override;
    void Prepare(CombatArenaLeaf* arena, FProbe* probe) override;
    void Affect(CombatArenaLeaf* arena, FProbe* probe) override;
    void Affect(EnemyPawnChunk* enemyPawn, FProbe* probe) override;
    void Defect(CombatArenaLeaf* arena, FProbe* probe) override;
    template<class T> bool Contains() const {
        return std::ranges::any_of(legionAffixList, [](LegionAffixLeaf* affix) { return Cast<T>(affix) != nullptr; });
    }

private:
    std::vector<LegionAffixLeaf*> legionAffixList;
};

/// The affixes of a rune, and the warning that they fill in.
class LegionRuneSourceBranch : public AffixSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(LegionRuneSourceBranch, AffixSourceBranch)
public:
    /// As it is saved.
    std::string symbol;
    FLegionRuneData rune;
    FLegionRuneDescription description;

    void OnFieldsRead() override;
    void DataLoaded() override;
    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

/// A rune as a template that elite combats can draw.
class LegionRuneChunk : public MazeObstacle {
    ZORVAN_CLASS(LegionRuneChunk, MazeObstacle)
public:
    Ptr<LegionRuneSourceBranch> runeSource;

    void DataLoaded() override;
    const FLegionRuneData& GetRune() const { return runeSource->rune; }
};

} // namespace Zorvan::Game
