#pragma once

#include <string_view>
#include <vector>

#include "earlier/Forward.h"
#include "earlier/dungeon/StageTable.h"
#include "framework/actors/SourceComponent.h"
#include "game/items/ItemQuality.h"

namespace Zorvan::Game::Earlier {

/// One room that a RoomGenerator_Deprecate offers or has entered.
struct RoomInfo_Deprecate {
    explicit RoomInfo_Deprecate(RoomType type) : type(type) {}
    RoomInfo_Deprecate(RoomType type, int stageId, int roomId, PickupGroup group, ItemQuality quality)
        : type(type), stageId(stageId), roomId(roomId), pickupGroup(group), pickupQuality(quality) {}

    RoomType type;
    int stageId = 0, roomId = 0, gateId = 0;
    int enemyLevel = 0;
    PickupGroup pickupGroup = PickupGroup::major;
    std::vector<PickupGroup> pickupGroups;
    ItemQuality pickupQuality = ItemQuality::Normal;

    AssetReference reference;
    Ref<AssetRequest> handle; ///< Null unless its load is under way.
    Ptr<Room> room;           ///< The template, once it has loaded.

    bool IsBossRoom() const { return IsBossRoomType(type); }
    std::string_view GetTypeName() const;
};

/// The templates for one place of a stage, by the type of the room.
struct RoomGenerateGroup_Deprecate {
    std::vector<RoomSource> normal, midBoss, boss, rest, shop, enter;

    /// Picks a template by weight. The reference is empty when the type has none.
    AssetReference GetRoom(RoomType type) const;

    static void Describe(RecordBuilder<RoomGenerateGroup_Deprecate>& record);
};

/// The templates for one stage, with a group for each room in the order of play.
struct RoomGenerateStage {
    std::vector<RoomGenerateGroup_Deprecate> rooms;

    static void Describe(RecordBuilder<RoomGenerateStage>& record);
};

/// The templates of one kind of dungeon, for each stage at which it may come.
class RoomGenerateData_Deprecate : public SourceComponent {
    ZORVAN_CLASS(RoomGenerateData_Deprecate, SourceComponent)
public:
    std::vector<RoomGenerateStage> stages;
    int gateId = 0;
};

/// Names one kind of dungeon in the list from which the stages of a run are picked at random.
struct RoomGenerateDataSource {
    Ptr<RoomGenerateData_Deprecate> data;

    static void Describe(RecordBuilder<RoomGenerateDataSource>& record);
};

/// The kinds of dungeon of one level of difficulty.
struct RoomGenerateLevelData {
    std::vector<RoomGenerateDataSource> battleLevelStageRandList;

    static void Describe(RecordBuilder<RoomGenerateLevelData>& record);
};

/// Says what one room of a stage is like: its type, its enemies and its pickups.
struct RoomGenerateInfoData {
    RoomType type = RoomType::normal;
    int enemyLevel = 0;
    std::vector<RoomPickupGroupData> pickups; ///< Each that passes its roll becomes a room to choose.

    static void Describe(RecordBuilder<RoomGenerateInfoData>& record);
};

/// The rooms of one stage, after its entrance.
class RoomGenerateInfo_Deprecate : public SourceComponent {
    ZORVAN_CLASS(RoomGenerateInfo_Deprecate, SourceComponent)
public:
    std::vector<RoomGenerateInfoData> roomList;
};

} // namespace Zorvan::Game::Earlier
