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

/// The tables that are needed only during a run.
struct FBattleData {
    Ptr<CardTableAsset> cardTable;
    Ptr<DungeonStageTableAsset> dungeonStageTable;
    Ptr<EnemyVesselDefine> enemyGenerationDefine;
    Ptr<FloatingNumberEmissionGroupAsset> _floatingNumberEmissionGroup;

    void Load();
    static void Describe(RecordBuilder<FBattleData>& record);
};

/// The tables for everything that the player keeps between runs.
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

/// All tables of the game. Content sets them in the game instance. Table classes have a static function Get that
/// returns the table, such as:
///
///     CardTableAsset* CardTableAsset::Get() { return FAssetRegistryData::Get().battle.cardTable; }
struct FAssetRegistryData {
    Ptr<StringTableList> _stringTableList;
    Ptr<ItemKeywordTable> _itemKeywordTable;
    Ptr<SentenceDefineAsset> _sentenceDefineAsset;
    /// Colors for texts: dark ones for light backgrounds, and light ones for dark backgrounds.
    Ptr<PropertyTextColorDefineAsset> _propertyTextDarkColorAsset, _propertyTextLightColorAsset;
    Ptr<ItemColorDefinition> qualityDarkColorTable;
    FBattleData battle;
    FCultivateData _cultivate;

    /// Returns the tables of the game instance. If there is no game instance, returns an object in which all tables are
    /// null.
    static const FAssetRegistryData& Get();

    void PreConstruct();
    static void Describe(RecordBuilder<FAssetRegistryData>& record);
};

/// Child nodes of the game instance. Objects that are placed under these nodes are not destroyed with the scene.
struct FGlobalSlotData {
    Ptr<Node> _cultivateItem;
    static void Describe(RecordBuilder<FGlobalSlotData>& record);
};

} // namespace Zorvan::Game
