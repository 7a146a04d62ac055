#pragma once

#include <vector>

#include "game/items/cards/CommonRune.h"
#include "game/stats/Modifier.h"

namespace Zorvan::Game {

class PieceChunk;

/// The settings of a rune with ranks: which attribute it changes, and by how much at each rank.
class FAdvanceModifierDefine : public FModifierDefine {
    ZORVAN_CLASS(FAdvanceModifierDefine, FModifierDefine)
public:
    Ptr<BattleAttributeSourceAsset> _asset;
    /// The value for each rank. If _valueHighRanks is not empty, each value is a range: _valueRanks contains the lower
    /// ends, and _valueHighRanks the upper ends.
    std::vector<float> _valueRanks, _valueHighRanks;
    /// Another card, or null. When the hero gets the first rank of this rune, the rune of that card is mounted as well.
    Ptr<PieceChunk> piece;
    /// If the rune of the card `piece` has created a skill at this address, the modifier is attached to that skill.
    /// Otherwise the modifier is attached at _attachment.
    FSkillAddressDefine pieceAttachment;

    int GetRankMax() const { return static_cast<int>(_valueRanks.size()); }
    CommonRuneSourceBranch* GetPieceRuneSource() const;
};

/// A rune that can be picked repeatedly. The first time, it mounts a modifier. Each further time increases the
/// modifier's rank.
class AdvanceRuneSourceBranch : public CommonRuneSourceBranch {
    ZORVAN_CLASS(AdvanceRuneSourceBranch, CommonRuneSourceBranch)
public:
    void DataLoaded() override;
    void Mount(SkillBranch* parent, FProbe* probe = nullptr) override;
    ItemQuality GetQuality(FProbe* probe = nullptr) override;
    HeroWandGroupAsset* GetGroupAsset() const override;
    FAdvanceModifierDefine* GetModifier() const { return _modifier; }

private:
    FAdvanceModifierDefine* _modifier = New<FAdvanceModifierDefine>();
};

} // namespace Zorvan::Game
