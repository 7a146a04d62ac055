#include "journey/RandomPlayer.h"

#include "engine/host/Driver.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Control.h"
#include "engine/ui/Keyboard.h"
#include "game/dungeon/directors/GateDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/gadgets/Gate.h"
#include "game/dungeon/gadgets/Office.h"
#include "game/practice/PracticeMode.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/Lord.h"
#include "game/shell/CommonDirectorScriptLibrary.h"
#include "game/shell/TitleGameMode.h"
#include "journey/Hands.h"

namespace Zorvan::Game {

namespace {

bool IsPlayable() {
    if (Journey::IsLoadingShown() || Time::GetScale() == 0) return false;
    return TitleGameModeBranch::Get() ? Hands::FindPressable("Quick Start") != nullptr : !Hands::FindCover();
}

bool IsInReach(const CommonInteractorLeaf* interactor) {
    return interactor && interactor->IsVisible() && interactor->GetObject()->IsActiveAndEnabled();
}

std::vector<GateLeaf*> FindOpenGates() {
    std::vector<GateLeaf*> gates;
    for (const GateChunk* gate : GateDirectorLeaf::Get()->GetGates())
        if (IsLive(gate) && IsInReach(gate->GetGate())) gates.push_back(gate->GetGate());
    return gates;
}

void HealHero() {
    HeroBranch* hero = Journey::IsInDungeon() ? HeroBranch::Get() : nullptr;
    if (hero && hero->GetHeroState()->GetHealth() > 0) hero->GetHeroState()->AddHealthFraction(1);
}

} // namespace

void RandomPlayer::PlayRound(double progress) {
    isRestarting = progress < 0.25;
    isPersistent = progress < 0.75 && (Journey::IsInDungeon() ? isPersistent : OneIn(3));
    for (int frames = Roll(Journey::IsAtHome() ? 1500 : 300); frames > 0; --frames) {
        if (isPersistent && OneIn(30)) HealHero();
        Fumble();
        journey.Step();
        if (Scenes::IsQuitting()) Restart();
    }
    Input::ReleaseAll();
    if (OneIn(5)) {
        if (isRestarting && OneIn(2)) return Restart();
        return Disturb();
    }
    LeaveWindows();
    if (PracticeModeBranch::Get()) return; // no way leads on from there
    if (Journey::IsInDungeon())
        PlayOn();
    else if (Journey::IsAtHome())
        VisitOffice();
    else if (OneIn(2))
        journey.QuickStart();
}

bool RandomPlayer::Spares(const std::string& control) const {
    return (isPersistent && control == "Give Up") || (!isRestarting && (control == "Exit" || control == "Quit"));
}

void RandomPlayer::Restart() {
    Driver::Close();
    journey.Start();
}

void RandomPlayer::LeaveWindows() {
    constexpr float Patience = 30;
    SimplePlayer player;
    for (float time = 0; !IsPlayable(); time += Traveller::FrameLength) {
        if (time > Patience)
            throw Stuck(Concat("no way leads out of ", Hands::FindCover() ? Hands::FindCover()->GetPath() : "a pause",
                               " in ", Journey::TellPlace()));
        // What Escape does not close wants an answer: the result, a lesson, an offer that cannot be left.
        if (OneIn(15) && !SimplePlayer::AcceptLesson() && !Hands::Press("Go Home")) Keyboard::PressBack();
        journey.Step(player);
    }
    Input::ReleaseAll();
}

void RandomPlayer::PlayOn() {
    const bool stopsAtWindow = OneIn(3), stopsAtAll = OneIn(3);
    bool takesAnyGate = !OneIn(4);
    const DungeonArenaLeaf* arena = StageDirectorLeaf::Get()->GetCurrentArena();
    SimplePlayer player;
    for (float time = 0; Journey::IsInDungeon() && !SimplePlayer::IsRunOver(); time += Traveller::FrameLength) {
        if (StageDirectorLeaf::Get()->GetCurrentArena() != arena) break;
        if ((stopsAtWindow && Hands::FindCover()) || (stopsAtAll && OneIn(300))) break;
        if (const std::vector<GateLeaf*> gates = FindOpenGates(); takesAnyGate && !gates.empty() && IsPlayable()) {
            WalkAndUse(HeroBranch::Get(), gates[Roll(gates.size())]);
            takesAnyGate = false;
        }
        if (time > Journey::LongestArena) throw Stuck(Journey::TellPlace() + " does not end");
        // Not for ever: a hero that is too weak for the fight must be able to lose it.
        if (isPersistent && time < Journey::LongestArena / 4 && OneIn(30)) HealHero();
        journey.Step(player);
        if (OneIn(600)) Stray();
    }
}

void RandomPlayer::VisitOffice() {
    const std::vector<OfficeBranch*> offices = Scenes::FindAll<OfficeBranch>();
    WalkAndUse(CommonDirectorScriptLibrary::GetLord(), offices.at(Roll(offices.size()))->GetOffice());
}

void RandomPlayer::WalkAndUse(Ptr<CommonRoleBranch> role, Ptr<CommonInteractorLeaf> interactor) {
    constexpr float Patience = 120;
    const auto walk = [&] {
        if (OneIn(150)) Stray();
        return !IsPlayable() || !role || !IsInReach(interactor) || SimplePlayer::Use(*role, *interactor);
    };
    journey.WaitUntil("the walk to " + interactor->GetObject()->GetNode().GetPath(), walk, Patience);
    journey.Step();
}

void RandomPlayer::Stray() {
    Input::ReleaseAll();
    if (!IsPlayable()) Keyboard::PressBack();
    Driver::MoveStick(RollDirection());
    journey.Wait(1);
}

} // namespace Zorvan::Game
