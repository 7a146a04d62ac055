/*
 * Runs the two tutorials as chains of panels, where game events and finished panels lead from one
 * step to the next. In the dungeon, shownSource records the current step, a routine compares it
 * with the hero's position every frame, and the card director's event ends the tutorial from
 * whatever step it has reached. At home, the enter, exit and open events of the gate drive a
 * single panel. Both report to the guide list in CultivateState, which saves the player.
 */
#include "game/tutorials/UserGuidePlayer.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/cultivation/CultivateState.h"
#include "game/dungeon/chests/Chest.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/dungeon/gadgets/Office.h"
#include "game/player/CommonInput.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/Lord.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/UserGuideWindow.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/screens/battle/DropItemWindow.h"
#include "game/shell/CommonDirectorScriptLibrary.h"
#include "game/tutorials/UserGuide.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FDungeonUserGuidePlayerData, firstBattle, openChest, selectCard);
ZORVAN_RECORD(FHomeUserGuidePlayerData, firstHome);

namespace {

void ShowBattleMenuButtons(bool value) {
    if (BattleWindow* window = DungeonHUDLeaf::FindBattleWindow()) window->ShowPlayerButtons(value);
}

// Without a hero this is false, so WatchHero simply keeps waiting. The cast also rejects
// interactors of other kinds, so standing at another object does not count as reaching a chest.
bool IsHeroAtAChest() {
    const HeroBranch* hero = CommonDirectorScriptLibrary::GetHero();
    return hero && Cast<CardChestLeaf>(hero->GetInput()->GetInteractor());
}

bool IsOfferShown() { return DungeonHUDLeaf::Get()->GetCanvas()->dropItemWindow->GetNode().IsActive(); }

} // namespace

void DungeonUserGuidePlayerLeaf::Play() {
    // One missing template is enough to skip the whole tutorial. It is then recorded as finished,
    // so it is not left in the list of unfinished jobs.
    if (!userGuideData.firstBattle || !userGuideData.openChest || !userGuideData.selectCard) return GuideFinished();
    ShowBattleMenuButtons(false);
    // Listens from the beginning: the tutorial also ends if the player picks a card before the tutorial asks for it.
    CardDirectorLeaf::Get()->OnFinishProcedure()->Native().Add({this, &DungeonUserGuidePlayerLeaf::SelectCardFinished});
    Show(userGuideData.firstBattle);
    panel->OnFinished().AddListener(this, &DungeonUserGuidePlayerLeaf::FirstBattleGuideFinished);
    panel->PlayNext();
    GetObject()->StartRoutine(heroWatch, WatchHero());
}

Routine DungeonUserGuidePlayerLeaf::WatchHero() {
    // Checks the state every frame instead of listening to the chests, because the chests may not exist yet, or the
    // hero may already stand at a chest.
    while (!IsOfferShown()) {
        // Only this step depends on where the hero stands. While the first panel is shown, the
        // loop just waits for the offer.
        if (shownSource == userGuideData.openChest) {
            // A negative id means that the panel has not played a step yet. PlayOpenChestGuide
            // starts it, and stepping back shows a new panel, so the id tells the two halves of
            // this step apart.
            const bool offersToOpen = panel->GetCurrentAnimationId() >= 0;
            if (!offersToOpen && IsHeroAtAChest()) PlayOpenChestGuide();
            if (offersToOpen && !IsHeroAtAChest()) FirstBattleGuideFinished();
        }
        co_await NextFrame();
    }
    // The offer can appear while an earlier panel is still open, for example when the chest is
    // opened during the first step. Then the remaining steps are skipped. If OpenChestFinished has
    // already run, the panel is not built again.
    if (shownSource != userGuideData.selectCard) OpenChestFinished();
}

// Replaces the current panel, so only one is open at a time. The template is remembered because
// the panel returned by ShowGuide is compared with nothing; the steps are recognised by their
// templates.
void DungeonUserGuidePlayerLeaf::Show(UserGuideMaskPanel* source) {
    if (panel) panel->GetNode().Destroy();
    panel = DungeonHUDLeaf::Get()->GetCanvas()->userGuideWindow->ShowGuide(source);
    shownSource = source;
}

