/*
 * Ties a role's cultivation levels to the player's experience, to the role's properties and to its
 * save record. Grow passes the current levels to the role's proxy, so it runs once at setup and
 * again after loading.
 */
#include "earlier/player/RoleCultivation.h"

#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/wares/RoleProxy.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(RoleCultivation) { ZORVAN_REQUIRED(cultivationLevelData); }

// The owner must be set before Grow, which reaches the proxy through it and does nothing without
// one.
void RoleCultivation::Init(Role& newOwner) {
    owner = &newOwner;
    CalculateCultivationValue();
    Grow();
}

std::int64_t RoleCultivation::GetExp() const {
    const PlayerInventory* inventory = PlayerInventory::GetMain();
    return inventory ? inventory->exp : 0;
}

void RoleCultivation::PayExp(std::int64_t value) {
    PlayerController* player = PlayerController::GetMain();
    if (!player) return;
    // The cost is added as a negative amount, and the save follows the payment.
    player->playerInventory->AddExp(-value);
    player->SavePaidGrowth();
}

void RoleCultivation::Grow() {
    if (owner && owner->proxy) owner->proxy->FillProperties(_mainLevel, _subLevel);
}

void RoleCultivation::Read(const RoleCultivationArchive& archive) {
    divine = archive.divine;
    // Levels count from 0, so with a main level maximum of 10, a saved 12 becomes 9.
    const int main = ClampSaved(archive.mainLevel, 0, cultivationLevelData->GetMainLevelMax() - 1, "a role's level");
    SetLevels(main, ClampSaved(archive.subLevel, 0, cultivationLevelData->GetSubLevelMax() - 1, "a role's sub level"));
    Grow();
}

LegendrySource* RoleCultivation::FindLegendrySource(const Item* item) const {
    return owner->GetPromoSkillGroup()->Find(item);
}

void RoleCultivation::FillWareDescription(WareDescriptionStream& target) const {
    FillWareDescription(target, owner->GetPromoSkillGroup()->GetLevelLegendries(owner->promo));
}

} // namespace Zorvan::Game::Earlier
