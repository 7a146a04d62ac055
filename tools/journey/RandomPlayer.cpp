#include "journey/RandomPlayer.h"

#include "engine/host/Driver.h"
#include "engine/input/Input.h"
#include "engine/render/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Control.h"
#include "engine/ui/Keyboard.h"
#include "game/dungeon/directors/GadgetDirector.h"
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

/// What lies between the player and the game, in the middle of the screen.
const Node* FindCover() { return Pointer::FindTarget(Vec2(Zorvan::Window::GetSize()) / 2.0f); }

bool IsPlayable() {
    if (Journey::IsLoadingShown() || Time::GetScale() == 0) return false;
    return TitleGameModeBranch::Get() ? Hands::FindPressable("Quick Start") != nullptr : !FindCover();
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
    if (OneIn(5)) return Disturb();
    LeaveWindows();
    if (PracticeModeBranch::Get()) return; // no way leads on from there
    if (Journey::IsInDungeon())
        PlayOn();
    else if (Journey::IsAtHome())
        VisitOffice();
    else if (OneIn(2))
        journey.QuickStart();
}

Vec2 RandomPlayer::RollDirection() { return RotationZ(static_cast<float>(Roll(360))) * Vec3(1, 0, 0); }

Vec2 RandomPlayer::RollScreenPoint() {
    return Vec2{Roll(Zorvan::Window::GetSize().x), Roll(Zorvan::Window::GetSize().y)};
}

void RandomPlayer::Fumble() {
    if (OneIn(10)) Driver::MoveStick(RollDirection());
    for (const char* button : {"Fire0", "Fire1", "Fire2", "Fire3", "Interactive"})
        if (OneIn(15)) OneIn(2) ? Driver::Hold(button) : Driver::Release(button);
    if (OneIn(200)) Keyboard::PressBack();
    if (OneIn(10)) Keyboard::Type(std::to_string(Roll(100)));
    if (OneIn(60)) {
        const auto turns = static_cast<float>(Roll(7) - 3); // apart, so that every compiler rolls in the same order
        Pointer::Wheel(RollScreenPoint(), turns);
    }
    if (OneIn(60)) {
        const Vec2 from = RollScreenPoint(), to = OneIn(2) ? from : RollScreenPoint();
        Pointer::Press(from);
        Pointer::Move(to);
        Pointer::Release(to);
    }
    if (OneIn(5)) PressSomething();
}

void RandomPlayer::PressSomething() {
    std::vector<Control*> controls = Hands::FindPressable();
    std::erase_if(controls, [this](const Control* control) {
        const std::string& name = control->GetNode().GetName();
        return (isPersistent && name == "Give Up") || (!isRestarting && (name == "Exit" || name == "Quit"));
    });
    if (controls.empty()) return;
    // Of two the less used, or it would seldom get past the buttons that close a window.
    const auto timesPressed = [this](const Control* control) -> int& { return presses[control->GetNode().GetPath()]; };
    const Control* control =
        std::ranges::min({controls[Roll(controls.size())], controls[Roll(controls.size())]}, {}, timesPressed);
    ++timesPressed(control);
    Hands::Press(control);
}

void RandomPlayer::Disturb() {
    constexpr Int2 Sizes[] = {{1280, 720}, {640, 360}, {2560, 1080}, {720, 1280}, {1024, 768}};
    if (isRestarting && OneIn(2)) return Restart();
    Zorvan::Window::SetSize(Sizes[Roll(std::size(Sizes))]);
    for (const bool isAway : {true, false}) {
        Scenes::TellFocus(!isAway);
        Scenes::TellPause(isAway);
    }
}

void RandomPlayer::Restart() {
    Driver::Close();
    journey.Start();
}

void RandomPlayer::LeaveWindows() {
    constexpr float Patience = 30;
    SimplePlayer player;
    for (float time = 0; !IsPlayable(); time += SimplePlayer::FrameLength) {
        if (time > Patience)
            throw Stuck(Concat("no way leads out of ", FindCover() ? FindCover()->GetPath() : "a pause", " in ",
                               Journey::TellPlace()));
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
    for (float time = 0; Journey::IsInDungeon() && !SimplePlayer::IsRunOver(); time += SimplePlayer::FrameLength) {
        if (StageDirectorLeaf::Get()->GetCurrentArena() != arena) break;
        if ((stopsAtWindow && FindCover()) || (stopsAtAll && OneIn(300))) break;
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
    for (float time = 0; time < 1; time += SimplePlayer::FrameLength) journey.Step();
}

} // namespace Zorvan::Game
