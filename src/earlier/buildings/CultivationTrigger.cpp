/*
 * Connects a station of the home base to its window. The interact button raises interactiveAction,
 * which runs Act. Act stops the player's character and starts the camera movement, whose onLookIn
 * event then runs Open. A station without a camera effect goes from Act to Open directly. Init has
 * to run first, because it adds the listeners on which this chain depends.
 */
#include "earlier/buildings/CultivationTrigger.h"

#include "earlier/buildings/GachaEffectPlayer.h"
#include "earlier/effects/CameraLookEffectPlayer.h"
#include "earlier/player/PlayerController.h"
#include "earlier/screens/gacha/GachaMachineWindow.h"
#include "earlier/screens/menus/EarlierSelectDungeonWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/screens/wares/WareProducerWindow.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/HomeGameMode.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "game/roles/RoleBehavior.h"
#include "game/roles/heroes/Lord.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CultivationTrigger, buttonIcon, buttonText, cultivationType, _cameraLook);
ZORVAN_FIELDS(CushionCultivationTrigger, cushionSlot, cultivationEffectSlot);

void CultivationTrigger::Init(HomeCanvas& homeCanvas) {
    interactiveAction.AddListener(this, &CultivationTrigger::Act);
    for (EffectPlayer* effect : GetNode().GetAll<EffectPlayer>()) {
        effect->Init();
        // Kept for StartGacha, which does nothing without it. If several are found, the last one
        // is used.
        if (auto* gacha = effect->As<GachaEffectPlayer>()) gachaEffectPlayer = gacha;
    }

    // When the window closes, it uses this pointer to move the camera back.
    switch (cultivationType) {
    case CultivationType::equip: homeCanvas.equipWareGeneratorWindow->cultivationTrigger = this; break;
    case CultivationType::elixir: homeCanvas.elixirWareGeneratorWindow->cultivationTrigger = this; break;
    case CultivationType::gacha: homeCanvas.gachaMachineWindow->cultivationTrigger = this; break;
    case CultivationType::dungeon: homeCanvas.selectDungeonWindow->cultivationTrigger = this; break;
    default: break;
    }

    // Act only starts the camera movement. Without this listener the camera would reach the
    // station, but no window would open.
    if (_cameraLook) {
        _cameraLook->Init();
        _cameraLook->onLookIn.AddListener(this, &CultivationTrigger::Open);
    }
}

void CultivationTrigger::Act() {
    // These types open no window, and only the closing of a window would let the player's character move again.
    if (cultivationType == CultivationType::none || cultivationType == CultivationType::vessel) return;
    // There is a lord only in the live game's home, where no content uses this class.
    if (PlayerController* controller = Game_Deprecate::GetPlayerController())
        controller->waiting = true;
    else if (const LordBranch* lord = LordBranch::Get())
        lord->GetCommonRoleBehavior()->SetControllable(false);

    // Both ways end in Open. For example, an `equip` station with a camera effect plays the
    // movement, onLookIn calls Open, and Open calls OpenEquipGenerator. Without the effect, the
    // window opens within this call.
    if (_cameraLook)
        _cameraLook->Play();
    else
        Open();
}

// Does not stop the character or move the camera, since that is the work of Act. The `vessel` case
// is reached only if something calls Open directly, because Act returns early for that type.
void CultivationTrigger::Open() {
    const HomeGameMode* mode = HomeGameMode::GetMain();
    if (!mode) return;
    switch (cultivationType) {
    case CultivationType::cultivate: return mode->canvas->OpenCaptain();
    case CultivationType::equip: return mode->canvas->OpenEquipGenerator();
    case CultivationType::elixir: return mode->canvas->OpenElixirGenerator();
    case CultivationType::vessel: return mode->canvas->OpenVessel();
    // The canvas is not asked for a window here. The effect player first changes the state of its
    // animator, and a clip requests the window later.
    case CultivationType::gacha: return StartGacha();
    case CultivationType::dungeon: return mode->canvas->OpenDungeonGate();
    case CultivationType::none: return;
    }
}

void CultivationTrigger::StartGacha() {
    if (gachaEffectPlayer) gachaEffectPlayer->StartGacha();
}

void CultivationTrigger::StopLook() {
    if (_cameraLook) _cameraLook->Stop();
}

// The base class calls this from SetControllerInteractive, for instance when the character enters
// the area. So the home mode learns of the station in the same step in which the button gets its
// action.
void CultivationTrigger::SetInteractiveAction(CharacterPlayerController& controller) {
    InteractiveTrigger::SetInteractiveAction(controller);
    if (HomeGameMode* mode = HomeGameMode::GetMain()) mode->SetCultivationTrigger(this);
}

// Undoes both steps of SetInteractiveAction, so that neither the button nor the home mode keeps
// pointing to a station that the character has left.
void CultivationTrigger::UnsetInteractiveAction(CharacterPlayerController& controller) {
    InteractiveTrigger::UnsetInteractiveAction(controller);
    if (HomeGameMode* mode = HomeGameMode::GetMain()) mode->SetCultivationTrigger(nullptr);
}

} // namespace Zorvan::Game::Earlier
