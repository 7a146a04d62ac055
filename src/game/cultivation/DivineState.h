#pragma once

#include "game/cultivation/CultivationLadder.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CultivateArchiveSerializer;

/// How far a class of heroes has been cultivated, saved in the hero's Cultivate record.
class DivineStateLeaf : public SkillLeaf, public CultivationLadder {
    ZORVAN_CLASS(DivineStateLeaf, SkillLeaf)
public:
    RoleCultivationLevelData* GetLevelData() const override { return RoleCultivationLevelData::Get(); }
    /// Takes experience from the player. The gain is saved first, in the Cultivate file, and the payment after it, in
    /// the Craft file.
    void PayExp(std::int64_t value) override;

    void Serialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr) const;
    /// Reads the saved record. Levels that the table doesn't have are reduced to the highest.
    void Deserialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr);
    /// Resets the levels and the points to 0.
    void Reset();

private:
    std::int64_t GetExp() const override;
    void Grow() override;
};

} // namespace Zorvan::Game
