/*
 * Lists the fields through which the shared description sentences are read from content, and
 * fetches the one asset that holds them from the registry.
 */
#include "game/items/descriptions/SentenceDefineAsset.h"

#include "engine/core/Describe.h"
#include "game/shell/AssetRegistry.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCultivateItemAttributeFormat, main, sub, dungeon, craftStack);
ZORVAN_FIELDS(SentenceDefineAsset, _noneText, _wandAttackSpeed, _wandAttackSpeedScale, _wandCooldown,
              _wandCooldownScale, _wandManaCost, _advanceRuneAttach, _advanceRuneUpgrade, _elementRuneAttach,
              _elementRuneSummary, _elementRuneAffectWand, _elementRuneHint, _battleAttribute, _upgradeMark,
              _cultivateItemAttributeFormat);

// Asks the registry on each call, so no pointer is cached here.
SentenceDefineAsset* SentenceDefineAsset::Get() { return FAssetRegistryData::Get()._sentenceDefineAsset; }

} // namespace Zorvan::Game
