#pragma once

#include "game/cultivation/CultivationLadder.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CultivateArchiveSerializer;

/// The level and the divine points of a hero class. They are saved in the hero's record in the Cultivate file.
class DivineStateLeaf : public SkillLeaf, public CultivationLadder {
    ZORVAN_CLASS(DivineStateLeaf, SkillLeaf)
public:
    RoleCultivationLevelData* GetLevelData() const override { return RoleCultivationLevelData::Get(); }
    /// Takes experience from the player. First saves the Cultivate file, which contains the hero's new level, and then
    /// the Craft file, which contains the experience.
    void PayExp(std::int64_t value) override;

    void Serialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr) const;
    /// Reads the saved record. If a saved level is too high, uses the highest level of the table instead.
    void Deserialize(CultivateArchiveSerializer* serializer, FProbe* probe = nullptr);
    /// Resets the levels and the points to 0.
    void Reset();

private:
    std::int64_t GetExp() const override;
    void Grow() override;
};

} // namespace Zorvan::Game
