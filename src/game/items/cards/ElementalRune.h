#pragma once

#include "game/items/cards/CommonRune.h"
#include "tree/item/ItemRouteSource.h"

namespace Zorvan::Game {

enum class EElemental;
class HeroItemChunk;
class HeroWandGroupAsset;

/// An element, and the item group whose wands get it.
struct FElementalRuneDefine {
    EElemental _elemental = {};
    Ptr<HeroWandGroupAsset> _group;
    HeroItemTags _tags;

    static void Describe(RecordBuilder<FElementalRuneDefine>& record);
};

/// The settings of a rune that gives an element to all wands of an item group. If `_item` names a card, the rune of
/// this card is mounted, too, and adds builders to the bullets of these wands.
class ElementalRuneSourceBranch : public CommonRuneSourceBranch {
    ZORVAN_CLASS(ElementalRuneSourceBranch, CommonRuneSourceBranch)
public:
    void DataLoaded() override;
    void Mount(SkillBranch* parent, FProbe* probe = nullptr) override;
    HeroWandGroupAsset* GetGroupAsset() const override { return _rune._group; }
    const FElementalRuneDefine& GetRune() const { return _rune; }
    HeroItemChunk* GetItem() const { return _item; }

private:
    FElementalRuneDefine _rune;
    Ptr<HeroItemChunk> _item;
    Ref<FAttachmentProbeContext> attachmentProbeContext = MakeRef<FAttachmentProbeContext>();
};

} // namespace Zorvan::Game
