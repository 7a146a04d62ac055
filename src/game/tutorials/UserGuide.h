#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class PlayerArchiveContent;

/// The tutorials that the player has still to go through. One that is interrupted plays again.
class UserGuideLeaf : public SkillLeaf {
    ZORVAN_CLASS(UserGuideLeaf, SkillLeaf)
public:
    static constexpr std::string_view FirstBattle = "firstBattle", FirstHome = "firstHome";

    void InitNewPlayer(FProbe* probe = nullptr);
    bool HasJob(std::string_view name) const;
    /// Saves the Player file.
    void FinishJob(std::string_view name);
    int GetGuideCount() const { return static_cast<int>(jobList.size()); }

    void Serialize(PlayerArchiveContent& record, FProbe* probe = nullptr) const;
    void Deserialize(const PlayerArchiveContent& record, FProbe* probe = nullptr);

private:
    std::vector<std::string> jobList;
};

} // namespace Zorvan::Game
