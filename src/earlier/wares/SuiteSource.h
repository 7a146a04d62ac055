#pragma once

#include <vector>

#include "earlier/items/ItemInfo.h"

namespace Zorvan::Game::Earlier {

class LegendrySource;
class WareDescriptionStream;
enum class SuiteGroupId;

/// The bonus for wearing at least a certain number of pieces of a set.
struct SuiteWareCountAffix {
    int wareCountRequire = 0;
    Ptr<LegendrySource> legendry;

    static void Describe(RecordBuilder<SuiteWareCountAffix>& record);
};

/// Describes a set of armor: its pieces, and the bonuses for wearing several of them.
class SuiteSource : public SourceComponent {
    ZORVAN_CLASS(SuiteSource, SourceComponent)
public:
    std::vector<Ptr<WareSource>> wares;
    std::vector<SuiteWareCountAffix> affixes;
    Ptr<ItemInfo> info;  ///< The name and the icon of the set. If null, Init uses the ItemInfo on this node.
    int sourceOrder = 0; ///< The set's index in the list of all sets.

    /// Prepares the set's bonuses and texts. May be called more than once.
    void Init();
    /// Returns the set's piece for the given part of the body, or null.
    WareSource* GetSuiteWareSource(SuiteGroupId groupId) const;
    /// Appends the set's bonuses to `stream`, the description of one piece of the set.
    void FillWareDescription(WareDescriptionStream& stream) const;
};

/// All sets of armor, in the order in which screens show them.
class SuiteSourceList : public Asset {
    ZORVAN_CLASS(SuiteSourceList, Asset)
public:
    std::vector<Ptr<SuiteSource>> suites;

    void Init();
};

} // namespace Zorvan::Game::Earlier
