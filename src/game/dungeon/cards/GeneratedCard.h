#pragma once

#include <array>
#include <vector>

#include "tree/base/Probe.h"

namespace Zorvan::Game {

class CardChunk;
class CommonItemChunk;

using CardClasses = std::vector<Ptr<CardChunk>>;

/// One slot of an offer. The card in it hears of it when it is spawned.
class FGeneratedCardContent : public FProbeContext {
    ZORVAN_CLASS(FGeneratedCardContent, FProbeContext)
public:
    Ptr<CommonItemChunk> cardItem;
    /// Spawned for this offer; otherwise the hero owns it already.
    bool isNew = false;
    bool IsSold() const { return isSold; }
    void SetSold(bool value) { isSold = value; }
    /// -1 for a card that comes back from a save.
    int index = -1;

private:
    bool isSold = false;
};

/// The three slots of an offer.
class FGeneratedCardGroup {
public:
    static constexpr int SlotCount = 3;

    /// None for an empty slot, and for one that there is not.
    FGeneratedCardContent* Get(int index) const;
    /// Into the slot that the content names.
    void Set(FGeneratedCardContent* content);
    /// The card lives on.
    void Remove(int index);
    /// Cards that were spawned for the offer go with it.
    void Clear(FProbe* probe);

    std::vector<Ptr<CommonItemChunk>> GetCardItems() const;
    bool IsEmpty() const;
    bool IsSoldOut() const;

private:
    std::array<Ref<FGeneratedCardContent>, SlotCount> generatedList;
};

} // namespace Zorvan::Game
