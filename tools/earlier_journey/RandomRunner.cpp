/*
 * Alternates between random input and purposeful play to find states from which the game cannot go
 * on. PlayRound fumbles for a while, then restarts, disturbs the game, or finds its way out of all
 * windows and plays on from wherever it is. Frames that this class plays go through Step, which
 * also heals, restarts a game that is quitting, and equips new heroes. A place without a way out
 * ends in Stuck.
 */
#include "earlier_journey/RandomRunner.h"

#include "earlier/buildings/CultivationType.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier_journey/Voyage.h"
#include "engine/content/Assets.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/ui/Keyboard.h"
#include "journey/Hands.h"

namespace Zorvan::Game::Earlier {

namespace {

// Tells whether the game takes orders, by the measure of each place: the title needs its start
// button, home a free player, and the dungeon a living hero who is not waiting, running time and
// no covering window.
bool IsPlayable() {
    if (Voyage::IsAtTitle()) return Hands::FindPressable("Quick Start") != nullptr;
    if (!Voyage::IsInDungeon()) return Voyage::IsFreeAtHome();
    const Hero& hero = *BattleGameMode::GetMain()->hero;
    return hero.alive && !hero.controller->waiting && Time::GetScale() > 0 && !Hands::FindCover();
}

} // namespace

RandomRunner::RandomRunner(Voyage& voyage, unsigned seed)
    : Fumbler(seed, {"Fire0", "Fire1", "Fire2", "Fire3", "Fire4", "Fire5", "Fire6", "Interactive"}), voyage(voyage) {}

bool RandomRunner::Spares(const std::string& control) const {
    return isPersistent && (control == "Give Up" || control == "Log Out" || control == "Exit" || control == "Quit");
}

void RandomRunner::PlayRound() {
    isPersistent = !OneIn(6);
    for (int frames = Roll(Voyage::IsAtHome() ? 600 : 300); frames > 0; --frames) {
        Fumble();
        Step();
    }
    // The fumbling may end with buttons held down, which would disturb what follows.
    Input::ReleaseAll();
    // With chances of 1 in 30 and then 1 in 6, about 81 of 100 rounds (29/30 x 5/6) reach the
    // purposeful part below.
    if (OneIn(30)) return voyage.Start();
    if (OneIn(6)) return Disturb();
    LeaveWindows();
    // The place is looked up after LeaveWindows, since giving up a run on the way out can lead
    // home.
    if (Voyage::IsInDungeon())
        PlayOn();
    else if (Voyage::IsAtHome())
        GoOut();
    else
        voyage.QuickStart();
}

void RandomRunner::Step() {
    if (isPersistent) Runner::Rescue();
    voyage.Step();
    if (Scenes::IsQuitting()) voyage.Start();
    // A hero that is already known is passed over, so each one is counted and equipped once. The
    // first goes without, the second gets the items, the third goes without again.
    if (!Voyage::IsInDungeon() || knownHero) return;
    knownHero = BattleGameMode::GetMain()->hero;
    if (++heroCount % 2 != 0) return;
    FillSlots(*knownHero);
    voyage.Reach("a hero with all slots full and every amulet");
}

void RandomRunner::FillSlots(Hero& hero) {
    for (const std::string& path : Assets::List(".json")) {
        // The empty treasure group is asked for anew at each file, so treasures stop being added
        // once none is empty.
        const bool isWanted = path.starts_with("earlier/items/amulets/") || path.starts_with("earlier/items/charms/") ||
                              (path.starts_with("earlier/items/treasures/") && hero.GetEmptyTreasureGroup());
        if (!isWanted) continue;
        ItemSource& source = *Assets::Load<ItemSource>(path);
        source.Init();
        source.Spawn(&hero)->Mount();
    }
}

void RandomRunner::LeaveWindows() {
    constexpr float Patience = 60;
    // Counts frames of game time, not time on the clock, so a slow machine does not use up the
    // patience sooner.
    for (float time = 0; !IsPlayable(); time += Traveller::FrameLength) {
        if (time > Patience)
            throw Stuck(Concat("no way leads out of ", Hands::FindCover() ? Hands::FindCover()->GetPath() : "a wait",
                               " in ", Voyage::TellPlace()));
        // What Escape does not close wants an answer: an offer, a conversation, the defeat.
        runner.Decide();
        // On about one frame in 15 it tries these in order until one succeeds. The back key comes
        // last, and just while something covers the screen.
        if (OneIn(15) && !Voyage::PressOn() && !Hands::Press("Give Up Question/Yes") &&
            !Hands::Press("Defeat/Give Up") && Hands::FindCover())
            Keyboard::PressBack();
        Step();
    }
    Input::ReleaseAll();
}

void RandomRunner::PlayOn() {
    for (int frames = Roll(1200); frames > 0 && Voyage::IsInDungeon(); --frames) {
        runner.Decide();
        Step();
    }
}

void RandomRunner::GoOut() {
    constexpr CultivationType Stations[] = {CultivationType::cultivate, CultivationType::equip, CultivationType::elixir,
                                            CultivationType::gacha};
    PlayerInventory::GetMain()->AddFate(300);
    // A third of the outings lead into the dungeon; each of the four stations gets a sixth (2/3 x
    // 1/4).
    if (OneIn(3))
        voyage.EnterDungeon();
    else
        voyage.UseStation(Stations[Roll(std::size(Stations))]);
}

} // namespace Zorvan::Game::Earlier
