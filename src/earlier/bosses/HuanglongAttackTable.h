#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Math.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game::Earlier {

// The boss Huanglong fights over a grid. Cell positions are counted in half cells from the middle of the room, so the
// cells of a grid of four by two lie at x = -3, -1, 1, 3 and y = -1, 1.

/// The kinds of runes that the boss Huanglong lays on the grid. Each kind has its own emitter.
enum class HuanglongRuneType { metal = 0, electric = 1, fire = 2, ice = 3 };

/// A rune of the boss Huanglong, and the cell in which it is laid.
struct HuanglongRuneFieldData {
    HuanglongRuneType runType = HuanglongRuneType::metal;
    Int2 cell = Int2(0);

    static void Describe(RecordBuilder<HuanglongRuneFieldData>& record);
};

/// A wave of runes, which the boss Huanglong lays at the same time.
struct HuanglongRuneFieldTimeData {
    std::vector<HuanglongRuneFieldData> runes;
    float timeOut = 0; ///< Seconds until the next wave.

    static void Describe(RecordBuilder<HuanglongRuneFieldTimeData>& record);
};

/// The waves of runes that the boss Huanglong lays in one cast.
struct HuanglongRuneActionData {
    std::vector<HuanglongRuneFieldTimeData> fields;

    static void Describe(RecordBuilder<HuanglongRuneActionData>& record);
};

/// The cells to which the boss Huanglong may dash. The boss picks one at random, and casts its wind or its rush there.
struct HuanglongDashActionData {
    std::vector<Int2> randCells;

    static void Describe(RecordBuilder<HuanglongDashActionData>& record);
};
using HuanglongBlowActionData = HuanglongDashActionData;
using HuanglongStrikeActionData = HuanglongDashActionData;

/// One step of an attack: everything that the boss Huanglong begins at the same time.
struct HuanglongAttackTimeData {
    std::vector<HuanglongRuneActionData> runeActions;
    std::vector<HuanglongBlowActionData> blowActions;
    std::vector<HuanglongStrikeActionData> strikeActions;
    float timeOut = 0; ///< Seconds until the next step.

    static void Describe(RecordBuilder<HuanglongAttackTimeData>& record);
};

/// One attack of the boss Huanglong, step by step.
class HuanglongAttackTable : public DataAsset {
    ZORVAN_CLASS(HuanglongAttackTable, DataAsset)
public:
    std::vector<HuanglongAttackTimeData> attackSequence;
    /// The chances, in percent, that the whole attack is mirrored from left to right, and from top to bottom.
    float horizontalMirrorRate = 50, verticalMirrorRate = 50;
    int prior = 100; ///< The weight with which this attack is picked among those of the boss.
};

} // namespace Zorvan::Game::Earlier
