#include <random>

#include "earlier/EarlierGameTest.h"
#include "earlier/buildings/InteractiveTrigger.h"
#include "earlier/player/PlayerInventory.h"
#include "engine/ui/Control.h"
#include "journey/Hands.h"

namespace Zorvan::Game::Earlier {
namespace {

/// Plays without looking. The fixture fails it for any error line, and the sanitizers for the rest.
class RandomPlayTest : public EarlierGameTest, public testing::WithParamInterface<unsigned> {
protected:
    std::mt19937 random{GetParam()};

    std::size_t Roll(std::size_t sides) { return random() % sides; }

    void PressSomething() {
        const std::vector<Control*> controls = Hands::FindPressable();
        if (!controls.empty()) Hands::Press(controls[Roll(controls.size())]);
    }
    void UseKeys() {
        const std::string button = "Fire" + std::to_string(Roll(7));
        if (Roll(3) == 0)
            Driver::Release(button);
        else
            Driver::Hold(button);
        Driver::MoveStick(Vec2(Roll(3), Roll(3)) - Vec2(1));
    }
    /// Takes the player's figure to a chest, a gate or a station, which chance alone would seldom find.
    void UseSomething() {
        const auto triggers = Scenes::FindAll<InteractiveTrigger>();
        const BattleGameMode* battle = BattleGameMode::GetMain();
        const HomeGameMode* home = HomeGameMode::GetMain();
        Character* figure = battle ? static_cast<Character*>(battle->hero) : home ? home->GetRole() : nullptr;
        if (triggers.empty() || !figure || !figure->GetPlayerController() || IsWaiting()) return;
        figure->GetNode().SetPosition(triggers[Roll(triggers.size())]->GetNode().GetPosition() - Vec3(0, 0.6f, 0));
        Driver::MoveStick(Vec2(0));
        Driver::Step(3, 0.05f);
        Driver::Hold("Interactive");
        Driver::Step();
        Driver::Release("Interactive");
    }
    static bool IsWaiting() {
        if (const HeroController* hero = Game_Deprecate::GetHeroController()) return hero->waiting;
        return PlayerController::GetMain()->waiting;
    }
    /// Fills the purse at home, and leaves the title at once, whose forms the live game's random player fills in.
    static void Help() {
        if (GameLayer::Get().IsAwaitingLogin() && !Scenes::Find<LoadingWindow>()) AccountEntrance::Get()->QuickStart();
        if (PlayerInventory* inventory = HomeGameMode::GetMain() ? PlayerInventory::GetMain() : nullptr) {
            inventory->AddFate(1);
            inventory->AddExp(20);
        }
    }
};

TEST_P(RandomPlayTest, TheGameSurvivesAPlayerWhoPressesAnything) {
    const unsigned start = GetParam() % 3;
    if (start == 0)
        ReachTitle();
    else if (start == 1)
        ReachHome();
    else
        ReachDungeon();
    for (int step = 0; step < 1200; ++step) {
        Help();
        const std::size_t deed = Roll(20);
        if (deed < 9) PressSomething();
        if (deed == 9) Driver::PressBack();
        if (deed == 10 || deed == 11) UseSomething();
        if (deed >= 12) UseKeys();
        Driver::Step(static_cast<int>(1 + Roll(5)), 0.05f);
    }
}

INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlayTest, testing::Range(0u, 3u));

} // namespace
} // namespace Zorvan::Game::Earlier