// Also called by WatchHero to step back: a new copy of the same panel waits again for the hero to
// reach a chest.
void DungeonUserGuidePlayerLeaf::FirstBattleGuideFinished() { Show(userGuideData.openChest); }

void DungeonUserGuidePlayerLeaf::PlayOpenChestGuide() {
    panel->_acceptAction = {this, &DungeonUserGuidePlayerLeaf::OpenChest};
    panel->OnFinished().AddListener(this, &DungeonUserGuidePlayerLeaf::OpenChestFinished);
    panel->PlayNext();
}

void DungeonUserGuidePlayerLeaf::OpenChest() {
    if (HeroBranch* hero = CommonDirectorScriptLibrary::GetHero()) hero->GetInput()->Interact();
}

void DungeonUserGuidePlayerLeaf::OpenChestFinished() { Show(userGuideData.selectCard); }

void DungeonUserGuidePlayerLeaf::SelectCardFinished() {
    CardDirectorLeaf::Get()->OnFinishProcedure()->Native().Remove(
        {this, &DungeonUserGuidePlayerLeaf::SelectCardFinished});
    // Stops the routine first, so that it cannot change the panel after the tutorial has ended.
    heroWatch.Stop();
    // If the card was picked early, the last panel is put up now, so that PlayNext below acts on
    // it and not on the panel of an earlier step.
    if (shownSource != userGuideData.selectCard) OpenChestFinished();
    panel->PlayNext();
    GuideFinished();
}

void DungeonUserGuidePlayerLeaf::GuideFinished() {
    CultivateStateLeaf::Get()->GetUserGuide()->FinishJob(UserGuideLeaf::FirstBattle);
    ShowBattleMenuButtons(true);
}

void HomeUserGuidePlayerLeaf::Play() {
    // Unlike the dungeon tutorial, a missing template leaves the job in the list.
    if (!userGuideData.firstHome) return;
    ShowLesson();
    const OfficeChunk* office = Scenes::Find<OfficeChunk>();
    if (!office) return;
    gatePtr = office->GetOffice();
    gatePtr->GetEnterProcedure()->Native().Add({this, &HomeUserGuidePlayerLeaf::GateEntered});
    gatePtr->GetExitProcedure()->Native().Add({this, &HomeUserGuidePlayerLeaf::GateLeft});
    gatePtr->openProcedureLeaf->Native().Add({this, &HomeUserGuidePlayerLeaf::GateOpened});
}

void HomeUserGuidePlayerLeaf::ShowLesson() {
    guidePanel = HomeHUDLeaf::Get()->GetCanvas()->userGuideWindow->ShowGuide(userGuideData.firstHome);
    guidePanel->_acceptAction = {this, &HomeUserGuidePlayerLeaf::OpenGate};
}

void HomeUserGuidePlayerLeaf::GateEntered() {
    // Entering the gate again does not advance a panel that has already started.
    if (guidePanel && guidePanel->GetCurrentAnimationId() < 0) guidePanel->PlayNext();
}

void HomeUserGuidePlayerLeaf::GateLeft() {
    if (!guidePanel || !guidePanel->IsAcceptOffered()) return;
    // A panel that has started cannot wait for GateEntered again, so it is replaced by a new one.
    guidePanel->GetNode().Destroy();
    ShowLesson();
}

void HomeUserGuidePlayerLeaf::GateOpened() {
    if (!guidePanel || guidePanel->GetNode().IsDoomed()) return;
    guidePanel->PlayFinished();
    CultivateStateLeaf::Get()->GetUserGuide()->FinishJob(UserGuideLeaf::FirstHome);
}

void HomeUserGuidePlayerLeaf::OpenGate() {
    if (LordBranch* lord = CommonDirectorScriptLibrary::GetLord()) lord->GetInput()->Interact();
    // Finishes the job here too, because GateOpened returns early if the panel is already closing.
    // If both run, the second call finds no entry to remove.
    CultivateStateLeaf::Get()->GetUserGuide()->FinishJob(UserGuideLeaf::FirstHome);
}

} // namespace Zorvan::Game
