#pragma once

#include <vector>

#include "earlier/items/ItemInfo.h"

namespace Zorvan::Game::Earlier {

class LegendrySource;
class WareDescriptionStream;
enum class SuiteGroupId;

/// Names the bonus for wearing so many pieces of a set.
struct SuiteWareCountAffix {
    int wareCountRequire = 0;
    Ptr<LegendrySource> legendry;

    static void Describe(RecordBuilder<SuiteWareCountAffix>& record);
};

/// Describes a set of armor: its pieces and its bonuses.
class SuiteSource : public SourceComponent {
    ZORVAN_CLASS(SuiteSource, SourceComponent)
public:
    std::vector<Ptr<WareSource>> wares;
    std::vector<SuiteWareCountAffix> affixes;
    Ptr<ItemInfo> info;  ///< Null stands for the one on its node.
    int sourceOrder = 0; ///< Its place in the list of sets.

    /// It may be called again and again.
    void Init();
    /// Returns the piece for a slot, or null.
    WareSource* GetSuiteWareSource(SuiteGroupId groupId) const;
    /// Adds the lines of its bonuses to the description of one of its pieces.
    void FillWareDescription(WareDescriptionStream& stream) const;
};

/// Lists all sets, in the order in which screens show them.
class SuiteSourceList : public Asset {
    ZORVAN_CLASS(SuiteSourceList, Asset)
public:
    std::vector<Ptr<SuiteSource>> suites;

    void Init();
};

} // namespace Zorvan::Game::Earlier
