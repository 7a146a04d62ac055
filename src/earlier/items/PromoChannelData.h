#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "earlier/stats/Property.h"
#include "framework/animation/Timeline.h"

namespace Zorvan::Game::Earlier {

/// What each promotion does to one attribute: a value for each rank, from a curve or else from a table.
struct KeyRankChannel {
    std::string key; ///< The attribute.
    std::vector<RandFloat> rankValues;
    Timeline rankCurve; ///< A second curve gives the upper ends.
    PropertyOp operation = PropertyOp::add;

    bool HasRank() const { return !rankValues.empty() || rankCurve.IsValid(); }
    /// A rank outside the table takes the nearest entry.
    RandFloat GetRankValue(int rank) const;

    static void Describe(RecordBuilder<KeyRankChannel>& record);
};

/// The channels of a ware or a legendry as content writes them: the main one, and any further ones.
struct SkillPromoRank : KeyRankChannel {
    std::vector<KeyRankChannel> channels;

    static void Describe(RecordBuilder<SkillPromoRank>& record);
};

/// Finds the channel for an attribute of a promoted item.
class PromoChannelData {
public:
    KeyRankChannel mainChannel;

    void Init(const KeyRankChannel& main, const std::vector<KeyRankChannel>& channels);
    bool HasRank() const { return mainChannel.HasRank(); }
    const std::string& GetKey() const { return mainChannel.key; }

    /// Returns the channel of a key, or the main one for an unknown key. Without a key, index 0 is the main channel,
    /// the further ones follow, and behind them comes an empty one.
    const KeyRankChannel& GetChannel(std::string_view key, int index) const;

    RandFloat GetRankRange(int rank) const { return mainChannel.GetRankValue(rank); }
    float GetRankValue(int rank) const { return GetRankRange(rank).GetLow(); }
    PropertyOp GetOperation() const { return mainChannel.operation; }
    RandFloat GetRankRange(std::string_view key, int index, int rank) const {
        return GetChannel(key, index).GetRankValue(rank);
    }
    float GetRankValue(std::string_view key, int index, int rank) const {
        return GetRankRange(key, index, rank).GetLow();
    }
    PropertyOp GetOperation(std::string_view key, int index) const { return GetChannel(key, index).operation; }

private:
    std::vector<KeyRankChannel> channelList;
};

/// Applies a rank's value to an attribute: scaleAdd adds that percentage, add adds it, and any other operation puts it
/// in the attribute's place. Whole numbers are scaled downwards, and otherwise rounded with halves to even.
namespace PromoRankFunction {
int CalculateRank(int value, RandFloat rankValue, PropertyOp operation);
float CalculateRank(float value, RandFloat rankValue, PropertyOp operation);
RandInt CalculateRank(RandInt value, RandFloat rankValue, PropertyOp operation);
RandFloat CalculateRank(RandFloat value, RandFloat rankValue, PropertyOp operation);
} // namespace PromoRankFunction

} // namespace Zorvan::Game::Earlier
