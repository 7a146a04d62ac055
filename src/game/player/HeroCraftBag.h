#pragma once

#include <cstdint>
#include <unordered_map>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class HeroCraftChunk;

/// Counts the materials that the hero has in a run. One of them is stones, with which he pays in the shop. No amount
/// falls below 0.
class HeroCraftBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(HeroCraftBagLeaf, SkillLeaf)
public:
    void Construct() override;

    void AddCraft(HeroCraftChunk* craftClass, std::int64_t amount, FProbe* probe = nullptr);
    /// Adds stones. A negative value takes them away.
    void AddStone(std::int64_t value, FProbe* probe = nullptr);
    std::int64_t GetStone() const;
    void SetStone(std::int64_t value);

private:
    std::unordered_map<HeroCraftChunk*, std::int64_t> craftDict;
};

} // namespace Zorvan::Game
