#pragma once

#include <array>
#include <vector>

#include "tree/base/Probe.h"

namespace Zorvan::Game {

class CardChunk;
class CommonItemChunk;

using CardClasses = std::vector<Ptr<CardChunk>>;

/// One of the three slots of an offer, with its card. This object is also the probe with which the card is spawned.
class FGeneratedCardContent : public FProbeContext {
    ZORVAN_CLASS(FGeneratedCardContent, FProbeContext)
public:
    Ptr<CommonItemChunk> cardItem;
    /// True if the card was spawned for this offer. False if it already belongs to the hero.
    bool isNew = false;
    bool isSold = false;
    /// The index of the slot, from 0 to 2. It is -1 for a card from a save.
    int index = -1;
};

/// An offer of cards, which has three slots.
class FGeneratedCardGroup {
public:
    static constexpr int SlotCount = 3;

    /// Returns the contents of a slot. Returns null if the slot is empty or the index is invalid.
    FGeneratedCardContent* Get(int index) const;
    /// Stores `content` in the slot that its `index` specifies.
    void Set(FGeneratedCardContent* content);
    /// Empties a slot without destroying its card.
    void Remove(int index);
    /// Empties all slots. Destroys the cards that were spawned for the offer.
    void Clear(FProbe* probe);

    std::vector<Ptr<CommonItemChunk>> GetCardItems() const;
    bool IsEmpty() const;
    bool IsSoldOut() const;

private:
    std::array<Ref<FGeneratedCardContent>, SlotCount> generatedList;
};

} // namespace Zorvan::Game
