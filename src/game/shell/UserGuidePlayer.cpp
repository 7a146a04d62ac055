/*
 * Plays the tutorials of the dungeon and of home and records them as finished in the player's
 * progress. The dungeon guide is a chain of three panels for the first battle, the chest and the
 * card, in which the end of one panel shows the next, while picking a card ends the chain from any
 * point. The home guide has a single panel that follows the events of the office gate.
 */
#include "game/shell/UserGuidePlayer.h"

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
#include "game/shell/CommonDirectorScriptLibrary.h"
#include "game/shell/UserGuide.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FDungeonUserGuidePlayerData, firstBattle, openChest, selectCard);
ZORVAN_RECORD(FHomeUserGuidePlayerData, firstHome);

namespace {

void ShowBattleMenuButtons(bool value) {
    if (BattleWindow* window = DungeonHUDLeaf::FindBattleWindow()) window->ShowPlayerButtons(value);
}

bool IsHeroAtAChest() {
    const HeroBranch* hero = CommonDirectorScriptLibrary::GetHero();
    // Other objects that the hero can interact with do not count, because the cast gives null for
    // them.
    return hero && Cast<ChestLeaf>(hero->GetInput()->GetInteractor());
}

} // namespace

void DungeonUserGuidePlayerLeaf::Play() {
    // If one of the three panels is missing, the job is finished at once and no lesson is shown.
    if (!userGuideData.firstBattle || !userGuideData.openChest || !userGuideData.selectCard) return GuideFinished();
    // The buttons stay hidden until GuideFinished shows them again, so each way out of the guide
    // has to end there.
    ShowBattleMenuButtons(false);
    // From the start: a player who runs ahead of the lessons and picks a card has learnt them too.
    CardDirectorLeaf::Get()->OnFinishProcedure()->Native().Add({this, &DungeonUserGuidePlayerLeaf::SelectCardFinished});
    Show(userGuideData.firstBattle);
    // The listener is added after Show, which sets `panel`, and before PlayNext, so that the end
    // of the panel cannot be missed.
    panel->OnFinished().AddListener(this, &DungeonUserGuidePlayerLeaf::FirstBattleGuideFinished);
    panel->PlayNext();
}

void DungeonUserGuidePlayerLeaf::Show(UserGuideMaskPanel* source) {
    panel = DungeonHUDLeaf::Get()->GetCanvas()->userGuideWindow->ShowGuide(source);
    // SelectCardFinished compares this source to find out how far the guide has got.
    shownSource = source;
}

void DungeonUserGuidePlayerLeaf::FirstBattleGuideFinished() {
    Show(userGuideData.openChest);
    // The routine is kept in chestWatch so that SelectCardFinished can stop it.
    GetObject()->StartRoutine(chestWatch, PlayOpenChestGuide());
}

Routine DungeonUserGuidePlayerLeaf::PlayOpenChestGuide() {
    // The chests may not have risen yet, and the hero may stand at one already.
    co_await Until(&IsHeroAtAChest);
    // `panel` is the chest panel here, because FirstBattleGuideFinished calls Show before it
    // starts this routine.
    panel->SetAcceptAction({this, &DungeonUserGuidePlayerLeaf::OpenChest});
    panel->OnFinished().AddListener(this, &DungeonUserGuidePlayerLeaf::OpenChestFinished);
    panel->PlayNext();
}

void DungeonUserGuidePlayerLeaf::OpenChest() {
    if (HeroBranch* hero = CommonDirectorScriptLibrary::GetHero()) hero->GetInput()->Interact();
}

// Only shows the card panel. SelectCardFinished plays it once a card has been picked.
void DungeonUserGuidePlayerLeaf::OpenChestFinished() { Show(userGuideData.selectCard); }

void DungeonUserGuidePlayerLeaf::SelectCardFinished() {
    // Later card picks must not finish the guide again. The delegate has to match the one that
    // Play added.
    CardDirectorLeaf::Get()->OnFinishProcedure()->Native().Remove(
        {this, &DungeonUserGuidePlayerLeaf::SelectCardFinished});
    // If the routine were still waiting, it would wake at the next chest and put the chest action
    // on `panel`, which by then is the card panel.
    chestWatch.Stop();
    // If the player picks a card during the first lesson, shownSource is still firstBattle and the
    // card panel is shown now. After the chest lesson it is already on screen and is not shown
    // twice.
    if (shownSource != userGuideData.selectCard) OpenChestFinished();
    panel->PlayNext();
    GuideFinished();
}

void DungeonUserGuidePlayerLeaf::GuideFinished() {
    CultivateStateLeaf::Get()->GetUserGuide()->FinishJob(UserGuideLeaf::FirstBattle);
    ShowBattleMenuButtons(true);
}

void HomeUserGuidePlayerLeaf::Play() {
    if (!userGuideData.firstHome) return;
    guidePanel = HomeHUDLeaf::Get()->GetCanvas()->userGuideWindow->ShowGuide(userGuideData.firstHome);
    guidePanel->SetAcceptAction({this, &HomeUserGuidePlayerLeaf::OpenGate});
    const OfficeChunk* office = Scenes::Find<OfficeChunk>();
    // Without an office the panel and its accept action still work, but no gate event drives them.
    // GateEntered may use gatePtr untested because it is registered only below.
    if (!office) return;
    gatePtr = office->GetOffice();
    gatePtr->GetEnterProcedure()->Native().Add({this, &HomeUserGuidePlayerLeaf::GateEntered});
    gatePtr->OnOpen()->Native().Add({this, &HomeUserGuidePlayerLeaf::GateOpened});
}

void HomeUserGuidePlayerLeaf::GateEntered() {
    // Only the first entry advances the panel.
    gatePtr->GetEnterProcedure()->Native().Remove({this, &HomeUserGuidePlayerLeaf::GateEntered});
    if (guidePanel) guidePanel->PlayNext();
}

void HomeUserGuidePlayerLeaf::GateOpened() {
    // This handler stays registered, so it can run again when the panel is already gone or about
    // to be destroyed.
    if (!guidePanel || guidePanel->GetNode().IsDoomed()) return;
    guidePanel->PlayFinished();
    CultivateStateLeaf::Get()->GetUserGuide()->FinishJob(UserGuideLeaf::FirstHome);
}

void HomeUserGuidePlayerLeaf::OpenGate() {
    if (LordBranch* lord = CommonDirectorScriptLibrary::GetLord()) lord->GetInput()->Interact();
    // If Interact opens the gate, GateOpened finishes the same job as well, so FinishJob has to
    // accept a repeated call.
    CultivateStateLeaf::Get()->GetUserGuide()->FinishJob(UserGuideLeaf::FirstHome);
}

} // namespace Zorvan::Game
