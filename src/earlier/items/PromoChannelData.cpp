/*
 * Stores how promotion ranks change attributes and applies such a change to a number.
 * PromoChannelData picks a channel by key or index, the channel turns a rank into a value, and
 * PromoRankFunction combines that value with the attribute.
 */
#include "earlier/items/PromoChannelData.h"

#include <algorithm>
#include <ranges>

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(KeyRankChannel, key, rankValues, rankCurve, operation);
ZORVAN_RECORD(SkillPromoRank, key, rankValues, rankCurve, operation, channels);

RandFloat KeyRankChannel::GetRankValue(int rank) const {
    // A valid curve takes precedence over rankValues. With a single curve, both ends of the range
    // come from it.
    if (rankCurve.IsValid()) {
        const auto at = static_cast<float>(rank);
        return {rankCurve.GetValue(0, at), rankCurve.GetValue(rankCurve.GetCurveCount() > 1 ? 1 : 0, at)};
    }
    if (rankValues.empty()) return {};
    if (!NumberExtention::IsValidIndex(rank, rankValues)) Log::Warning("A table of ranks has no entry ", rank);
    // The rank is the index itself, so rank 0 reads the first entry. With three entries, rank 5
    // reads index 2. The table must not be empty here, or the upper bound would be -1.
    return rankValues[std::clamp(rank, 0, static_cast<int>(rankValues.size()) - 1)];
}

void PromoChannelData::Init(const KeyRankChannel& main, const std::vector<KeyRankChannel>& channels) {
    mainChannel = main;
    channelList = channels;
}

const KeyRankChannel& PromoChannelData::GetChannel(std::string_view key, int index) const {
    // Static, because the function returns a reference that must outlive the call.
    static const KeyRankChannel emptyChannel;
    if (!key.empty()) {
        // The search runs backwards, so the last of several channels with the same key wins.
        const auto found = std::ranges::find(channelList.rbegin(), channelList.rend(), key, &KeyRankChannel::key);
        return found == channelList.rend() ? mainChannel : *found;
    }
    if (index == 0) return mainChannel;
    return NumberExtention::IsValidIndex(index - 1, channelList) ? channelList[index - 1] : emptyChannel;
}

namespace {

/// Applies the value of a promotion rank to an attribute. `step` is rankValue, converted to the attribute's type.
template<class Value> Value ApplyRankStep(Value value, Value step, RandFloat rankValue, PropertyOp operation) {
    // The percentage is the low end of the range, even for a range: 200 with a rank value of 15
    // becomes 230.
    if (operation == PropertyOp::scaleAdd) return value + NumberExtention::MulPercent(value, rankValue.GetLow());
    return operation == PropertyOp::add ? value + step : step;
}

} // namespace

// With add, 1 and 0.5 make 1.5, which rounds to 2. Rounding 0.5 first would give 0, and a result
// of 1.
int PromoRankFunction::CalculateRank(int value, RandFloat rankValue, PropertyOp operation) {
    // Round the sum, not the rank's value: halves are rounded to the even number, which depends on the sum.
    if (operation == PropertyOp::add) return RoundToInt(rankValue.GetLow() + static_cast<float>(value));
    return ApplyRankStep(value, RoundToInt(rankValue.GetLow()), rankValue, operation);
}

float PromoRankFunction::CalculateRank(float value, RandFloat rankValue, PropertyOp operation) {
    return ApplyRankStep(value, rankValue.GetLow(), rankValue, operation);
}

RandInt PromoRankFunction::CalculateRank(RandInt value, RandFloat rankValue, PropertyOp operation) {
    return ApplyRankStep(value, rankValue.ToRandInt(), rankValue, operation);
}

RandFloat PromoRankFunction::CalculateRank(RandFloat value, RandFloat rankValue, PropertyOp operation) {
    return ApplyRankStep(value, rankValue, rankValue, operation);
}

} // namespace Zorvan::Game::Earlier
