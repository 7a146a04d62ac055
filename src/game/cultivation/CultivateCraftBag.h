#pragma once

#include <cstdint>
#include <unordered_map>

#include "framework/basics/PercentInt.h"
#include "game/cultivation/CultivateItemBag.h"

namespace Zorvan::Game {

class CraftBagArchiveProcessorLeaf;
class CultivateCraftChunk;
class SubstanceComparerLeaf;

/// Holds how much the player has of every material. Currencies are only numbers. A substance is also shown as items:
/// stacks of a limited size, which always add up to its amount.
class CultivateCraftBagLeaf : public CultivateItemBagLeaf {
    ZORVAN_CLASS(CultivateCraftBagLeaf, CultivateItemBagLeaf)
public:
    /// A class of materials, and how much of it the player has.
    struct Craft {
        CultivateCraftChunk* craftClass;
        std::int64_t amount;
    };

    CultivateCraftBagLeaf();
    void Construct() override;
    /// Resets the bag to what a new player has: full wisdom, and nothing else.
    void Clear(FProbe* probe = nullptr) override;

    /// Adds to the amount of a material, which stays between 0 and the most that the player can have.
    void AddCraft(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe = nullptr);
    /// Sets the amount of a material, whatever the limits are.
    void SetCraft(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe = nullptr);
    std::int64_t GetAmount(const CultivateCraftChunk* craftClass) const;
    /// Returns all amounts, in the order in which the player first had the materials.
    const std::vector<Craft>& GetCrafts() const { return crafts; }

    std::int64_t GetExp() const;
    void SetExp(std::int64_t value);
    void AddExp(std::int64_t value, FProbe* probe = nullptr);
    std::int64_t GetWisdom() const;
    void SetWisdom(std::int64_t value);
    void AddWisdom(std::int64_t value, FProbe* probe = nullptr);
    /// Returns the wisdom and the most that the player can have.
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
