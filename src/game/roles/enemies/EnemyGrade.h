#pragma once

#include <vector>

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class EnemyPawnChunk;
class EnemySourceChunk;

/// One kind of enemy with all its variants. A stage asks for enemies of a grade, and gets one of the variants of that
/// grade at random.
struct FEnemyGradeData {
    using Sources = std::vector<Ptr<EnemySourceChunk>>;

    Ptr<EnemyPawnChunk> enemyClass;
    /// All variants, in any order.
    Sources gradeSources;

    /// Loads the class and its variants, and sorts the variants by their grades.
    void Load();
    /// Returns the variants of a grade or, if there are none, of the next lower grade that has some. Returns null when
    /// the content has no variants at all.
    const Sources* GetSources(int grade) const;
    /// Returns one of the variants for a grade, picked at random.
    EnemySourceChunk* GetSource(int grade) const;
    /// Tells whether the class and all variants for a grade could be read.
    bool CanSummon(int grade) const;

    static void Describe(RecordBuilder<FEnemyGradeData>& record);

private:
    std::vector<Sources> gradeSourceGroupList;
};

/// One kind of enemy as a file. Legions name such files.
class EnemyGradeAsset : public DataAsset {
    ZORVAN_CLASS(EnemyGradeAsset, DataAsset)
public:
    FEnemyGradeData grade;

    void DataLoaded() override;
};

} // namespace Zorvan::Game
