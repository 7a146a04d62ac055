/*
 * Formats ranges, reads them from content and converts real ranges to whole ones. The template
 * members are defined here, so the instantiations at the end make them available to other files.
 */
#include "framework/basics/RandRange.h"

#include "engine/core/Text.h"
#include "engine/core/Values.h"

namespace Zorvan::Runtime {

template<class Number> std::string RandRange<Number>::ToString() const {
    // A range made from -3 alone has 0 as its high end and gives "-3-0".
    return low < high ? Format("{0}-{1}", low, high) : Format("{0}", low);
}

template<class Number> void RandRange<Number>::Describe(RecordBuilder<RandRange>& record) {
    record.Field("_low", &RandRange::low).Field("_high", &RandRange::high);
    // Accepts one number or a list of two. Anything else returns false and leaves the range
    // unchanged. A whole range does not accept real numbers.
    record.Short([](const Data& from, RandRange& to) {
        auto fits = [](const Data& data) { return IsWhole ? data.IsInteger() : data.IsNumber(); };
        auto number = [](const Data& data) { return static_cast<Number>(data.AsReal()); };
        const auto& items = from.GetItems();
        if (fits(from))
            to = number(from);
        else if (items.size() == 2 && fits(items[0]) && fits(items[1]))
            to = {number(items[0]), number(items[1])};
        else
            return false;
        return true;
    });
}

// The specializations for int must stand before the explicit instantiations below.
template<> RandRange<int> RandRange<int>::Round(const RandRange<float>& r) { return r.ToRandInt(); }

template<> RandRange<int> RandRange<int>::RoundAdd(const RandRange& a, const RandRange<float>& b) {
    return a + Round(b);
}

template class RandRange<int>;
template class RandRange<float>;

} // namespace Zorvan::Runtime
