#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Game::Earlier {

/// The save record of a UserGuide.
struct UserGuideArchive {
    std::vector<std::string> stages, guides;

    static void Describe(RecordBuilder<UserGuideArchive>& record);
};

/// Remembers which scenes and lessons a new player still has to see. A stage flag stands for a scene, and a guide flag
/// for a lesson.
class UserGuide {
public:
    /// The names of the scenes and lessons that a new player has to see. FirstHome is a scene. EnterGate and SelectItem
    /// are lessons. FirstBattle is the name of both a scene and a lesson.
    static constexpr std::string_view FirstBattle = "firstBattle", FirstHome = "firstHome", EnterGate = "enterGate",
                                      SelectItem = "selectItem";

    bool HasStageFlag(std::string_view key) const;
    bool HasGuideFlag(std::string_view key) const;
    /// Adds a flag for a scene that the player has to see. FinishStage removes the flag. If the flag was added twice,
    /// FinishStage must be called twice.
    void StartStage(std::string_view stage) { stageList.emplace_back(stage); }
    /// Adds a flag for a lesson that the player has to see. FinishGuide removes the flag. If the flag was added twice,
    /// FinishGuide must be called twice.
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
