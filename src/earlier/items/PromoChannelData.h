#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "earlier/stats/Property.h"
#include "framework/animation/Timeline.h"

namespace Zorvan::Game::Earlier {

/// How much each promotion rank changes one attribute of an item. The values come from rankCurve or, without a curve,
/// from rankValues.
struct KeyRankChannel {
    std::string key; ///< The name of the attribute.
    std::vector<RandFloat> rankValues;
    /// The value for each rank, as a curve. If the Timeline has a second curve, the value is a range, and the second
    /// curve is its upper end.
    Timeline rankCurve;
    PropertyOp operation = PropertyOp::add;

    bool HasRank() const { return !rankValues.empty() || rankCurve.IsValid(); }
    /// Returns the value for a promotion rank. If rankValues has no entry for the rank, the nearest one is used.
    RandFloat GetRankValue(int rank) const;

    static void Describe(RecordBuilder<KeyRankChannel>& record);
};

/// How an item's attributes change with each promotion rank. The inherited members describe the main attribute, and
/// `channels` describes all others.
struct SkillPromoRank : KeyRankChannel {
    std::vector<KeyRankChannel> channels;

    static void Describe(RecordBuilder<SkillPromoRank>& record);
};

/// Finds the change per promotion rank for each attribute of an item.
class PromoChannelData {
public:
    KeyRankChannel mainChannel;

    void Init(const KeyRankChannel& main, const std::vector<KeyRankChannel>& channels);
    bool HasRank() const { return mainChannel.HasRank(); }
    /// Nothing calls this.
    const std::string& GetKey() const { return mainChannel.key; }

    /// Returns the channel for the attribute `key`, or mainChannel if no other channel has this key. If `key` is empty,
    /// `index` selects the channel: 0 is mainChannel, 1 is the first entry of channelList, and so on. If `index` is too
    /// high, returns an empty channel.
    const KeyRankChannel& GetChannel(std::string_view key, int index) const;

    RandFloat GetRankRange(int rank) const { return mainChannel.GetRankValue(rank); }
    float GetRankValue(int rank) const { return GetRankRange(rank).GetLow(); }
    PropertyOp GetOperation() const { return mainChannel.operation; }
    RandFloat GetRankRange(std::string_view key, int index, int rank) const {
        return GetChannel(key, index).GetRankValue(rank);
    }
    /// Nothing calls this.
    float GetRankValue(std::string_view key, int index, int rank) const {
        return GetRankRange(key, index, rank).GetLow();
    }
    PropertyOp GetOperation(std::string_view key, int index) const { return GetChannel(key, index).operation; }

private:
    std::vector<KeyRankChannel> channelList;
};

/// Functions that apply the value of a promotion rank to an attribute. With PropertyOp::add, the value is added. With
/// PropertyOp::scaleAdd, the attribute grows by the value in percent. With any other operation, the value replaces the
/// attribute.
namespace PromoRankFunction {
int CalculateRank(int value, RandFloat rankValue, PropertyOp operation);
float CalculateRank(float value, RandFloat rankValue, PropertyOp operation);
RandInt CalculateRank(RandInt value, RandFloat rankValue, PropertyOp operation);
RandFloat CalculateRank(RandFloat value, RandFloat rankValue, PropertyOp operation);
} // namespace PromoRankFunction

} // namespace Zorvan::Game::Earlier
