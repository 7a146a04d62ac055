#pragma once

#include <vector>

#include "game/items/cards/CommonRune.h"
#include "game/stats/Modifier.h"

namespace Zorvan::Game {

class PieceChunk;

/// The authored values of a rune with ranks: which attribute it changes, and by how much at each rank.
class FAdvanceModifierDefine : public FModifierDefine {
    ZORVAN_CLASS(FAdvanceModifierDefine, FModifierDefine)
public:
    Ptr<BattleAttributeSourceAsset> _asset;
    /// The values by rank. When there are upper values too, the two are the ends of a range.
    std::vector<float> _valueRanks, _valueHighRanks;
    /// A class of cards whose rune is mounted together with the first rank. May be null.
    Ptr<PieceChunk> piece;
    /// The port that the modifier attaches to instead, once the piece has created it.
    FSkillAddressDefine pieceAttachment;

    int GetRankMax() const { return static_cast<int>(_valueRanks.size()); }
    CommonRuneSourceBranch* GetPieceRuneSource() const;
};

/// A rune that can be picked again and again: the first pick mounts a modifier, each further one raises its rank.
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
