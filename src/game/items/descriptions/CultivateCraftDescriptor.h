#pragma once

#include "game/items/descriptions/CultivateItemDescriptor.h"
#include "game/items/descriptions/ItemWidgetStream.h"

namespace Zorvan::Game {

class CultivateCraftChunk;
struct FCultivateCraftDefine;

/// Describes a stack of a material that the player owns.
class CultivateCraftDescriptorLeaf : public CultivateItemDescriptorLeaf {
    ZORVAN_CLASS(CultivateCraftDescriptorLeaf, CultivateItemDescriptorLeaf)
public:
    /// Writes the description of a material. `stack` is its amount.
    static void FillDefine(CultivateItemWidgetStream* stream, const FCultivateCraftDefine* define, int stack,
                           FProbe* probe);

protected:
    void FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) override;
};

/// Describes an amount of a material that is not in the player's bag, such as a price or a reward.
class CultivateCraftSourceDescriptorLeaf : public CultivateItemSourceDescriptorLeaf {
    ZORVAN_CLASS(CultivateCraftSourceDescriptorLeaf, CultivateItemSourceDescriptorLeaf)
public:
    int stackValue = 0;

    void SetCraftClass(CultivateCraftChunk* value);

protected:
    void FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) override;

private:
    const FCultivateCraftDefine* defineData = nullptr;
};

} // namespace Zorvan::Game
