#pragma once

#include <cstdint>
#include <unordered_map>

#include "framework/basics/PercentInt.h"
#include "game/cultivation/CultivateItemBag.h"

namespace Zorvan::Game {

class CraftBagArchiveProcessorLeaf;
class CultivateCraftChunk;
class SubstanceComparerLeaf;

/// How much the player has of every craft. Currencies are only numbers; a substance is also shown as items, stacks of a
/// limited size that always add up to its amount.
class CultivateCraftBagLeaf : public CultivateItemBagLeaf {
    ZORVAN_CLASS(CultivateCraftBagLeaf, CultivateItemBagLeaf)
public:
    struct Craft {
        CultivateCraftChunk* craftClass;
        std::int64_t amount;
    };

    CultivateCraftBagLeaf();
    void Construct() override;
    /// Back to what a new player has: full wisdom and nothing else.
    void Clear(FProbe* probe = nullptr) override;

    /// The result stays between 0 and the craft's maximum.
    void AddCraft(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe = nullptr);
    /// Without those limits.
    void SetCraft(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe = nullptr);
    std::int64_t GetAmount(const CultivateCraftChunk* craftClass) const;
    /// In the order in which the player first had them.
    const std::vector<Craft>& GetCrafts() const { return crafts; }

    std::int64_t GetExp() const;
    void SetExp(std::int64_t value);
    void AddExp(std::int64_t value, FProbe* probe = nullptr);
    std::int64_t GetWisdom() const;
    void SetWisdom(std::int64_t value);
    void AddWisdom(std::int64_t value, FProbe* probe = nullptr);
    PercentInt GetWisdomPercent() const;
    std::int64_t GetFate() const;
    void SetFate(std::int64_t value);
    void AddFate(std::int64_t value);

    void LoadArchive(FProbe* probe = nullptr) override;
    bool SaveArchive(FProbe* probe = nullptr) override;

private:
    std::vector<Craft> crafts;
    std::unordered_map<CultivateCraftChunk*, ItemList> substances;
    SubstanceComparerLeaf* comparer;
    CraftBagArchiveProcessorLeaf* processor;

    void RefreshStacks(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe);
};

} // namespace Zorvan::Game
