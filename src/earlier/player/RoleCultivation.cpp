#include "earlier/player/RoleCultivation.h"

#include <algorithm>

#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/wares/RoleProxy.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(RoleCultivation) { ZORVAN_REQUIRED(cultivationLevelData); }

void RoleCultivation::Init(Role& newOwner) {
    owner = &newOwner;
    CalculateCultivationValue();
}

int RoleCultivation::GetSubLevel() const {
    return IsMainLevelFull() ? cultivationLevelData->GetSubLevelMax() - 1 : _subLevel;
}

void RoleCultivation::SetMainLevel(int value) {
    if (value != _mainLevel) SetLevels(std::clamp(value, 0, cultivationLevelData->GetMainLevelMax() - 1), _subLevel);
}

void RoleCultivation::SetSubLevel(int value) {
    if (value != _subLevel) SetLevels(_mainLevel, std::clamp(value, 0, cultivationLevelData->GetSubLevelMax() - 1));
}

void RoleCultivation::SetLevels(int main, int sub) {
    _mainLevel = main;
    _subLevel = sub;
    CalculateCultivationValue();
}

std::string RoleCultivation::GetLevelName() const {
    return IsMainLevelFull() ? cultivationLevelData->GetMainLevelName(_mainLevel)
                             : cultivationLevelData->GetLevelName(_mainLevel, _subLevel);
}

bool RoleCultivation::IsMainLevelFull() const { return cultivationLevelData->GetMainLevelMax() == _mainLevel + 1; }

bool RoleCultivation::CanMainLevelUp() const {
    return std::ssize(cultivationLevelData->mainLevels.at(_mainLevel).subLevels) <= _subLevel + 1;
}

int RoleCultivation::GetMainDivineRequire(int main) const {
    return GetSubDivineRequire(main, cultivationLevelData->GetSubLevelMax() - 1);
}

PercentInt RoleCultivation::GetDivinePercent() const {
    return IsMainLevelFull() ? PercentInt(1, 1) : PercentInt(GetDisplayDivine(), GetSubDivineRequire());
}

std::string RoleCultivation::GetDivinePercentString() const { return Format("{0:P0}", GetDivinePercent().GetCent()); }

bool RoleCultivation::HasExp(int cost) {
    const PlayerInventory* inventory = PlayerInventory::GetMain();
    return inventory && inventory->exp >= cost;
}

void RoleCultivation::PayAndSave(int expCost) {
    PlayerController* player = PlayerController::GetMain();
    if (!player) return;
    player->playerInventory->AddExp(-expCost);
    player->SavePaidGrowth();
}

void RoleCultivation::ShortCultivate() {
    if (IsShortCultivateExpEnough()) Cultivate(shortDivineUp, shortDivineCost);
}

void RoleCultivation::LongCultivate() {
    if (IsLongCultivateExpEnough()) Cultivate(longDivineUp, longDivineCost);
}

void RoleCultivation::Cultivate(int divineUp, int expCost) {
    divine += divineUp;
    PayAndSave(expCost);
}

void RoleCultivation::SubLevelUp() {
    if (IsMainLevelFull() || CanMainLevelUp() || !CanSubLevelUp() || !IsSubLevelUpExpEnough()) return;
    const int price = subLevelUpCost;
    divine -= GetSubDivineRequire();
    SetLevels(_mainLevel, _subLevel + 1);
    PayAndSave(price);
}

void RoleCultivation::MainLevelUp() {
    if (IsMainLevelFull() || !CanMainLevelUp() || !IsMainLevelUpExpEnough()) return;
    const int price = mainLevelUpCost;
    SetLevels(_mainLevel + 1, 0);
    PayAndSave(price);
}

void RoleCultivation::CalculateCultivationValue() {
    const float shortStep = static_cast<float>(GetSubDivineRequire()) / 25;
    longDivineUp = longDivineCost = subLevelUpCost = PropertyValue::ToInt(shortStep * 5);
    shortDivineUp = shortDivineCost = PropertyValue::ToInt(shortStep);
    mainLevelUpCost = GetMainDivineRequire();
    if (owner && owner->proxy) owner->proxy->FillProperties(_mainLevel, _subLevel);
}

void RoleCultivation::Read(const RoleCultivationArchive& archive) {
    divine = archive.divine;
    const int main = ClampSaved(archive.mainLevel, 0, cultivationLevelData->GetMainLevelMax() - 1, "a role's level");
    SetLevels(main, ClampSaved(archive.subLevel, 0, cultivationLevelData->GetSubLevelMax() - 1, "a role's sub level"));
}

LegendrySource* RoleCultivation::FindLegendrySource(const Item* item) const {
    return owner->GetPromoSkillGroup()->Find(item);
}

void RoleCultivation::FillWareDescription(WareDescriptionStream& target) const {
    FillWareDescription(target, owner->GetPromoSkillGroup()->GetLevelLegendries(owner->promo));
}

} // namespace Zorvan::Game::Earlier
