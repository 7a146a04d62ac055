/*
 * Starts the home base's room by showing the captain's cultivation effect at the cushion, and
 * links the stations to the canvas of the home game mode. The stage component keeps the loaded
 * room, through which a station can be looked up by its type.
 */
#include "earlier/dungeon/HomeRoom.h"

#include "earlier/buildings/CultivationTrigger.h"
#include "earlier/home/Captain.h"
#include "earlier/player/PlayerController.h"
#include "earlier/scenery/MovieStage.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/HomeGameMode.h"
#include "engine/core/Describe.h"
#include "game/shell/GameConfig.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(HomeRoom) { ZORVAN_REQUIRED(cultivationTriggers, cushionTrigger, welcomeMovieStage); }
ZORVAN_REGISTER(HomeRoomStage);

void HomeRoom::OnStart() {
    // Under the root framework, both the base class's start and the captain's effect are skipped.
    if (GameConfigAsset::IsRootFramework()) return;
    Room::OnStart();
    const PlayerController* controller = Game_Deprecate::GetPlayerController();
    if (controller && controller->captain && cushionTrigger)
        controller->captain->SpawnCultivationEffect(cushionTrigger->cultivationEffectSlot);
}

CultivationTrigger* HomeRoom::GetCultivationiTrigger(CultivationType stationType) const {
    for (CultivationTrigger* trigger : cultivationTriggers)
        if (trigger && trigger->cultivationType == stationType) return trigger;
    return nullptr;
}

void HomeRoomStage::InitTriggers(HomeRoom& homeRoom) {
    // The room is stored before the canvas is checked, so it is available even when the stations
    // can't be connected.
    room = &homeRoom;
    const HomeGameMode* mode = HomeGameMode::GetMain();
    if (!mode || !mode->canvas) return;
    for (CultivationTrigger* trigger : homeRoom.cultivationTriggers)
        if (trigger) trigger->Init(*mode->canvas);
}

} // namespace Zorvan::Game::Earlier
