/*
 * Names the fields that make up one of Huanglong's attacks, level by level: an attack holds steps,
 * a step holds casts, and a rune cast holds waves of runes.
 */
#include "earlier/bosses/HuanglongAttackTable.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(HuanglongRuneFieldData, runType, cell);
ZORVAN_RECORD(HuanglongRuneFieldTimeData, runes, timeOut);
ZORVAN_RECORD(HuanglongRuneActionData, fields);
ZORVAN_RECORD(HuanglongDashActionData, randCells);
ZORVAN_RECORD(HuanglongAttackTimeData, runeActions, blowActions, strikeActions, timeOut);
ZORVAN_FIELDS(HuanglongAttackTable, attackSequence, horizontalMirrorRate, verticalMirrorRate, prior);

} // namespace Zorvan::Game::Earlier
