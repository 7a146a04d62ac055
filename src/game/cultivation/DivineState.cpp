/*
 * Connects the ladder to the player's experience in the craft bag, the hero's vessel and the
 * Cultivate record.
 */
#include "game/cultivation/DivineState.h"

#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/saves/CultivateArchive.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/stats/Vessel.h"

namespace Zorvan::Game {

std::int64_t DivineStateLeaf::GetExp() const { return CultivateItemInventoryLeaf::Get()->craftBagLeaf->GetExp(); }

void DivineStateLeaf::PayExp(std::int64_t value) {
    CultivateCraftBagLeaf* bag = CultivateItemInventoryLeaf::Get()->craftBagLeaf;
    bag->AddExp(-value);
    // The level is saved before the reduced experience, with the archive call between the two
    // saves, so this order must stay.
    CultivateStateLeaf::Get()->SaveState();
    GameArchiveSystemLeaf::Get()->PayLevelsWithCrafts();
    bag->SaveArchive();
}

void DivineStateLeaf::Grow() {
    // Looks for the cultivation that holds this object, to reach its vessel.
    for (const HeroCultivationLeaf* cultivation : CultivateStateLeaf::Get()->GetCultivations())
        if (cultivation->divineStateLeaf == this) cultivation->vesselLeaf->FillProperties();
}

void DivineStateLeaf::Serialize(CultivateArchiveSerializer* serializer, FProbe*) const {
    serializer->archive->divineState = {divine, _mainLevel, _subLevel};
}

void DivineStateLeaf::Deserialize(CultivateArchiveSerializer* serializer, FProbe*) {
    const RoleCultivationArchive& record = serializer->archive->divineState;
    divine = record.divine;
    // Limits saved levels to the table and recalculates the costs, but does not call Grow.
    SetLevels(record.mainLevel, record.subLevel);
}

void DivineStateLeaf::Reset() {
    divine = 0;
    SetLevels(0, 0);
}

} // namespace Zorvan::Game
