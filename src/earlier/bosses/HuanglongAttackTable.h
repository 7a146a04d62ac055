#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Math.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game::Earlier {

// Huanglong fights over a grid. Its cells are counted in half cells from the middle of the room, so those of a grid of
// four by two lie at x = -3, -1, 1, 3 and y = -1, 1.

/// The kinds of runes that Huanglong lays on the grid. An emitter of its own fires each.
enum class HuanglongRuneType { metal = 0, electric = 1, fire = 2, ice = 3 };

/// One rune in one cell.
struct HuanglongRuneFieldData {
    HuanglongRuneType runType = HuanglongRuneType::metal;
    Int2 cell = Int2(0);

    static void Describe(RecordBuilder<HuanglongRuneFieldData>& record);
};

/// One wave of runes.
struct HuanglongRuneFieldTimeData {
    std::vector<HuanglongRuneFieldData> runes;
    float timeOut = 0; ///< Seconds until the next wave.

    static void Describe(RecordBuilder<HuanglongRuneFieldTimeData>& record);
};

/// The waves of one cast.
struct HuanglongRuneActionData {
    std::vector<HuanglongRuneFieldTimeData> fields;

    static void Describe(RecordBuilder<HuanglongRuneActionData>& record);
};

/// The cells to one of which the boss dashes, to blow or to strike from there.
struct HuanglongDashActionData {
    std::vector<Int2> randCells;

    static void Describe(RecordBuilder<HuanglongDashActionData>& record);
};
using HuanglongBlowActionData = HuanglongDashActionData;
using HuanglongStrikeActionData = HuanglongDashActionData;

/// What the boss begins at one moment of an attack.
struct HuanglongAttackTimeData {
    std::vector<HuanglongRuneActionData> runeActions;
    std::vector<HuanglongBlowActionData> blowActions;
    std::vector<HuanglongStrikeActionData> strikeActions;
    float timeOut = 0; ///< Seconds until the next step.

    static void Describe(RecordBuilder<HuanglongAttackTimeData>& record);
};

/// One attack of Huanglong, step by step.
class HuanglongAttackTable : public DataAsset {
    ZORVAN_CLASS(HuanglongAttackTable, DataAsset)
public:
    std::vector<HuanglongAttackTimeData> attackSequence;
    /// The chances in percent that a whole play is mirrored from left to right, and from top to bottom.
    float horizontalMirrorRate = 50, verticalMirrorRate = 50;
    int prior = 100; ///< Its weight among the boss's tables.
};

} // namespace Zorvan::Game::Earlier
