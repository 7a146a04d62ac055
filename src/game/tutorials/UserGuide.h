#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class PlayerArchiveContent;

/// The list of tutorials that the player has not finished yet. An interrupted tutorial starts again from its beginning.
class UserGuideLeaf : public SkillLeaf {
    ZORVAN_CLASS(UserGuideLeaf, SkillLeaf)
public:
    static constexpr std::string_view FirstBattle = "firstBattle", FirstHome = "firstHome";

    void InitNewPlayer(FProbe* probe = nullptr);
    bool HasJob(std::string_view name) const;
    /// Removes a finished tutorial from the list, and saves the player's progress.
    void FinishJob(std::string_view name);
    /// Returns how many tutorials are left. Nothing calls this function at present.
    int GetGuideCount() const { return static_cast<int>(jobList.size()); }

    void Serialize(PlayerArchiveContent& record, FProbe* probe = nullptr) const;
    void Deserialize(const PlayerArchiveContent& record, FProbe* probe = nullptr);

private:
    std::vector<std::string> jobList;
};

} // namespace Zorvan::Game
