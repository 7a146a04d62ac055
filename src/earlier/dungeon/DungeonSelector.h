#pragma once

#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// The saved choice of one role.
struct RoleSelectedDungeon {
    std::string roleAssetId;
    int mainlevel = 0;
    int subLevel = 0;

    static void Describe(RecordBuilder<RoleSelectedDungeon>& record);
};

/// Saves the choices that a DungeonSelector remembers.
struct DungeonSelectorArchive {
    std::vector<RoleSelectedDungeon> selectedDungeons;

    static void Describe(RecordBuilder<DungeonSelectorArchive>& record);
};

/// One level of difficulty of the dungeon, as the player chooses it for a role before a run.
struct DungeonLevel {
    int mainLevel = 0, subLevel = 0;

    bool operator==(const DungeonLevel&) const = default;
};

/// Remembers for each role which level of the dungeon the player chose last.
class DungeonSelector : public ActorComponent {
    ZORVAN_CLASS(DungeonSelector, ActorComponent)
public:
    /// Returns the highest level that the role's cultivation has unlocked.
    DungeonLevel GetValidDungeon(const Role& role) const;
    /// Returns the lowest level for a role that has never chosen.
    DungeonLevel GetLastSelectedDungeon(const Role& role) const;
    /// The role takes the levels as they are; only what is remembered is limited to the valid ones.
    void SelectDungeon(Role& role, int mainLevel, int subLevel);

    void Write(DungeonSelectorArchive& data) const;
    void Read(const DungeonSelectorArchive& data);

private:
    struct Entry {
        Ptr<Role> source;
        RoleSelectedDungeon selected;
    };

    std::vector<Entry> roleDungeonDict; ///< Keeps the order of insertion, which is that of the file.

    int IndexOf(const Role* source) const;
};

} // namespace Zorvan::Game::Earlier
