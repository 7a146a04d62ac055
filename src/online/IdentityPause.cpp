#include "online/IdentityPause.h"

#include "engine/scene/Scenes.h"
#include "game/shell/GameLayer.h"
#include "game/shell/GameSystem.h"
#include "service/realname/agent/EasyRealNameAgent.h"
#include "service/realname/rules/RealNameConfig.h"
#include "service/realname/views/OstraRealNameUiUtil.h"

namespace Zorvan::Online {

void IdentityPause::OnLateFrame() {
    using namespace Quorlimend::RealName;
    Game::GameSystem* game = Game::GameSystem::Get();
    if (!game) return;
    const bool isAsking = OstraRealName::UI::OstraRealNameUiUtil::IsAnyViewOpen();
    if (isAsking && Game::GameLayer::Get().IsInPlay())
        game->Pause(this);
    else
        game->Resume(this);

    // When a player is not allowed to play, the rules load a certain scene, and the identity agent is paused there. It
    // must continue when the player leaves this scene.
    const std::string& active = Scenes::GetActive().GetName();
    if (scene == active) return;
    const std::string& refuge = RealNameConfig::GetConfig().AdditionGotoSceneName;
    if (!refuge.empty() && scene == refuge && !isAsking) EasyRealNameAgent::ResumeLogic();
    scene = active;
}

} // namespace Zorvan::Online
