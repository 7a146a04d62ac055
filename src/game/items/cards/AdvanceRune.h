#pragma once

#include <vector>

#include "game/items/cards/CommonRune.h"
#include "game/stats/Modifier.h"

namespace Zorvan::Game {

class AdvanceRuneSourceBranch;
class PieceChunk;

/// A modifier with a value for each rank.
class FAdvanceModifierDefine : public FModifierDefine {
    ZORVAN_CLASS(FAdvanceModifierDefine, FModifierDefine)
public:
    Ptr<BattleAttributeSourceAsset> _asset;
    /// The upper values may be left out.
    std::vector<float> _valueRanks, _valueHighRanks;
    /// Its rune is mounted with the first rank. The modifier then goes to the second address, when there is such a
    /// port.
    Ptr<PieceChunk> piece;
    FSkillAddressDefine pieceAttachment;

    int GetRankMax() const { return static_cast<int>(_valueRanks.size()); }
    AdvanceRuneSourceBranch* GetAdvanceRuneSource() const;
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
