#pragma once

#include <string>

#include "game/accounts/GameService.h"

namespace Zorvan::Online {

/// Implements the part of GameService that verifies the player's identity and limits the play time of minors. It
/// forwards the game's calls to the identity agent.
class IdentityService : public Game::GameService {
public:
    ~IdentityService() override;

    /// Starts the identity check for a player who has just logged in. Stops that of the previous player first.
    void SetRealNameUid(const std::string& uid) override;
    /// Returns true as soon as InitRealName was called, even if the agent has not reached its server yet.
    bool IsRealNameInit() const override;
    void InitRealName() override;
    void ResumeRealNameLogic() override;
    void PauseRealNameLogic() override;
    Task<Game::RealNameRecord> GetRealNameInfo() override;
    void CheckCADPALimit(const Game::RealNameRecord& record) override;
    bool AwaitRealNameGuide(std::function<void()> onConfirm) override;

protected:
    /// The first step of Boot. Initialises the shared parts of the service modules, the texts and the settings of the
    /// identity agent. Throws if the shared configuration cannot be read.
    static void PrepareIdentity();

private:
    void OnVerified() { verifyRealNameResultEvent(); }
    void OnRecordFetched() { getRealNameEvent(); }
    void OnOpenScene(const std::string& scene);
};

} // namespace Zorvan::Online
