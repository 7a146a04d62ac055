/*
 * Plays one fixed story from the registration to a restart, and checks the game's state after each
 * chapter. The chapters build on each other: the whole run earns the fate that the errands spend,
 * and the last chapter compares the belongings that all the others have left. RunHome and
 * PlayFight take turns on a run, one for the ways and one for the fights, and both let the runner
 * decide from within a wait condition. The beaten bosses and the heals add up over the whole
 * story.
 */
#include "earlier_journey/Story.h"

#include <cmath>

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/heroes/Hero.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/battle/EarlierDropItemWindow.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier_journey/Belongings.h"
#include "earlier_journey/Errands.h"
#include "earlier_journey/Voyage.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "journey/Hands.h"

namespace Zorvan::Game::Earlier {

namespace {

/// Seconds after which a fight, or the way to the next one, counts as stuck.
constexpr float LongestFight = 300, LongestWay = 90;

// The place is checked first, since the battle's game mode is followed without a check.
bool IsFighting() { return Voyage::IsInDungeon() && BattleGameMode::GetMain()->isBattling; }
const UserGuide& GetGuide() { return Game_Deprecate::GetDefaultPlayer()->userGuide; }

bool IsOfferShown() {
    return Voyage::IsInDungeon() && BattleGameMode::GetMain()->canvas->selectionWindow->GetNode().IsActive();
}

/// Returns the name of a boss that is fighting, or an empty text.
std::string FindBossName() {
    for (const Enemy* enemy : Scenes::FindAll<Enemy>()) {
        const std::string& name = enemy->GetNode().name;
        // Cuts the name at the first parenthesis, so "Boss(Clone)" gives "Boss"; a name without
        // one stays whole.
        if (enemy->IsBoss() && enemy->IsReady()) return name.substr(0, name.find('('));
    }
    return {};
}

} // namespace

void Story::Play() {
    PlayFirstBattle();
    HearWelcome();
    PlayWholeRun();
    RunErrands();
    LoseRun();
    ComeBack();
}

void Story::PlayFirstBattle() {
    voyage.Start();
    voyage.Wait(1);
    voyage.Reach("title");
    voyage.Register();
    Voyage::Expect(Voyage::IsInDungeon(), "a new player to begin in the first battle");
    voyage.Wait(3);
    voyage.Reach("registered, and in the first battle");
    RunHome();
    // A flag that is still set means that the lesson is still due, so all three must be gone after
    // the first run.
    for (const std::string_view lesson : {UserGuide::FirstBattle, UserGuide::EnterGate, UserGuide::SelectItem})
        Voyage::Expect(!GetGuide().HasGuideFlag(lesson), Concat("the lesson ", lesson, " to be over"));
}

void Story::HearWelcome() {
    Voyage::Expect(GetGuide().HasStageFlag(UserGuide::FirstHome), "a welcome at home");
    voyage.Wait(4);
    voyage.Reach("the welcome");
    // Keeps pressing on at each check. A cleared flag is not enough: the player must also be free
    // to move, or the next chapter would start behind a window.
    const auto listen = [] {
        Voyage::PressOn();
        return !GetGuide().HasStageFlag(UserGuide::FirstHome) && Voyage::IsFreeAtHome();
    };
    voyage.WaitUntil("the end of the welcome", listen, LongestWay);
    voyage.Wait(2);
    voyage.Reach("home: " + Belongings::Tell());
}

void Story::PlayWholeRun() {
    constexpr std::size_t BossCount = 5;
    constexpr int MostHeals = 3;
    const std::int64_t fate = PlayerInventory::GetMain()->fate;
    voyage.EnterDungeon();
    RunHome();
    // The first battle went through PlayFight too, so any boss beaten there counts among these
    // five.
    Voyage::Expect(beatenBosses.size() == BossCount, "all five bosses to be beaten");
    Voyage::Expect(PlayerInventory::GetMain()->fate > fate, "the end of the run to bring fate");
    voyage.Reach(Concat("home after all bosses, healed ", healCount, " times: ", Belongings::Tell()));
    // Checked after the report, so the report is out even when there were too many heals. Those of
    // the first battle count as well.
    Voyage::Expect(healCount <= MostHeals, Concat("at most ", MostHeals, " heals"));
}

void Story::RunErrands() {
    Errands errands(voyage);
    errands.RollTen();
    errands.BuyMaterials();
    // The same piece is passed on, so the role must end up wearing exactly what was forged and
    // upgraded.
    SuiteWare& piece = errands.Craft();
    errands.Upgrade(piece);
    errands.Wear(piece);
    errands.MountSoulSkill();
}

void Story::LoseRun() {
    voyage.EnterDungeon();
    const PlayerInventory& bags = *PlayerInventory::GetMain();
    const Hero& hero = *BattleGameMode::GetMain()->hero;
    Die();
    voyage.Reach("second run: stood still and died");
    // Worked out before the payment, and compared for equality afterwards: with 500 fate and a
    // cost of 100 it must be 400. Paying twice would leave 300 and fail.
    const std::int64_t fateLeft = bags.fate - bags.fateRebornCost;
    voyage.Press("Defeat/Rise");
    voyage.Press("Rise Question/Yes");
    // Waits for the same hero object to live again, and for the fight to be on, since Die needs a
    // fight to lose.
    voyage.WaitUntil("the rebirth", [&] { return hero.alive && IsFighting(); });
    Voyage::Expect(bags.fate == fateLeft, "the rebirth to be paid once");
    voyage.Reach("reborn");
    Die();
    voyage.Press("Defeat/Give Up");
    voyage.Press("Give Up Question/Yes");
    voyage.WaitUntil("home", &Voyage::IsFreeAtHome);
    voyage.Reach("died again and gave up: " + Belongings::Tell());
}

void Story::ComeBack() {
    // Taken before the logout, while the bags are still loaded.
    const std::string before = Belongings::List();
    const int wisdom = PlayerInventory::GetMain()->wisdom.value;
    voyage.LogOut();
    voyage.Reach("logged out");
    voyage.Start();
    voyage.LogIn();
    voyage.WaitUntil("home", &Voyage::IsFreeAtHome);
    Voyage::Expect(Belongings::List() == before,
                   Concat("after a restart\n", before, "but found\n", Belongings::List()));
    const int wisdomGained = PlayerInventory::GetMain()->wisdom.value - wisdom;
    // List leaves wisdom out, so it is checked here: a gain of one during the restart is fine, a
    // loss or a larger gain is not.
    Voyage::Expect(wisdomGained == 0 || wisdomGained == 1, "the wisdom to be kept");
    voyage.Reach("restarted, and all is still there");
}

void Story::RunHome() {
    bool hasSeenOffer = false;
    const auto walkOn = [&] {
        // The exchange lets the first offer on each way be reported and no later one. The loop
        // below resets the flag after every fight.
        if (IsOfferShown() && !std::exchange(hasSeenOffer, true)) {
            voyage.Wait(1);
            voyage.Reach("an offer in " + Voyage::TellPlace());
        }
        runner.Decide();
        return IsFighting() || Voyage::IsAtHome();
    };
    for (;; hasSeenOffer = false) {
        // Ends with a fight or at home. The time limit starts anew for each stretch, so a long run
        // is not taken for a stuck one.
        voyage.WaitUntil("the way on from " + Voyage::TellPlace(), walkOn, LongestWay);
        if (Voyage::IsAtHome()) break;
        PlayFight();
    }
    Input::ReleaseAll();
}

void Story::PlayFight() {
    constexpr float SecondsToFullSwing = 8;
    const std::string place = Voyage::TellPlace();
    // A pointer that can be checked after the fight, when the hero may be gone.
    const Ptr<Hero> hero = BattleGameMode::GetMain()->hero;
    std::string boss;
    float seconds = 0;
    int heals = 0, healthLost = 0, health = hero->proxySkill->health.value;
    const auto fight = [&] {
        // A change of place ends this fight as well, even if the next one has already begun there.
        if (!IsFighting() || Voyage::TellPlace() != place) return true;
        // The loss is added before the rescue and the health read again after it, so healing does
        // not hide damage. From 100 down to 30 adds 70; healed to 100 and hit down to 90 adds 10,
        // which makes 80.
        healthLost += std::max(health - hero->proxySkill->health.value, 0);
        heals += Runner::Rescue();
        health = hero->proxySkill->health.value;
        // Looked up while the boss is fighting and then kept, since it can no longer be found once
        // it is beaten.
        if (boss.empty()) boss = FindBossName();
        // Comparing the time before and after this frame makes the report come once, on the frame
        // that crosses eight seconds.
        const float before = std::exchange(seconds, seconds + Traveller::FrameLength);
        if (before < SecondsToFullSwing && seconds >= SecondsToFullSwing) voyage.Reach("fighting in " + place);
        runner.Decide();
        return false;
    };
    voyage.WaitUntil("the end of the fight in " + place, fight, LongestFight);
    Voyage::Expect(hero && hero->alive, "the hero to survive " + place);
    // Entered after the check that the hero has survived, so a lost fight does not count as a
    // beaten boss.
    if (!boss.empty()) beatenBosses.insert(boss);
    voyage.Reach(Concat("won ", place, boss.empty() ? "" : " against " + boss, " in ", std::lround(seconds),
                        " seconds, losing ", healthLost, " health",
                        heals > 0 ? Concat("; HELPED: healed ", heals, " times") : ""));
    healCount += heals;
}

void Story::Die() {
    const auto findFight = [this] {
        runner.Decide();
        return IsFighting();
    };
    voyage.WaitUntil("a fight", findFight, LongestWay);
    // From here on nobody steers and nobody calls Rescue, so the hero stands still until the
    // enemies win.
    Input::ReleaseAll();
    voyage.WaitUntil(
        "the defeat", [] { return Hands::FindPressable("Defeat/Give Up") != nullptr; }, LongestFight);
    voyage.Wait(1);
}

} // namespace Zorvan::Game::Earlier
