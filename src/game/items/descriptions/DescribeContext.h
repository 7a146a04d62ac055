#pragma once

#include "tree/base/Probe.h"

namespace Zorvan::Game {

class CultivateItemDescriptorBase;
class CultivateItemWidgetStream;

/// The context that screens pass when they request the description of an item. It contains options for the description.
class FHeroItemDescribeProbeContext : public FProbeContext {
    ZORVAN_CLASS(FHeroItemDescribeProbeContext, FProbeContext)
public:
    /// True if the item is on offer and does not belong to the hero yet. The descriptions of some cards then say what
    /// picking them would change.
    bool isLoot = false;
    /// If true, keywords are underlined.
    bool showUnderline = true;
    /// If true, the color of each line about a suite shows whether the hero wears enough pieces.
    bool showSuiteCount = false;
    /// If true, items that the player has not looked at are marked as new.
    bool showNew = true;

    /// Returns true if the probe itself is a FHeroItemDescribeProbeContext with isLoot. Does not check the parents of
    /// the probe.
    static bool IsLoot(FProbe* probe) {
        const auto* context = Cast<FHeroItemDescribeProbeContext>(probe);
        return context && context->isLoot;
    }
};

/// The context for dropping an item that the player keeps after the run. The function that creates the item stores the
/// item's description here, so that the caller can show it.
class FCultivateDescribeContext : public FProbeContext {
    ZORVAN_CLASS(FCultivateDescribeContext, FProbeContext)
public:
    Ptr<CultivateItemDescriptorBase> descriptor;
    Ptr<CultivateItemWidgetStream> describeSerializer;
};

} // namespace Zorvan::Game
