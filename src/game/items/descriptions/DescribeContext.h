#pragma once

#include "tree/base/Probe.h"

namespace Zorvan::Game {

class CultivateItemDescriptorBase;
class CultivateItemWidgetStream;

/// The context with which screens have an item of the hero described. It says what the description is to contain.
class FHeroItemDescribeProbeContext : public FProbeContext {
    ZORVAN_CLASS(FHeroItemDescribeProbeContext, FProbeContext)
public:
    /// Whether the item is on offer and not yet the hero's. Some cards then tell what picking them would change.
    bool isLoot = false;
    /// Whether keywords are underlined.
    bool showUnderline = true;
    /// Whether the lines of a suite show by their color if the hero wears enough pieces.
    bool showSuiteCount = false;
    /// Whether items that the player hasn't looked at are marked as new.
    bool showNew = true;

    /// Tells whether the probe is such a context for an item on offer. Its parents don't count.
    static bool IsLoot(FProbe* probe) {
        const auto* context = Cast<FHeroItemDescribeProbeContext>(probe);
        return context && context->isLoot;
    }
};

/// The context in which an item drops that lasts between runs. It brings back the item's description, so that whoever
/// asked for the drop can show it.
class FCultivateDescribeContext : public FProbeContext {
    ZORVAN_CLASS(FCultivateDescribeContext, FProbeContext)
public:
    Ptr<CultivateItemDescriptorBase> descriptor;
    Ptr<CultivateItemWidgetStream> describeSerializer;
};

} // namespace Zorvan::Game
