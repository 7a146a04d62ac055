#pragma once

#include <cstdint>
#include <unordered_map>

#include "framework/basics/PercentInt.h"
#include "game/cultivation/CultivateItemBag.h"
#include "tree/store/SaveTime.h"

namespace Zorvan::Game {

class CraftBagArchiveProcessorLeaf;
class CultivateCraftChunk;
class SubstanceComparerLeaf;

/// Contains the amount of each material that the player owns. Materials are currencies or substances. A currency is
/// only a number. A substance also has items in the bag: stacks of limited size, which together make up the amount.
class CultivateCraftBagLeaf : public CultivateItemBagLeaf {
    ZORVAN_CLASS(CultivateCraftBagLeaf, CultivateItemBagLeaf)
public:
    /// A material, and the amount that the player owns.
    struct Craft {
        CultivateCraftChunk* craftClass;
        std::int64_t amount;
    };

    CultivateCraftBagLeaf();
    void Construct() override;
    /// Resets the bag to the contents for a new player: the maximum amount of wisdom and nothing else.
    void Clear(FProbe* probe = nullptr) override;

    /// Adds to the amount of a material. Keeps the amount at 0 or above, and limits it to the maximum if the material
    /// has one.
    void AddCraft(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe = nullptr);
    /// Sets the amount of a material without checking its maximum.
    void SetCraft(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe = nullptr);
    std::int64_t GetAmount(const CultivateCraftChunk* craftClass) const;
    /// Returns the amounts of all materials, in the order in which the player first got them.
    const std::vector<Craft>& GetCrafts() const { return crafts; }

    std::int64_t GetExp() const;
    void SetExp(std::int64_t value);
    void AddExp(std::int64_t value, FProbe* probe = nullptr);
    std::int64_t GetWisdom() const;
    void SetWisdom(std::int64_t value);
    void AddWisdom(std::int64_t value, FProbe* probe = nullptr);
    /// Returns the amount of wisdom and its maximum.
    PercentInt GetWisdomPercent() const;
    std::int64_t GetFate() const;
    void SetFate(std::int64_t value);
    void AddFate(std::int64_t value);

    void LoadArchive(FProbe* probe = nullptr) override;
    bool SaveArchive(FProbe* probe = nullptr) override { return SaveArchive(SaveTime::Now, probe); }
    bool SaveArchive(SaveTime time, FProbe* probe = nullptr);

private:
    std::vector<Craft> crafts;
    std::unordered_map<CultivateCraftChunk*, ItemList> substances;
    SubstanceComparerLeaf* comparer;
    CraftBagArchiveProcessorLeaf* processor;

    void RefreshStacks(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe);
};

} // namespace Zorvan::Game
