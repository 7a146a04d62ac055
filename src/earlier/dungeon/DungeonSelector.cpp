/*
 * Keeps one entry per role source with the level last chosen for it, and converts the entries to
 * and from save records. SelectDungeon writes an entry and GetLastSelectedDungeon reads it, both
 * through IndexOf, which yields -1 for an unknown source. A save record identifies its role by
 * asset id, and turning that into a source takes a player controller.
 */
#include "earlier/dungeon/DungeonSelector.h"

#include "earlier/player/PlayerController.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(RoleSelectedDungeon, roleAssetId, mainlevel, subLevel);
ZORVAN_RECORD(DungeonSelectorArchive, selectedDungeons);
ZORVAN_REGISTER(DungeonSelector);

// Each sub level of the cultivation opens five dungeon levels, counted from 0. Sub level 0 gives 4
// as the highest, and sub level 2 gives (2 + 1) * 5 - 1 = 14.
DungeonLevel DungeonSelector::GetValidDungeon(const Role& role) const {
    constexpr int DungeonsPerStep = 5;
    return {role.cultivation->GetMainLevel(), (role.cultivation->GetSubLevel() + 1) * DungeonsPerStep - 1};
}

DungeonLevel DungeonSelector::GetLastSelectedDungeon(const Role& role) const {
    const int index = IndexOf(role.GetSource());
    if (index < 0) return {};
    const RoleSelectedDungeon& selected = roleDungeonDict[index].selected;
    return {selected.mainlevel, selected.subLevel};
}

void DungeonSelector::SelectDungeon(Role& role, int mainLevel, int subLevel) {
    role.SelectDungeon(mainLevel, subLevel);

    if (IndexOf(role.GetSource()) < 0) roleDungeonDict.push_back({role.GetSource(), {}});
    // The reference is taken after push_back, which can move the entries to new memory.
    RoleSelectedDungeon& selected = roleDungeonDict[IndexOf(role.GetSource())].selected;
    if (const PlayerController* controller = Game_Deprecate::GetPlayerController();
        controller && selected.roleAssetId.empty())
        selected.roleAssetId = controller->GetAssetId(role.GetSource());

    const DungeonLevel valid = GetValidDungeon(role);
    selected.mainlevel = std::min(mainLevel, valid.mainLevel);
    // With a valid level of 2/4, choosing 2/9 stores 2/4, while 1/9 is stored unchanged, because a
    // lower main level puts no limit on the sub level.
    selected.subLevel = mainLevel == valid.mainLevel ? std::min(subLevel, valid.subLevel) : subLevel;
}

void DungeonSelector::Write(DungeonSelectorArchive& data) const {
    data.selectedDungeons.clear();
    for (const Entry& entry : roleDungeonDict) data.selectedDungeons.push_back(entry.selected);
}

void DungeonSelector::Read(const DungeonSelectorArchive& data) {
    roleDungeonDict.clear();
    const PlayerController* controller = Game_Deprecate::GetPlayerController();
    if (!controller) return;
    for (const RoleSelectedDungeon& selected : data.selectedDungeons) {
        Role* source = controller->GetRoleSource(selected.roleAssetId);
        // Records whose role does not resolve are dropped, so the next Write omits them.
        if (!source) continue;
        if (IndexOf(source) < 0)
            roleDungeonDict.push_back({source, selected});
        else
            Log::Warning("The role '", selected.roleAssetId, "' has a second chosen dungeon, which is skipped");
    }
}

int DungeonSelector::IndexOf(const Role* source) const {
    const auto found =
        std::ranges::find_if(roleDungeonDict, [&](const Entry& entry) { return entry.source == source; });
    return found == roleDungeonDict.end() ? -1 : static_cast<int>(found - roleDungeonDict.begin());
}

} // namespace Zorvan::Game::Earlier
