#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// Stands for a number of wares of one kind.
struct WareSourceCounter {
    Ptr<WareSource> source;
    int count = 0;

    static void Describe(RecordBuilder<WareSourceCounter>& record);
};

namespace WareSourceListFunction {
/// Adds each count to the list's first counter of the same source, or appends it.
void Merge(std::vector<WareSourceCounter>& list, const std::vector<WareSourceCounter>& other);
/// Rounds each count down.
void ScaleCount(std::vector<WareSourceCounter>& list, float scale);
} // namespace WareSourceListFunction

} // namespace Zorvan::Game::Earlier
