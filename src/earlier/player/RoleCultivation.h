#pragma once

#include <cstdint>

#include "earlier/wares/RoleAffixGenerator.h"
#include "game/cultivation/CultivationLadder.h"
#include "game/saves/CultivateArchive.h"

namespace Zorvan::Game::Earlier {

/// The levels that a role has reached at home. The player pays experience for each step, and each step is saved at
/// once. This component also writes the description of the bonuses that the role gets from its promotion.
class RoleCultivation : public RoleAffixGenerator, public CultivationLadder {
    ZORVAN_CLASS(RoleCultivation, RoleAffixGenerator)
public:
    Ptr<RoleCultivationLevelData> cultivationLevelData;
    Ptr<Role> owner;

    using RoleAffixGenerator::Init;
    void Init(Role& newOwner);
    void InitSource(Role& newOwner) { owner = &newOwner; }

    RoleCultivationLevelData* GetLevelData() const override { return cultivationLevelData; }

    void Read(const RoleCultivationArchive& archive);
    void Write(RoleCultivationArchive& archive) const { archive = {divine, _mainLevel, _subLevel}; }

    LegendrySource* FindLegendrySource(const Item* item) const override;
    using RoleAffixGenerator::FillWareDescription;
    void FillWareDescription(WareDescriptionStream& target) const override;

private:
    std::int64_t GetExp() const override;
    void PayExp(std::int64_t value) override;
    void Grow() override;
};

} // namespace Zorvan::Game::Earlier
