#include "game/cultivation/DivineState.h"

#include <cmath>

#include "engine/core/Text.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/saves/CultivateArchive.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/stats/Vessel.h"

namespace Zorvan::Game {

namespace {

/// Gives the hero the benefits of a new level at once.
void GrowVesselOf(const DivineStateLeaf& level) {
    for (const HeroCultivationLeaf* cultivation : CultivateStateLeaf::Get()->GetCultivations())
        if (cultivation->divineStateLeaf == &level) cultivation->vesselLeaf->FillProperties();
}

} // namespace

void DivineStateLeaf::SetMainLevel(int value) {
    if (value != _mainLevel) Load(divine, value, _subLevel);
}

int DivineStateLeaf::GetSubLevel() const {
    return IsMainLevelFull() ? GetLevelData()->GetSubLevelMax() - 1 : _subLevel;
}

void DivineStateLeaf::SetSubLevel(int value) {
    if (value != _subLevel) Load(divine, _mainLevel, value);
}

std::string DivineStateLeaf::GetLevelName() const {
    const RoleCultivationLevelData* table = GetLevelData();
    return IsMainLevelFull() ? table->GetMainLevelName(_mainLevel) : table->GetLevelName(_mainLevel, _subLevel);
}

bool DivineStateLeaf::IsMainLevelFull() const { return GetLevelData()->GetMainLevelMax() == _mainLevel + 1; }

bool DivineStateLeaf::CanMainLevelUp() const {
    return std::ssize(GetLevelData()->mainLevels.at(static_cast<std::size_t>(_mainLevel)).subLevels) == _subLevel + 1;
}

PercentInt DivineStateLeaf::GetDivinePercent() const {
    return IsMainLevelFull() ? PercentInt(1, 1) : PercentInt(GetDisplayDivine(), GetSubDivineRequire());
}

std::string DivineStateLeaf::GetDivinePercentString() const { return Format("{0:P0}", GetDivinePercent().GetCent()); }

int DivineStateLeaf::GetSubDivineRequire(int main, int sub) const {
    return GetLevelData()->GetDivineRequire(main, sub);
}

int DivineStateLeaf::GetMainDivineRequire(int main) const {
    return GetSubDivineRequire(main, GetLevelData()->GetSubLevelMax() - 1);
}

bool DivineStateLeaf::HasExp(int cost) { return CultivateItemInventoryLeaf::Get()->craftBagLeaf->GetExp() >= cost; }

void DivineStateLeaf::ShortCultivate() {
    if (IsShortCultivateExpEnough()) Cultivate(shortDivineUp, shortDivineCost);
}

void DivineStateLeaf::LongCultivate() {
    if (IsLongCultivateExpEnough()) Cultivate(longDivineUp, longDivineCost);
}

void DivineStateLeaf::Cultivate(int divineUp, int expCost) {
    AddDivine(divineUp);
    PayExp(expCost);
}

void DivineStateLeaf::MainLevelUp() {
    if (!CanMainLevelUp() || IsMainLevelFull() || !IsMainLevelUpExpEnough()) return;
    const int cost = mainLevelUpCost;
    Load(divine, _mainLevel + 1, 0);
    GrowVesselOf(*this);
    PayExp(cost);
}

void DivineStateLeaf::SubLevelUp() {
    if (!CanSubLevelUp() || CanMainLevelUp() || IsMainLevelFull() || !IsSubLevelUpExpEnough()) return;
    const int cost = subLevelUpCost;
    Load(divine - GetSubDivineRequire(), _mainLevel, _subLevel + 1);
    GrowVesselOf(*this);
    PayExp(cost);
}

void DivineStateLeaf::PayExp(std::int64_t value) {
    CultivateCraftBagLeaf* bag = CultivateItemInventoryLeaf::Get()->craftBagLeaf;
    bag->AddExp(-value);
    CultivateStateLeaf::Get()->SaveState();
    GameArchiveSystemLeaf::Get()->PayLevelsWithCrafts();
    bag->SaveArchive();
}

void DivineStateLeaf::Serialize(CultivateArchiveSerializer* serializer, FProbe*) const {
    serializer->archive->divineState = {divine, _mainLevel, _subLevel};
}

void DivineStateLeaf::Deserialize(CultivateArchiveSerializer* serializer, FProbe*) {
    const RoleCultivationArchive& record = serializer->archive->divineState;
    Load(record.divine, record.mainLevel, record.subLevel);
}

void DivineStateLeaf::Load(std::int64_t points, int main, int sub) {
    divine = points;
    _mainLevel = std::max(0, std::min(main, GetLevelData()->GetMainLevelMax() - 1));
    _subLevel = std::max(0, std::min(sub, GetLevelData()->GetSubLevelMax() - 1));
    CalculateCultivationValue();
}

void DivineStateLeaf::CalculateCultivationValue() {
    constexpr float shortsPerLevel = 25, shortsPerLong = 5;
    const float step = static_cast<float>(GetSubDivineRequire()) / shortsPerLevel;
    longDivineUp = longDivineCost = static_cast<int>(std::floor(step * shortsPerLong));
    shortDivineUp = shortDivineCost = static_cast<int>(std::floor(step));
    mainLevelUpCost = GetMainDivineRequire();
    subLevelUpCost = longDivineCost;
}

} // namespace Zorvan::Game
