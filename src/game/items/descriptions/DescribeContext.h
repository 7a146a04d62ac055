#pragma once

#include "tree/base/Probe.h"

namespace Zorvan::Game {

class CultivateItemDescriptorBase;
class CultivateItemWidgetStream;

/// Says for whom an item is being described.
class FHeroItemDescribeProbeContext : public FProbeContext {
    ZORVAN_CLASS(FHeroItemDescribeProbeContext, FProbeContext)
public:
    /// The item is on offer, and not yet the hero's.
    bool isLoot = false;
    bool showUnderline = true;
    bool showFinal = false;
    /// Suite lines say by their quality whether enough pieces are worn.
    bool showSuiteCount = false;
    bool showNew = true;

    /// Whether the probe itself, not one above it, is such a context for loot.
    static bool IsLoot(FProbe* probe) {
        const auto* context = Cast<FHeroItemDescribeProbeContext>(probe);
        return context && context->isLoot;
    }
};

/// Brings the description of a freshly dropped home item back to whoever asked for the drop.
class FCultivateDescribeContext : public FProbeContext {
    ZORVAN_CLASS(FCultivateDescribeContext, FProbeContext)
public:
    Ptr<CultivateItemDescriptorBase> descriptor;
    Ptr<CultivateItemWidgetStream> describeSerializer;
};

} // namespace Zorvan::Game
