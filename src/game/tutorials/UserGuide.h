#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class PlayerArchiveContent;

/// Keeps which tutorials the player has still to go through. One that was interrupted plays again.
class UserGuideLeaf : public SkillLeaf {
    ZORVAN_CLASS(UserGuideLeaf, SkillLeaf)
public:
    static constexpr std::string_view FirstBattle = "firstBattle", FirstHome = "firstHome";

    void InitNewPlayer(FProbe* probe = nullptr);
    bool HasJob(std::string_view name) const;
    /// Removes a tutorial from the list, and saves that.
    void FinishJob(std::string_view name);

    void Serialize(PlayerArchiveContent& record, FProbe* probe = nullptr) const;
    void Deserialize(const PlayerArchiveContent& record, FProbe* probe = nullptr);

private:
    std::vector<std::string> jobList;
};

} // namespace Zorvan::Game
