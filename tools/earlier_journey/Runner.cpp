/*
 * Plays a run by choosing stick and buttons from what the game shows. Callers run Decide once for
 * each frame; it answers lessons, fights, picks from an offer or walks to the next chest or gate,
 * in that order of precedence. What it holds down stays down until a later call releases it, so a
 * caller that stops must release the input itself. The counters and the visited shop carry over
 * from room to room.
 */
#include "earlier_journey/Runner.h"

#include <cmath>

#include "earlier/attacks/ChargeSpell.h"
#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/buildings/PickupBuilding.h"
#include "earlier/buildings/PickupTrigger.h"
#include "earlier/buildings/PickupType.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/Room.h"
#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/items/Item.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/battle/EarlierDropItemSlot.h"
#include "earlier/screens/battle/EarlierDropItemWindow.h"
#include "earlier_journey/Voyage.h"
#include "engine/host/Driver.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "journey/Hands.h"
#include "journey/Ways.h"

namespace Zorvan::Game::Earlier {

namespace {

// Takes null. It has to come before IsOfType, which follows the trigger without a check.
bool IsUsable(const PickupBuilding* building) {
    return building && building->pickupTrigger && building->pickupTrigger->IsActiveAndEnabled();
}

bool IsOfType(const PickupBuilding& building, PickupType type) { return building.pickupTrigger->pickup->type == type; }

bool IsHurt() {
    constexpr int HurtPercent = 60;
    const PercentInt& health = BattleGameMode::GetMain()->hero->proxySkill->health;
    // Multiplies instead of dividing, so no fraction is lost: 119 of 200 is hurt (11900 < 12000),
    // 120 is not.
    return health.value * 100 < health.max * HurtPercent;
}

bool Heals(const DropItemSlot* card) {
    const auto* slot = Cast<EarlierDropItemSlot>(card);
    return slot && slot->GetItem() && slot->GetItem()->GetNode().Get<HealthChargeSpell>();
}

} // namespace

void EarlierDangers::Spot() {
    for (const Enemy* enemy : Scenes::FindAll<Enemy>())
        if (enemy->IsReady()) AddEnemy(enemy->GetNode(), enemy->proxySkill->GetCenter());
    // Bullets of other collision groups, such as the hero's own, are no danger.
    for (const Bullet* bullet : Scenes::FindAll<Bullet>())
        if (bullet->GetCollisionGroup() == CollisionGroup::Enemy) AddBullet(bullet->GetNode());
}

bool Runner::Rescue() {
    constexpr int LowPercent = 35;
    const Hero* hero = Voyage::IsInDungeon() ? BattleGameMode::GetMain()->hero.Get() : nullptr;
    if (!hero || !hero->alive) return false;
    ProxySkill& body = *hero->proxySkill;
    // The heal stands behind the comparison, so it happens just below 35 percent: at 34 of 100,
    // but not at 35. The result is true if health was really added.
    return body.health.value * 100 < body.health.max * LowPercent && body.AddHealthPercent(100) > 0;
}

void Runner::Decide() {
    // A person needs about a fifth of a second to take in what has changed.
    constexpr int FramesPerLook = 6;
    // These two are let go at every call, even on frames without a look, so that they act as short
    // presses and not as held buttons.
    Driver::Release("Interactive");
    Driver::Release("Fire2");
    // While enemies are known, five of six frames end here and the stick and the other buttons
    // stay as they were. Without enemies every frame counts, so walking and choosing are not
    // slowed down.
    if (++frames % FramesPerLook != 0 && !dangers.GetEnemies().empty()) return;
    if (!Voyage::IsInDungeon() || Voyage::PressOn()) return Input::ReleaseAll();

    const BattleGameMode& battle = *BattleGameMode::GetMain();
    const Hero& hero = *battle.hero;
    dangers.Look(FramesPerLook * Traveller::FrameLength);
    if (battle.isBattling && !dangers.GetEnemies().empty()) {
        fightSeconds += FramesPerLook * Traveller::FrameLength;
        return Fight(hero);
    }
    // Fight may have left these held and the stick tilted; the hero would go on casting and
    // walking after the last enemy.
    for (const char* button : {"Fire0", "Fire1", "Fire3", "Fire4", "Fire5", "Fire6"}) Driver::Release(button);
    Driver::MoveStick(Vec2(0));
    if (battle.canvas->selectionWindow->GetNode().IsActive()) return Choose(battle);

    PickupBuilding* goal = battle.isBattling || hero.controller->waiting ? nullptr : FindGoal(*battle.GetRoom());
    if (goal) Voyage::Use(hero, *hero.controller, *goal->pickupTrigger);
    if (frames % 2 != 0) Driver::Release("Interactive"); // It has to come up between two presses.
}

void Runner::Fight(const Hero& hero) {
    // One cast keeps the hero from the others, so they take turns.
    const float turn = std::fmod(fightSeconds, 4.0f);
    // A cycle of four seconds: Fire0 for 2.6, Fire1 for 0.8, the rest for 0.6. At 11 seconds of
    // fighting the turn is 3.0, so Fire1 is held; at 11.7 it is 3.7, and the last four are.
    Hands::HoldWhile("Fire0", turn < 2.6f);
    Hands::HoldWhile("Fire1", turn >= 2.6f && turn < 3.4f);
    for (const char* button : {"Fire3", "Fire4", "Fire5", "Fire6"}) Hands::HoldWhile(button, turn >= 3.4f);

    const Ways::Walker walker{hero.GetNode().GetPosition(), hero.proxySkill->GetCenter(),
                              hero.proxySkill->GetMoveSpeed()};
    const Vec2 direction = Ways::SteerInFight(walker, dangers);
    Driver::MoveStick(direction);
    // Fire2 is added when even the best direction still rates above 1. The next Decide releases
    // it.
    if (direction != Vec2(0) && dangers.Judge(walker.middle, direction * walker.speed) > 1) Driver::Hold("Fire2");
}

PickupBuilding* Runner::FindGoal(const Room& room) const {
    // A shop is looked at once, before the other chests. Of those, one who is hurt opens the plants, which can heal.
    const auto rate = [isHurt = IsHurt()](const PickupBuilding& chest) {
        return IsOfType(chest, PickupType::shop) ? 2 : isHurt && IsOfType(chest, PickupType::plant) ? 1 : 0;
    };
    PickupBuilding* goal = nullptr;
    // A chest has to rate higher to replace an earlier one, so the first of equals wins. For a
    // hurt hero with a plain chest, a plant and a shop (0, 1, 2) the shop comes first, and once
    // visited, the plant.
    for (PickupBuilding* chest : room.chests)
        if (IsUsable(chest) && chest != visitedShop && (!goal || rate(*chest) > rate(*goal))) goal = chest;
    // Gates are considered just when the room lists no chests; until then the answer is a chest or
    // null.
    if (!room.chests.empty() || room.gates.empty()) return goal;
    return IsUsable(room.gates.front()) ? room.gates.front().Get() : nullptr;
}

void Runner::Choose(const BattleGameMode& battle) {
    std::vector<DropItemSlot*> cards = battle.canvas->selectionWindow->GetNode().GetAllBelow<DropItemSlot>(false);
    std::erase_if(cards, [](const DropItemSlot* card) { return !card->CanBePicked(); });
    // Nothing can be picked, so it leaves. The shop is remembered, or FindGoal would lead straight
    // back to it. If the button cannot be pressed yet, a later call tries again.
    if (cards.empty()) {
        if (!Hands::Press("Offer/Leave")) return;
        for (PickupBuilding* chest : battle.GetRoom()->chests)
            if (IsUsable(chest) && IsOfType(*chest, PickupType::shop)) visitedShop = chest;
        return;
    }
    const auto healing = IsHurt() ? std::ranges::find_if(cards, Heals) : cards.end();
    // Without a healing card the choice rotates with the offers taken, so that different cards get
    // their turn: after 4 offers, 3 cards give index 1.
    const DropItemSlot& card =
        healing != cards.end() ? **healing : *cards[static_cast<std::size_t>(offersTaken) % cards.size()];
    // One call selects the card and a later one takes it. The counter moves after the taking, so
    // both calls mean the same card.
    if (!card.IsSelected())
        Hands::Press(card.GetButton());
    else if (Hands::Press("Offer/Take") || Hands::Press("Offer/Buy"))
        ++offersTaken;
}

} // namespace Zorvan::Game::Earlier
