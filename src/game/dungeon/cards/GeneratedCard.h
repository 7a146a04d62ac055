#pragma once

#include <array>
#include <vector>

#include "tree/base/Probe.h"

namespace Zorvan::Game {

class CardChunk;
class CommonItemChunk;

using CardClasses = std::vector<Ptr<CardChunk>>;

/// One of the three places of an offer, with its card. The card gets it as its probe when it is spawned.
class FGeneratedCardContent : public FProbeContext {
    ZORVAN_CLASS(FGeneratedCardContent, FProbeContext)
public:
    Ptr<CommonItemChunk> cardItem;
    /// Whether the card was spawned for this offer. Otherwise it belongs to the hero already.
    bool isNew = false;
    bool isSold = false;
    /// The number of the place, counted from 0. A card that comes from a save has -1.
    int index = -1;
};

/// The three places of an offer.
class FGeneratedCardGroup {
public:
    static constexpr int SlotCount = 3;

    /// Returns null if the place is empty or does not exist.
    FGeneratedCardContent* Get(int index) const;
    /// Puts a card into the place that it names.
    void Set(FGeneratedCardContent* content);
    /// Empties a place without removing its card from the game.
    void Remove(int index);
    /// Empties all places. Cards that were spawned for the offer are removed from the game.
    void Clear(FProbe* probe);

    std::vector<Ptr<CommonItemChunk>> GetCardItems() const;
    bool IsEmpty() const;
    bool IsSoldOut() const;

private:
    std::array<Ref<FGeneratedCardContent>, SlotCount> generatedList;
};

} // namespace Zorvan::Game
