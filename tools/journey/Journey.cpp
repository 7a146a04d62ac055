#include "journey/Journey.h"

#include <chrono>

#include "engine/host/Driver.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "game/cultivation/CultivateState.h"
#include "game/dungeon/arenas/BossArena.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/gadgets/Office.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/player/HeroInventory.h"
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

bool IsLoadingShown() {
    return !GameHUDLeaf::Get() || GameHUDLeaf::Get()->GetCanvas()->loadingWindow->GetNode().IsActive();
}

OfficeLeaf* FindDungeonDoor() {
    const Node* door = Scenes::FindByName("Dungeon Door");
    const auto* office = door ? door->GetBelow<OfficeBranch>() : nullptr;
    if (!office) throw Stuck("home has no office named \"Dungeon Door\"");
    return office->GetOffice();
}

} // namespace

bool Journey::IsAtHome() { return CommonDirectorScriptLibrary::GetLord() && !IsLoadingShown(); }
bool Journey::IsInDungeon() { return CommonDirectorScriptLibrary::GetHero() && !IsLoadingShown(); }

void Journey::Step() {
    Driver::Step(1, SimplePlayer::FrameLength);
    if (afterFrame) afterFrame();
}

void Journey::WaitUntil(const std::string& what, const std::function<bool()>& isSo, float seconds) {
    for (float time = 0; !isSo(); time += SimplePlayer::FrameLength) {
        if (time > seconds) throw Stuck("waited in vain for " + what);
        Step();
    }
}

void Journey::Press(const std::string& name) {
    WaitUntil("the button \"" + name + "\"", [&] { return Hands::Press(name); });
}

void Journey::Start() {
    Driver::Open();
    Driver::Load("cover");
    WaitUntil("the title", [] { return TitleGameModeBranch::Get() && !IsLoadingShown(); });
}

void Journey::QuickStart() {
    WaitUntil("the game to begin", [] {
        if (!TitleGameModeBranch::Get()) return IsAtHome() || IsInDungeon();
        // The first try may bring up the terms, which want to be agreed to.
        if (!Hands::Press("Terms/Board/Agree") && !Hands::Press("Reminder/Board/Yes")) Hands::Press("Quick Start");
        return false;
    });
}

void Journey::EnterDungeon(int mainLevel, int subLevel) {
    // The window opens at the level that was played last.
    DungeonLevelStateLeaf& levels = *CultivateStateLeaf::Get()->GetDungeonLevelState();
    levels.mainLevelValue = mainLevel;
    levels.subLevelValue = subLevel;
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

RunResult Journey::PlayRun(SimplePlayer::Skill skill) {
    using Clock = std::chrono::steady_clock;
    constexpr float LongestArena = 10 * 60;
    SimplePlayer player(skill);
    RunResult result;
    const DungeonArenaLeaf* arena = nullptr;
    bool isBossFight = false;
    for (float inArena = 0; !SimplePlayer::IsRunOver(); inArena += SimplePlayer::FrameLength) {
        const StageDirectorLeaf& director = *StageDirectorLeaf::Get();
        if (std::exchange(arena, director.GetCurrentArena()) != director.GetCurrentArena()) {
            inArena = 0;
            result.arena = director.GetCurrentStage()->GetArenaTitle();
            result.fights += arena->Is<FightArenaLeaf>();
            isBossFight = arena->Is<BossArenaLeaf>();
            if (isBossFight) result.bosses.emplace_back();
        }
        if (inArena > LongestArena)
            throw Stuck(Concat("the ", arena->GetType().GetName(), " at ", result.arena, " does not end"));
        const Clock::time_point begin = Clock::now();
        player.PlayFrame();
        result.slowestFrame =
            std::max(result.slowestFrame, std::chrono::duration<double, std::milli>(Clock::now() - begin).count());
        result.minutes += SimplePlayer::FrameLength / 60;
        const float loss = player.GetHealthLost() - std::exchange(result.healthLost, player.GetHealthLost());
        if (isBossFight && player.SeesEnemies()) result.bosses.back().seconds += SimplePlayer::FrameLength;
        if (isBossFight) result.bosses.back().healthLost += loss;
        if (afterFrame) afterFrame();
    }
    Input::ReleaseAll();
    result.isWon = HeroBranch::Get() && HeroBranch::Get()->GetHeroState()->GetHealth() > 0;
    result.cards = HeroInventoryLeaf::Get()->GetCardArchives();
    result.offers = player.GetOfferCount();
    if (!result.isWon) result.killedBy = player.GetLastHurtBy();
    return result;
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
