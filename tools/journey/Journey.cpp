#include "journey/Journey.h"

#include "engine/host/Driver.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/gadgets/Office.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/Lord.h"
#include "game/screens/GameHUD.h"
#include "game/screens/LoadingWindow.h"
#include "game/screens/home/SelectDungeonWindow.h"
#include "game/shell/CommonDirectorScriptLibrary.h"
#include "game/shell/TitleGameMode.h"
#include "journey/Hands.h"

namespace Zorvan::Game {

namespace {

OfficeLeaf* FindDungeonDoor() {
    const Node* door = Scenes::FindByName("Dungeon Door");
    const auto* office = door ? door->GetBelow<OfficeBranch>() : nullptr;
    if (!office) throw Stuck("home has no office named \"Dungeon Door\"");
    return office->GetOffice();
}

} // namespace

bool Journey::IsAtHome() { return CommonDirectorScriptLibrary::GetLord() && !IsLoadingShown(); }
bool Journey::IsInDungeon() { return CommonDirectorScriptLibrary::GetHero() && !IsLoadingShown(); }

bool Journey::IsLoadingShown() {
    return !GameHUDLeaf::Get() || GameHUDLeaf::Get()->canvasPropertyBase->loadingWindow->GetNode().IsActive();
}

std::string Journey::TellPlace() {
    const StageDirectorLeaf* director = IsInDungeon() ? StageDirectorLeaf::Get() : nullptr;
    if (!director || !director->GetCurrentArena()) return "the " + Scenes::GetActive().GetName();
    return Concat("the ", director->GetCurrentArena()->GetType().GetName(), " at ",
                  director->GetCurrentStage()->GetArenaTitle());
}

void Journey::Step(SimplePlayer& player) {
    player.PlayFrame();
    if (afterFrame) afterFrame();
}

void Journey::Start() {
    Driver::Open();
    Driver::Load("cover");
    WaitUntil("the title", [] { return TitleGameModeBranch::Get() && !IsLoadingShown(); });
}

void Journey::StartPractice() {
    Driver::Open();
    Driver::Load("practice");
    WaitUntil("the practice ground", &IsInDungeon);
}

void Journey::QuickStart() {
    WaitUntil("the game to begin", [] {
        if (!TitleGameModeBranch::Get()) return IsAtHome() || IsInDungeon();
        // The first try may bring up the terms, which want to be agreed to.
        if (!Hands::Press("Terms/Board/Agree") && !Hands::Press("Reminder/Board/Yes")) Hands::Press("Quick Start");
        return false;
    });
}

void Journey::EnterDungeon(Level level) {
    // The window opens at the level that was played last.
    DungeonLevelStateLeaf& levels = *CultivateStateLeaf::Get()->dungeonLevelStateLeaf;
    levels.mainLevelValue = level.main;
    levels.subLevelValue = level.sub;
    OfficeLeaf& door = *FindDungeonDoor();
    WaitUntil("the choice of a dungeon", [&] {
        Driver::Release("Interactive");
        if (!SimplePlayer::AcceptLesson()) SimplePlayer::Use(*CommonDirectorScriptLibrary::GetLord(), door);
        return Scenes::Find<SelectDungeonWindow>() != nullptr;
    });
    Input::ReleaseAll();
    WaitUntil("the dungeon", [] {
        if (!SimplePlayer::AcceptLesson()) Hands::Press("Start");
        return IsInDungeon();
    });
}

RunResult Journey::PlayUntil(SimplePlayer::Skill skill, const std::function<bool()>& isDone) {
    SimplePlayer player(skill);
    RunRecorder recorder;
    const DungeonArenaLeaf* arena = nullptr;
    for (float inArena = 0; !isDone(); inArena += FrameLength) {
        const DungeonArenaLeaf* current = StageDirectorLeaf::Get()->GetCurrentArena();
        if (std::exchange(arena, current) != current) inArena = 0;
        if (inArena > LongestArena) throw Stuck(TellPlace() + " does not end");
        Step(player);
        recorder.Watch(FrameLength);
    }
    Input::ReleaseAll();
    return recorder.GetResult();
}

void Journey::GoHome() {
    Press("Go Home");
    WaitUntil("home", &IsAtHome);
    for (int quiet = 0; quiet < 30; ++quiet) {
        if (SimplePlayer::AcceptLesson()) quiet = 0;
        Step();
    }
}

} // namespace Zorvan::Game
