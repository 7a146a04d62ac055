/*
 * Takes the hero from a gate to the room behind it. The interact button runs EnterGate, the hero
 * flies out, FadeOut darkens the screen, and StageFadeFinished asks the room generator to enter
 * the next room. A gate to the home stage finishes the battle instead. For a live hero, the fade
 * and the flight start together, and the end of the flight leads to StageFadeFinished.
 */
#include "earlier/buildings/GateTrigger.h"

#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/heroes/Hero.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "engine/core/Describe.h"
#include "game/player/CommonInput.h"
#include "game/roles/Teleport.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(GateTrigger);

// Outside a battle there is no generator to ask, so the answer is `exit`.
RoomType GateTrigger::GetRoomType() const {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    return mode ? mode->roomGenerator->GetRoomType(stageId, roomId) : RoomType::exit;
}

void GateTrigger::OnCreate() {
    PickupTrigger::OnCreate();
    interactiveAction.AddListener(this, &GateTrigger::EnterGate);
}

void GateTrigger::EnterGate() {
    BattleGameMode* mode = BattleGameMode::GetMain();
    // The mode is checked first, so a call outside a battle does not use up the single passage.
    if (!mode || std::exchange(isPassed, true)) return;
    if (HeroBranch* liveHero = HeroBranch::Get()) {
        SendLiveHero(*liveHero, *mode);
    } else {
        // Takes the action from the button right away, because the hero is still here during the
        // flight and the fade.
        SetHeroInteractive(false);
        if (stageId == RoomGenerator::Home)
            mode->FinishBattle();
        else if (mode->hero)
            mode->hero->FlyOut(Callback<>(this, &GateTrigger::FadeOut));
    }
    onPassed.Invoke();
}

void GateTrigger::SendLiveHero(HeroBranch& hero, BattleGameMode& mode) {
    if (CommonInputLeaf* input = hero.GetInput()) input->SetInteractor(nullptr);
    if (mode.battleWindow)
        mode.battleWindow->ShowBlackScreen(EffectState::fade, [] {
            // The callback looks up the mode and the hero again instead of capturing them, since
            // either may be gone when it runs.
            const BattleGameMode* current = BattleGameMode::GetMain();
            const Node* start = current ? current->GetPlayerStart() : nullptr;
            if (HeroBranch* sent = HeroBranch::Get(); sent && start) sent->GetNode().SetPosition(start->GetPosition());
        });
    hero.GetTeleport()->FlyOut(nullptr, {this, &GateTrigger::StageFadeFinished});
}

void GateTrigger::FadeOut() {
    BattleGameMode::GetMain()->battleWindow->ShowBlackScreen(EffectState::fade,
                                                             {this, &GateTrigger::StageFadeFinished});
}

// Runs as a callback some time after EnterGate, so the mode is looked up and checked again. The
// generator receives this trigger, which holds the stage and room to enter.
void GateTrigger::StageFadeFinished() {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    if (mode && mode->roomGenerator) mode->roomGenerator->EnterGate(*this);
}

} // namespace Zorvan::Game::Earlier
