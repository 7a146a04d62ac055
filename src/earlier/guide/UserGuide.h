#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Game::Earlier {

/// The user guide as the Player file holds it.
struct UserGuideArchive {
    std::vector<std::string> stages, guides;

    static void Describe(RecordBuilder<UserGuideArchive>& record);
};

/// What a new player has still to be shown. A stage flag stands for a scripted scene, a guide flag for one lesson.
class UserGuide {
public:
    /// The first two name stages; FirstBattle and the last two name guides.
    static constexpr std::string_view FirstBattle = "firstBattle", FirstHome = "firstHome", EnterGate = "enterGate",
                                      SelectItem = "selectItem";

    bool HasStageFlag(std::string_view key) const;
    bool HasGuideFlag(std::string_view key) const;
    /// A flag that is started twice must be finished twice.
    void StartStage(std::string_view stage) { stageList.emplace_back(stage); }
    void StartGuide(std::string_view stage) { guideList.emplace_back(stage); }
    void FinishStage(std::string_view stage);
    void FinishGuide(std::string_view stage);
    void InitNewUser();

    void Write(UserGuideArchive& data) const;
    void Read(const UserGuideArchive& data);

private:
    std::vector<std::string> stageList, guideList;
};

} // namespace Zorvan::Game::Earlier
