#pragma once

#include <string>

#include "game/accounts/GameService.h"

namespace Zorvan::Online {

/// The half of the game's service that checks who is playing and limits the play time of minors. It passes the game's
/// requests on to the identity agent, and makes the game stand still while the player answers one of its views.
class IdentityService : public Game::GameService {
public:
    ~IdentityService() override;

    /// A login begins here. Whatever is left of an earlier one ends first.
    void SetRealNameUid(const std::string& uid) override;
    /// Returns true from the first login on, also while the agent still looks for its server.
    bool IsRealNameInit() const override;
    void InitRealName() override;
    void ResumeRealNameLogic() override;
    void PauseRealNameLogic() override;
    Task<Game::RealNameRecord> GetRealNameInfo() override;
    void CheckCADPALimit(const Game::RealNameRecord& record) override;
    bool AwaitRealNameGuide(std::function<void()> onConfirm) override;

protected:
    /// The first step of a boot: sets up what all service modules share, the texts, and the agent's view of the game.
    /// Throws when the shared configuration cannot be read.
    static void PrepareIdentity();

private:
    void OnVerified() { verifyRealNameResultEvent(); }
    void OnRecordFetched() { getRealNameEvent(); }
    void OnOpenScene(const std::string& scene);
};

} // namespace Zorvan::Online
