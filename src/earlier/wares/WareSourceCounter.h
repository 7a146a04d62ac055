#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// A kind of ware and a number, such as five pieces of iron.
struct WareSourceCounter {
    Ptr<WareSource> source;
    int count = 0;

    static void Describe(RecordBuilder<WareSourceCounter>& record);
};

namespace WareSourceListFunction {
/// Adds the counts of `other` to those of `list`. Entries that `list` doesn't have are appended.
void Merge(std::vector<WareSourceCounter>& list, const std::vector<WareSourceCounter>& other);
/// Multiplies each count by `scale`, and rounds it down.
void ScaleCount(std::vector<WareSourceCounter>& list, float scale);
} // namespace WareSourceListFunction

} // namespace Zorvan::Game::Earlier
