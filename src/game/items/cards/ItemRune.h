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

/// A rune that does nothing itself, but mounts the rune of another card. The other card then gets this card's quality
/// and description.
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
