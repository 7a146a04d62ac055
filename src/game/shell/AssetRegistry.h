#pragma once

#include "engine/core/Object.h"
#include "tree/base/Names.h"

namespace Zorvan {
class Node;
template<class R> class RecordBuilder;
} // namespace Zorvan

namespace Zorvan::Runtime {
class ItemKeywordTable;
class StringTableList;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class ArmorTableAsset;
class CardTableAsset;
class CommonAttributeTableAsset;
class CultivateCraftTableAsset;
class DungeonStageTableAsset;
class EnemyVesselDefine;
class FateStore;
class FloatingNumberEmissionGroupAsset;
class HeroTableAsset;
class HomeStageTableAsset;
class ItemColorDefinition;
class PropertyTextColorDefineAsset;
class RoleCultivationLevelData;
class SentenceDefineAsset;
class VesselGrowDefine;
class WeaponTableAsset;

/// Holds the tables that only a run needs.
struct FBattleData {
    Ptr<CardTableAsset> cardTable;
    Ptr<DungeonStageTableAsset> dungeonStageTable;
    Ptr<EnemyVesselDefine> enemyGenerationDefine;
    Ptr<FloatingNumberEmissionGroupAsset> _floatingNumberEmissionGroup;

    void Load();
    static void Describe(RecordBuilder<FBattleData>& record);
};

/// Holds the tables of everything that lasts between runs.
struct FCultivateData {
    Ptr<HeroTableAsset> heroTable;
    Ptr<CommonAttributeTableAsset> attributeTable;
    Ptr<VesselGrowDefine> vesselGrow;
    Ptr<WeaponTableAsset> weaponTable;
    Ptr<ArmorTableAsset> armorTable;
    Ptr<CultivateCraftTableAsset> craftTable;
    Ptr<HomeStageTableAsset> homeStageTable;
    Ptr<FateStore> fateStore;
    Ptr<RoleCultivationLevelData> cultivationLevelAsset;

    void Load();
    static void Describe(RecordBuilder<FCultivateData>& record);
};

/// Holds all tables of the game, which the game instance authors. The static Get of a table class reads them:
///
///     CardTableAsset* CardTableAsset::Get() { return FAssetRegistryData::Get().battle.cardTable; }
struct FAssetRegistryData {
    Ptr<StringTableList> _stringTableList;
    Ptr<ItemKeywordTable> _itemKeywordTable;
    Ptr<SentenceDefineAsset> _sentenceDefineAsset;
    /// Dark colors are for light backgrounds.
    Ptr<PropertyTextColorDefineAsset> _propertyTextDarkColorAsset, _propertyTextLightColorAsset;
    Ptr<ItemColorDefinition> qualityDarkColorTable;
    FBattleData battle;
    FCultivateData _cultivate;

    /// Returns the tables of the game instance, or empty ones while there is none.
    static const FAssetRegistryData& Get();

    void PreConstruct();
    static void Describe(RecordBuilder<FAssetRegistryData>& record);
};

/// Names nodes of the game instance. What lies below them outlives its scene.
struct FGlobalSlotData {
    Ptr<Node> _cultivateItem;
    static void Describe(RecordBuilder<FGlobalSlotData>& record);
};

} // namespace Zorvan::Game
