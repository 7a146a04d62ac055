/*
 * Plays the dungeon frame by frame through the same inputs a person has. PlayFrame lets go of the
 * short presses, decides if it is time to, and then lets the frame pass. A decision goes to the
 * first thing that applies: an open offer of cards, a fight, or the way to the next chest or gate.
 * What it knows of enemies is as old as its last look, which gives it a human reaction time. The
 * chest used last is remembered, so that one whose offer was refused is not visited again at once.
 */
#include "journey/SimplePlayer.h"

#include "engine/host/Driver.h"
#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "game/dungeon/arenas/RestArena.h"
#include "game/dungeon/chests/Chest.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/GateDirector.h"
#include "game/dungeon/gadgets/Gate.h"
#include "game/items/cards/Card.h"
#include "game/items/wands/HeroWand.h"
#include "game/items/wands/WandBehavior.h"
#include "game/player/CommonInput.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/UserGuideWindow.h"
#include "game/screens/battle/DropItemSlot.h"
#include "game/screens/battle/DropItemWindow.h"
#include "game/screens/battle/DungeonMissionClearWindow.h"
#include "game/shell/CommonGameMode.h"
#include "journey/Hands.h"
#include "journey/Ways.h"

namespace Zorvan::Game {

namespace {

/// The share of its health below which it looks for more.
constexpr float BadlyHurt = 0.6f;

Ways::Walker AsWalker(const CommonRoleBranch& role) {
    return {role.GetNode().GetPosition(), role.GetPivotPosition(), role.movement->GetSpeed()};
}

Vec2 PlaceOf(const CommonInteractorLeaf& interactor) { return interactor.GetObject()->GetNode().GetPosition(); }

bool CanPayFor(const HeroBranch& hero, EHeroItemGroupType group) {
    const CommonItemChunk* item = HeroInventoryLeaf::Get()->GetMainItem(group);
    const auto* wand = item ? item->Get<HeroWandBranch>() : nullptr;
    // A wand without a cost can always be paid for; an empty slot, or an item that is no wand,
    // cannot be used at all.
    return wand && (!wand->GetManaCost() || wand->GetManaCost()->GetPrice() <= hero.GetHeroState()->GetMana());
}

/// Returns how good it would be to open something; what is below 0 is never opened.
int JudgeChest(EChestCategory category, bool isHurt) {
    constexpr int StonesWorthSpending = 170;
    switch (category) {
    case EChestCategory::Regen: return -1;
    case EChestCategory::Recover: return isHurt ? 5 : 1;
    case EChestCategory::Stone: return 2;
    // With 170 stones a shop is worth 4, more than the 3 of an ordinary chest but less than the 5
    // of a heal for a hurt hero. With 169 it is worth 0 and comes last, yet is still opened.
    case EChestCategory::Shop: return HeroInventoryLeaf::Get()->craftBagLeaf->GetStone() >= StonesWorthSpending ? 4 : 0;
    default: return 3;
    }
}

int JudgeGate(const GateLeaf& gate, bool isHurt) {
    // A gate without a destination is the last choice, but still one, as 0 is above the limit in
    // FindNextInteractor.
    if (!gate.destArenaPointer) return 0;
    if (gate.destArenaPointer->Is<RestArenaLeaf>()) return isHurt ? 3 : 1;
    return 2;
}

} // namespace

bool SimplePlayer::IsRunOver() {
    const DungeonHUDLeaf* hud = DungeonHUDLeaf::Get();
    return hud && hud->GetCanvas()->missionClearWindow->GetNode().IsActive();
}

bool SimplePlayer::AcceptLesson() {
    const CommonGameModeBranch* mode = CommonGameModeBranch::Get();
    const UserGuideMaskPanel* lesson = mode ? mode->GetGuidePanel() : nullptr;
    // The button is pressed only if the lesson offers it, and the result is true only if the press
    // succeeded.
    return lesson && lesson->IsAcceptOffered() && Hands::Press("Accept");
}

void SimplePlayer::PlayFrame(float seconds) {
    // Let go before deciding, so that a use or a dash does not outlast its frame unless it is
    // decided on again.
    Driver::Release("Interactive");
    Driver::Release("Fire2");
    HeroBranch* hero = DungeonHUDLeaf::Get() ? HeroBranch::Get() : nullptr;
    // The time is added first, whether or not enemies are seen. In a fight it decides once per
    // reaction time: with 0.15 seconds and frames of 0.02, in the eighth frame. In between, the
    // stick and the fire buttons stay as they were. Without enemies it decides in each frame.
    if ((sinceLook += seconds) >= skill.reaction || !SeesEnemies()) {
        if (hero && !IsRunOver() && !AcceptLesson())
            Decide(*hero);
        else
            Input::ReleaseAll();
    }
    Driver::Step(1, seconds);
}

void SimplePlayer::Decide(HeroBranch& hero) {
    DropItemWindow& offer = *DungeonHUDLeaf::Get()->GetCanvas()->dropItemWindow;
    // Comes before the look, so the time goes on adding up while the offer is open, and a look may
    // be due as soon as it closes.
    if (offer.GetNode().IsActive()) return Choose(offer);
    // Hands over the time since the last look and sets it back to zero in one step.
    if (sinceLook >= skill.reaction) dangers.Look(std::exchange(sinceLook, 0.0f));

    const bool isFighting = SeesEnemies();
    // These three are called without enemies too, and before the return below, so that the buttons
    // are let go when a fight ends.
    Hands::HoldWhile("Fire0", isFighting);
    Hands::HoldWhile("Fire1", isFighting && CanPayFor(hero, EHeroItemGroupType::Sub));
    Hands::HoldWhile("Fire3", isFighting && CanPayFor(hero, EHeroItemGroupType::Magic));
    if (isFighting) return Fight(hero);

    CommonInteractorLeaf* next = FindNextInteractor(hero);
    // With nothing to go for, it heads for the zero point but still minds the dangers.
    if (!next) return Driver::MoveStick(Steer(hero, Vec2(0), &dangers));
    // Remembered only once the button is pressed, so that Choose knows where an offer came from.
    if (Use(hero, *next)) lastChest = next;
}

void SimplePlayer::Fight(HeroBranch& hero) {
    const Vec2 place = hero.GetPivotPosition();
    const Vec2 direction = Ways::SteerInFight(AsWalker(hero), dangers);
    Driver::MoveStick(direction);
    const Vec2 velocity = direction * hero.movement->GetSpeed();
    // Standing still never leads to a dash, as there would be no direction for it.
    const bool seesHitComing = direction != Vec2(0) && dangers.Judge(place, velocity) > 1;
    // Chance is asked only when a hit is coming. A share of 0.4 dashes in about two of five such
    // decisions, and 0 never does.
    if (seesHitComing && std::bernoulli_distribution(skill.dashShare)(random)) Driver::Hold("Fire2");
}

Vec2 SimplePlayer::Steer(const CommonRoleBranch& role, Vec2 goal, const Dangers* dangers) {
    return Ways::Steer(AsWalker(role), goal, dangers);
}

bool SimplePlayer::Use(CommonRoleBranch& role, CommonInteractorLeaf& interactor) {
    // The game itself says which interactor the role can reach, so no distance is measured here.
    // Until it is this one, the role walks from waypoint to waypoint, without regard to dangers;
    // then it stands still and holds the button.
    const bool isThere = role.GetInput()->GetInteractor() == &interactor;
    const Vec2 feet = role.GetNode().GetPosition();
    Driver::MoveStick(isThere ? Vec2(0) : Steer(role, Ways::FindWaypoint(feet, PlaceOf(interactor)), nullptr));
    Hands::HoldWhile("Interactive", isThere);
    return isThere;
}

CommonInteractorLeaf* SimplePlayer::FindNextInteractor(const HeroBranch& hero) {
    const HeroRoleStateLeaf& state = *hero.GetHeroState();
    // With a full health of 100, 59 is badly hurt and 70 is not.
    const bool isHurt = skill.mindsHealth && state.GetHealth() < state.GetHealthMax() * BadlyHurt;
    // Of equals the first, which is a matter of the game's chance and not of where the hero happens to stand.
    CommonInteractorLeaf* best = nullptr;
    // Worth must be greater than this to count, which rules out whatever is judged -1. The same
    // comparison keeps the first of equals: of 3, 5 and 5 the second is taken.
    int bestWorth = -1;
    auto consider = [&](CommonInteractorLeaf* interactor, int worth) {
        if (!interactor || !interactor->GetObject()->IsActiveAndEnabled() || worth <= bestWorth) return;
        best = interactor;
        bestWorth = worth;
    };
    // Gates are looked at only when no chest is left, since going through one leaves the chests
    // behind.
    for (const ChestChunk* chest : ChestDirectorLeaf::Get()->GetChests())
        if (IsLive(chest) && !passedChests.contains(chest->GetChest()))
            consider(chest->GetChest(), JudgeChest(chest->GetCategory(), isHurt));
    if (!best)
        for (const GateChunk* gate : GateDirectorLeaf::Get()->GetGates())
            if (IsLive(gate) && gate->GetGate()) consider(gate->GetGate(), JudgeGate(*gate->GetGate(), isHurt));
    // Once no chest is left to go to, the refused ones are forgotten, so the set does not carry
    // their pointers into later rooms.
    if (!best || best->Is<GateLeaf>()) passedChests.clear();
    // If the best cannot be seen yet, it waits for it rather than turning to the second best.
    return best && best->IsVisible() ? best : nullptr;
}

void SimplePlayer::Choose(DropItemWindow& offer) {
    Input::ReleaseAll();
    // An empty slot, or a card that cannot be picked, is worth -1, which below means that there is
    // nothing to take.
    auto worth = [](const DropItemSlot* slot) {
        const FCardData* card =
            slot->GetItemChunk() && slot->CanBePicked() ? slot->GetItemChunk()->GetCardData() : nullptr;
        return card ? static_cast<int>(card->_baseQuality) : -1;
    };
    const std::vector<DropItemSlot*> slots = offer.GetNode().GetAllBelow<DropItemSlot>(false);
    const DropItemSlot* best = slots.empty() ? nullptr : *std::ranges::max_element(slots, {}, worth);
    // Taking needs two presses in different frames: this one selects the card and returns, and a
    // later call finds it selected and presses "Take". A press that fails falls through to the
    // last line.
    if (best && worth(best) >= 0 && !best->IsSelected() && Hands::Press(best->GetButton())) return;
    if (best && worth(best) >= 0 && best->IsSelected() && Hands::Press("Take")) return;
    if ((!best || worth(best) < 0) && Hands::Press("Leave")) {
        // Without this, FindNextInteractor would choose the same chest again and the player would
        // go round in circles.
        passedChests.insert(lastChest);
        return;
    }
    // What a premium card has brought lies over the offer until it is put away.
    Hands::Press("Continue");
}

} // namespace Zorvan::Game
