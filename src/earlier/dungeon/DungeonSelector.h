#pragma once

#include <string>
#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// The save record of the dungeon level that was last chosen for one role.
struct RoleSelectedDungeon {
    std::string roleAssetId;
    int mainlevel = 0;
    int subLevel = 0;

    static void Describe(RecordBuilder<RoleSelectedDungeon>& record);
};

/// The save record of a DungeonSelector: the last chosen dungeon level of each role.
struct DungeonSelectorArchive {
    std::vector<RoleSelectedDungeon> selectedDungeons;

    static void Describe(RecordBuilder<DungeonSelectorArchive>& record);
};

/// A difficulty of the dungeon. The player chooses one for a role before each run.
struct DungeonLevel {
    int mainLevel = 0, subLevel = 0;

    bool operator==(const DungeonLevel&) const = default;
};

/// Remembers for each role which level of the dungeon the player chose last.
class DungeonSelector : public ActorComponent {
    ZORVAN_CLASS(DungeonSelector, ActorComponent)
public:
    /// Returns the hardest dungeon level that the role's cultivation has unlocked.
    DungeonLevel GetValidDungeon(const Role& role) const;
    /// Returns the dungeon level that was last chosen for the role. If none was chosen yet, returns the lowest level.
    DungeonLevel GetLastSelectedDungeon(const Role& role) const;
    /// Sets the role's dungeon level, without checking whether the level is unlocked. Also stores the level as the
    /// role's last choice. If the main level is locked, the highest unlocked main level is stored instead.
    void SelectDungeon(Role& role, int mainLevel, int subLevel);

    void Write(DungeonSelectorArchive& data) const;
    void Read(const DungeonSelectorArchive& data);

private:
    struct Entry {
        Ptr<Role> source;
        RoleSelectedDungeon selected;
    };

    /// The dungeon level that was last chosen for each role. Write saves the entries in this order.
    std::vector<Entry> roleDungeonDict;

    int IndexOf(const Role* source) const;
};

} // namespace Zorvan::Game::Earlier
