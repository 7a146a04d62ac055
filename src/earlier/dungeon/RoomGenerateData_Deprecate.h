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
    int enemyLevel = 0;                              ///< Written, but never read.
    PickupGroup pickupGroup = PickupGroup::major;    ///< Written, but never read.
    std::vector<PickupGroup> pickupGroups;           ///< Written, but never read.
    ItemQuality pickupQuality = ItemQuality::Normal; ///< Written, but never read.

    AssetReference reference;
    Ref<AssetRequest> handle; ///< Null unless the room's template is being loaded.
    Ptr<Room> room;           ///< The room's template. Null until it has loaded.

    bool IsBossRoom() const { return IsBossRoomType(type); }
    /// Returns the Chinese name of the room type. The game never calls it.
    std::string_view GetTypeName() const;
};

/// The templates for one room of a stage, listed by room type.
struct RoomGenerateGroup_Deprecate {
    std::vector<RoomSource> normal, midBoss, boss, rest, shop, enter;

    /// Returns a random template for the room type. The reference is empty if there is no template for this type.
    AssetReference GetRoom(RoomType type) const;

    static void Describe(RecordBuilder<RoomGenerateGroup_Deprecate>& record);
};

/// The room templates of one stage, in the order in which the rooms are played.
struct RoomGenerateStage {
    std::vector<RoomGenerateGroup_Deprecate> rooms;

    static void Describe(RecordBuilder<RoomGenerateStage>& record);
};

/// The room templates of one kind of dungeon, listed by stage.
class RoomGenerateData_Deprecate : public SourceComponent {
    ZORVAN_CLASS(RoomGenerateData_Deprecate, SourceComponent)
public:
    std::vector<RoomGenerateStage> stages;
    int gateId = 0; ///< Content may set it, but nothing uses it.
};

/// One kind of dungeon in a list. Each stage of a run uses a different entry of the list, picked at random.
struct RoomGenerateDataSource {
    Ptr<RoomGenerateData_Deprecate> data;

    static void Describe(RecordBuilder<RoomGenerateDataSource>& record);
};

/// The kinds of dungeon that one level of difficulty may use.
struct RoomGenerateLevelData {
    std::vector<RoomGenerateDataSource> battleLevelStageRandList;

    static void Describe(RecordBuilder<RoomGenerateLevelData>& record);
};

/// Describes one room of a stage: its type, and the pickups that it may offer.
struct RoomGenerateInfoData {
    RoomType type = RoomType::normal;
    int enemyLevel = 0; ///< Content may set it, but nothing uses it.
    /// Groups of pickups, each with a chance. For each group that passes its random check, the player can choose a room
    /// that offers this group.
    std::vector<RoomPickupGroupData> pickups;

    static void Describe(RecordBuilder<RoomGenerateInfoData>& record);
};

/// The rooms of one stage, without its entrance.
class RoomGenerateInfo_Deprecate : public SourceComponent {
    ZORVAN_CLASS(RoomGenerateInfo_Deprecate, SourceComponent)
public:
    std::vector<RoomGenerateInfoData> roomList;
};

} // namespace Zorvan::Game::Earlier
