/*
 * Registers the fields of the room data, and maps a room type to a display name or to a random
 * template.
 */
#include "earlier/dungeon/RoomGenerateData_Deprecate.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(RoomGenerateGroup_Deprecate, normal, midBoss, boss, rest, shop, enter);
ZORVAN_RECORD(RoomGenerateStage, rooms);
ZORVAN_FIELDS(RoomGenerateData_Deprecate, stages, gateId);
ZORVAN_RECORD(RoomGenerateDataSource, data);
ZORVAN_RECORD(RoomGenerateLevelData, battleLevelStageRandList);
ZORVAN_FIELDS(RoomGenerateInfo_Deprecate, roomList);

void RoomGenerateInfoData::Describe(RecordBuilder<RoomGenerateInfoData>& record) {
    // The field is called "_type" while the member is type, so names and members are paired one by
    // one here.
    record.Field("_type", &RoomGenerateInfoData::type);
    record.Field("enemyLevel", &RoomGenerateInfoData::enemyLevel);
    record.Field("pickups", &RoomGenerateInfoData::pickups);
}

std::string_view RoomInfo_Deprecate::GetTypeName() const {
    switch (type) {
    case RoomType::normal:
    case RoomType::random: return "普通";
    case RoomType::elite: return "精英";
    case RoomType::midBoss: return "小BOSS";
    case RoomType::boss: return "大BOSS";
    case RoomType::rest: return "灵脉";
    case RoomType::shop: return "商店";
    // Types without a name here, such as enter and exit, give an empty string.
    default: return "";
    }
}

AssetReference RoomGenerateGroup_Deprecate::GetRoom(RoomType type) const {
    switch (type) {
    case RoomType::midBoss: return StageRoomTable::GetRandRoom(midBoss);
    case RoomType::boss: return StageRoomTable::GetRandRoom(boss);
    case RoomType::rest: return StageRoomTable::GetRandRoom(rest);
    case RoomType::shop: return StageRoomTable::GetRandRoom(shop);
    case RoomType::enter: return StageRoomTable::GetRandRoom(enter);
    // Normal, elite and random rooms share the normal list, so an elite room has no templates of
    // its own.
    default: return StageRoomTable::GetRandRoom(normal);
    }
}

} // namespace Zorvan::Game::Earlier
