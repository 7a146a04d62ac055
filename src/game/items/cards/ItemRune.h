#pragma once

#include <string>

#include "game/items/cards/CommonRune.h"

namespace Zorvan::Game {

class HeroItemChunk;

/// The tags of a card that uses the rune of another card.
struct FItemRuneDefine {
    HeroItemTags _tags;

    static void Describe(RecordBuilder<FItemRuneDefine>& record);
};

/// A rune that only mounts the rune of another card, `_item`. The card `_item` then gets the quality and the
/// description of the card to which this rune belongs.
class ItemRuneSourceBranch : public CommonRuneSourceBranch {
    ZORVAN_CLASS(ItemRuneSourceBranch, CommonRuneSourceBranch)
public:
    void DataLoaded() override;
    void Mount(SkillBranch* parent, FProbe* probe = nullptr) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    const FItemRuneDefine& GetRune() const { return _rune; }
    HeroItemChunk* GetItem() const { return _item; }

private:
    FItemRuneDefine _rune;
    Ptr<HeroItemChunk> _item;
};

} // namespace Zorvan::Game
