#pragma once

#include "game/items/descriptions/CommonDescriptor.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/descriptions/ItemWidgetStream.h"

namespace Zorvan::Game {

class CultivateItemStateLeaf;

/// The base of the descriptors of items that last between runs. They fill a CultivateItemWidgetStream, and ignore any
/// other stream.
class CultivateItemDescriptorBase : public CommonItemDescriptorLeaf {
    ZORVAN_CLASS(CultivateItemDescriptorBase, CommonItemDescriptorLeaf)
public:
    const FCommonItemDescribeDefineBase* descriptionDefineData = nullptr;

    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    /// Fills in the icon and the title.
    void FillInfo(CultivateItemWidgetStream* stream, FProbe* probe);

protected:
    /// Fills in what only this kind of item has.
    virtual void FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) {}
};

/// The base of the descriptors of items that the player owns.
class CultivateItemDescriptorLeaf : public CultivateItemDescriptorBase {
    ZORVAN_CLASS(CultivateItemDescriptorLeaf, CultivateItemDescriptorBase)
public:
    SkillLeaf* GetChunkLeaf() const override { return itemRootLeaf; }
    void SetChunkLeaf(SkillLeaf* value) override { itemRootLeaf = value; }
    /// Fills in whether the item is new, and whether it is locked.
    void FillState(CultivateItemWidgetStream* stream, const CultivateItemStateLeaf* state);

private:
    Ptr<SkillLeaf> itemRootLeaf;
};

/// The base of the descriptors of item classes, of which the player need not own any.
class CultivateItemSourceDescriptorLeaf : public CultivateItemDescriptorBase {
    ZORVAN_CLASS(CultivateItemSourceDescriptorLeaf, CultivateItemDescriptorBase)
};

} // namespace Zorvan::Game
