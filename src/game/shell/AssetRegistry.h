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

/// The tables that a run draws from.
struct FBattleData {
    Ptr<CardTableAsset> cardTable;
    Ptr<DungeonStageTableAsset> dungeonStageTable;
    Ptr<EnemyVesselDefine> enemyGenerationDefine;
    Ptr<FloatingNumberEmissionGroupAsset> _floatingNumberEmissionGroup;

    void Load();
    static void Describe(RecordBuilder<FBattleData>& record);
};

/// The tables of all that lasts between runs.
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

/// All tables of the game, authored on the game instance. The static Get of a table class answers from here:
///
///     CardTableAsset* CardTableAsset::Get() { return FAssetRegistryData::Get().battle.cardTable; }
struct FAssetRegistryData {
    Ptr<StringTableList> _stringTableList;
    Ptr<ItemKeywordTable> _itemKeywordTable;
    Ptr<SentenceDefineAsset> _sentenceDefineAsset;
    /// The dark colours are for texts on light backgrounds.
    Ptr<PropertyTextColorDefineAsset> _propertyTextDarkColorAsset, _propertyTextLightColorAsset;
    Ptr<ItemColorDefinition> qualityDarkColorTable;
    FBattleData battle;
    FCultivateData _cultivate;

    /// That of the game instance; an empty one while there is none.
    static const FAssetRegistryData& Get();

    void PreConstruct();
    static void Describe(RecordBuilder<FAssetRegistryData>& record);
};

/// Nodes of the game instance below which things outlive their scene.
struct FGlobalSlotData {
    Ptr<Node> _cultivateItem;
    static void Describe(RecordBuilder<FGlobalSlotData>& record);
};

} // namespace Zorvan::Game
