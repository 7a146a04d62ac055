#pragma once

#include "game/items/ItemTag.h"
#include "game/stats/ModifierBoard.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class CultivateCraftLeaf;
class CultivateEquipLeaf;
class CultivateItemArchiveSerializer;
class CultivateItemChunk;
class CultivateItemStateLeaf;
class HeroPawnChunk;

/// The root of a home item's object. It holds either equipment or a stack of a material.
class CultivateItemBranch : public ItemBranch, public IItemInfoDescribable, public IModifierBoardProperty {
    ZORVAN_CLASS(CultivateItemBranch, ItemBranch)
public:
    /// Lets the class make the leaf of its kind. A suite or a career makes none.
    void EnrolLeaf(ItemAbility* itemSource);
    void Construct() override;
    void Serialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr);
    void Deserialize(CultivateItemArchiveSerializer* serializer, FProbe* probe = nullptr);
    ItemQuality GetQuality(FProbe* probe = nullptr) override;
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override;
    ModifierBoardLeaf* GetModifierBoard() const override;
    CultivateItemStateLeaf* GetState() const;
    HeroPawnChunk* GetHolderClass() const;
    CultivateItemChunk* GetCultivateItemChunk() const;
    CultivateEquipLeaf* GetEquip() const { return equipPointer; }
    CultivateCraftLeaf* GetCraft() const { return craftPointer; }

private:
    CultivateEquipLeaf* equipPointer = nullptr;
    CultivateCraftLeaf* craftPointer = nullptr;
};

} // namespace Zorvan::Game
