#include "earlier_journey/Runner.h"

#include <cmath>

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

bool IsUsable(const PickupBuilding* building) {
    return building && building->pickupTrigger && building->pickupTrigger->IsActiveAndEnabled();
}

bool IsShop(const PickupBuilding& building) { return building.pickupTrigger->pickup->type == PickupType::shop; }

} // namespace

void EarlierDangers::Spot() {
    for (const Enemy* enemy : Scenes::FindAll<Enemy>())
        if (enemy->IsReady()) AddEnemy(enemy->GetNode(), enemy->proxySkill->GetCenter());
    for (const Bullet* bullet : Scenes::FindAll<Bullet>())
        if (bullet->GetCollisionGroup() == CollisionGroup::Enemy) AddBullet(bullet->GetNode());
}

bool Runner::Rescue() {
    constexpr int LowPercent = 35;
    const Hero* hero = Voyage::IsInDungeon() ? BattleGameMode::GetMain()->hero.Get() : nullptr;
    if (!hero || !hero->alive) return false;
    ProxySkill& body = *hero->proxySkill;
    return body.health.value * 100 < body.health.max * LowPercent && body.AddHealthPercent(100) > 0;
}

void Runner::Decide() {
    // A person needs about a fifth of a second to take in what has changed.
    constexpr int FramesPerLook = 6;
    Driver::Release("Interactive");
    Driver::Release("Fire2");
    if (++frames % FramesPerLook != 0 && !dangers.GetEnemies().empty()) return;
    if (!Voyage::IsInDungeon() || Voyage::PressOn()) return Input::ReleaseAll();

    const BattleGameMode& battle = *BattleGameMode::GetMain();
    const Hero& hero = *battle.hero;
    dangers.Look(FramesPerLook * Traveller::FrameLength);
    if (battle.isBattling && !dangers.GetEnemies().empty()) {
        fightSeconds += FramesPerLook * Traveller::FrameLength;
        return Fight(hero);
    }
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
    Hands::HoldWhile("Fire0", turn < 2.6f);
    Hands::HoldWhile("Fire1", turn >= 2.6f && turn < 3.4f);
    for (const char* button : {"Fire3", "Fire4", "Fire5", "Fire6"}) Hands::HoldWhile(button, turn >= 3.4f);

    const Ways::Walker walker{hero.GetNode().GetPosition(), hero.proxySkill->GetCenter(),
                              hero.proxySkill->GetMoveSpeed()};
    const Vec2 direction = Ways::SteerInFight(walker, dangers);
    Driver::MoveStick(direction);
    if (direction != Vec2(0) && dangers.Judge(walker.middle, direction * walker.speed) > 1) Driver::Hold("Fire2");
}

PickupBuilding* Runner::FindGoal(const Room& room) const {
    // A shop is looked at once, before the other chests.
    PickupBuilding* goal = nullptr;
    for (PickupBuilding* chest : room.chests)
        if (IsUsable(chest) && chest != visitedShop && (!goal || IsShop(*chest))) goal = chest;
    if (!room.chests.empty() || room.gates.empty()) return goal;
    return IsUsable(room.gates.front()) ? room.gates.front().Get() : nullptr;
}

void Runner::Choose(const BattleGameMode& battle) {
    std::vector<DropItemSlot*> cards = battle.canvas->selectionWindow->GetNode().GetAllBelow<DropItemSlot>(false);
    std::erase_if(cards, [](const DropItemSlot* card) { return !card->CanBePicked(); });
    if (cards.empty()) {
        if (!Hands::Press("Offer/Leave")) return;
        for (PickupBuilding* chest : battle.GetRoom()->chests)
            if (IsUsable(chest) && IsShop(*chest)) visitedShop = chest;
        return;
    }
    const DropItemSlot& card = *cards[static_cast<std::size_t>(offersTaken) % cards.size()];
    if (!card.IsSelected())
        Hands::Press(card.GetButton());
    else if (Hands::Press("Offer/Take") || Hands::Press("Offer/Buy"))
        ++offersTaken;
}

} // namespace Zorvan::Game::Earlier
