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

    // The agent rests in the scene to which the rules send a player who may not play. It must not rest beyond it.
    const std::string& active = Scenes::GetActive().GetName();
    if (scene == active) return;
    const std::string& refuge = RealNameConfig::GetConfig().AdditionGotoSceneName;
    if (!refuge.empty() && scene == refuge && !isAsking) EasyRealNameAgent::ResumeLogic();
    scene = active;
}

} // namespace Zorvan::Online
