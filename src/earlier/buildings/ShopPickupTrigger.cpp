/*
 * Sells a chest for stones. InitPickup shows the price and creates the pickup; CostStone takes the
 * payment, opens the chest and makes the hero wait until ExecutePickup generates the offer.
 */
#include "earlier/buildings/ShopPickupTrigger.h"

#include "earlier/buildings/ChestBuilding.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/player/HeroInventory.h"
#include "engine/core/Describe.h"
#include "engine/render/WorldText.h"
#include "engine/scene/Scenes.h"
#include "framework/timers/ComponentExtension.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ShopPickupTrigger, _stoneCost, major, _stoneTextMesh, _validColor, _invalidColor);
ZORVAN_FIELDS(ShopChestSlot, _stoneCost, major, _stoneTextMesh);

void ShopPickupTrigger::OnCreate() {
    PickupTrigger::OnCreate();
    interactiveAction.AddListener(this, &ShopPickupTrigger::CostStone);
}

// Called through PickupTrigger::OnCreate if content has set a template. It does not register
// SelectPickup, so interacting leads to CostStone alone.
void ShopPickupTrigger::InitPickup(Pickup& source, Node* slot) {
    if (const BattleGameMode* mode = BattleGameMode::GetMain()) hero = mode->hero;
    // The price has to be in the node before the text and CanPay read it.
    SetStoneCost(_stoneCost);
    if (_stoneTextMesh) {
        _stoneTextMesh->text = std::to_string(GetStoneCost());
        _stoneTextMesh->color = CanPay() ? _validColor : _invalidColor;
    }
    SpawnPickup(source, slot);
}

void ShopPickupTrigger::InitChest(const PickupBuilding& source) {
    Node& node = GetNode();
    chest = Instantiate(source, node.GetPosition(), node.GetRotation(), &node).As<ChestBuilding>();
}

// The exact amount is enough: 50 stones pay a price of 50. Without a hero, nothing can be paid.
bool ShopPickupTrigger::CanPay() const { return hero && hero->inventory->stone.value >= GetStoneCost(); }

void ShopPickupTrigger::CostStone() {
    if (hasTriggered || !CanPay()) return;
    // Set before the payment, so that interacting again while the chest opens does not cost stones
    // twice.
    hasTriggered = true;
    hero->inventory->AddStone(-GetStoneCost());
    if (chest) chest->Open(*this);
    hero->controller->waiting = true;
    // The offer waits for the time in which the chest opens, and the hero is released at its end.
    ComponentExtension::Invoke(
        *this, [this] { ExecutePickup(); }, ChestBuilding::activeDuration);
    if (_stoneTextMesh) _stoneTextMesh->GetNode().GetParent()->SetActive(false);
}

void ShopPickupTrigger::ExecutePickup() {
    if (hero) hero->controller->waiting = false;
    pickup->Generate();
}

void ShopPickupTrigger::SetInteractiveAction(CharacterPlayerController& controller) {
    InteractiveTrigger::SetInteractiveAction(controller);
}

void ShopChestSlot::OnStart() {
    SetStoneCost(_stoneCost);
    if (_stoneTextMesh) _stoneTextMesh->text = std::to_string(GetStoneCost());
}

} // namespace Zorvan::Game::Earlier
