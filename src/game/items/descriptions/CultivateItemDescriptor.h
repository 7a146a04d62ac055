#pragma once

#include "game/items/descriptions/CommonDescriptor.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/descriptions/ItemWidgetStream.h"

namespace Zorvan::Game {

class CultivateItemStateLeaf;

/// Base class for descriptors of items that the player keeps between runs. Describe fills a CultivateItemWidgetStream
/// and ignores any other stream.
class CultivateItemDescriptorBase : public CommonItemDescriptorLeaf {
    ZORVAN_CLASS(CultivateItemDescriptorBase, CommonItemDescriptorLeaf)
public:
    const FCommonItemDescribeDefineBase* descriptionDefineData = nullptr;

    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    /// Sets the icon and the title.
    void FillInfo(CultivateItemWidgetStream* stream, FProbe* probe);

protected:
    /// Subclasses override this to add what only their kind of item has.
    virtual void FillDetails(CultivateItemWidgetStream* stream, FProbe* probe) {}
};

/// Base class for descriptors of items that the player owns.
class CultivateItemDescriptorLeaf : public CultivateItemDescriptorBase {
    ZORVAN_CLASS(CultivateItemDescriptorLeaf, CultivateItemDescriptorBase)
public:
    SkillLeaf* GetChunkLeaf() const override { return itemRootLeaf; }
    void SetChunkLeaf(SkillLeaf* value) override { itemRootLeaf = value; }
    /// Copies to the view model whether the item is new, and whether it is locked.
    void FillState(CultivateItemWidgetStream* stream, const CultivateItemStateLeaf* state);

private:
    Ptr<SkillLeaf> itemRootLeaf;
};

/// Base class for descriptors that describe a class of items instead of an item that the player owns.
class CultivateItemSourceDescriptorLeaf : public CultivateItemDescriptorBase {
    ZORVAN_CLASS(CultivateItemSourceDescriptorLeaf, CultivateItemDescriptorBase)
};

} // namespace Zorvan::Game
