/*
 * Turns the stick into steps of the lord and tells the home window what he can interact with.
 */
#include "game/player/LordInput.h"

#include "game/roles/heroes/Lord.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/home/HomeWindow.h"

namespace Zorvan::Game {

void LordInputLeaf::Axis(FPlayerInputProbeContext* context) { GetLord()->movement->Move2D(GetSteering(*context)); }

void LordInputLeaf::InteractiveEnabled(bool enabled) {
    const HomeHUDLeaf* hud = HomeHUDLeaf::Get();
    // Without a HUD or a home window, there is nothing to tell.
    if (HomeWindow* window = hud ? hud->GetCanvas()->_homeWindow.Get() : nullptr)
        window->SetInteractor(enabled ? GetInteractor() : nullptr);
}

LordBranch* LordInputLeaf::GetLord() const { return Cast<LordBranch>(GetObject()); }

} // namespace Zorvan::Game
