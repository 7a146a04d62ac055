#pragma once

#include <vector>

#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/equipment/CultivateItem.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class ArmorChunk;
class CultivateItemWidgetStream;
class SuiteAffixLeaf;
class SuiteAffixSourceBranch;
class SuiteSourceBranch;

/// A suite. Content lists its pieces; the rest is filled in when the armor table loads.
struct FSuiteData {
    SuiteSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(SuiteSourceBranch* value) { sourceBranch = value; }

    std::vector<Ptr<ArmorChunk>> _armors;
    Ptr<SuiteSourceBranch> sourceBranch;
    const FSuiteDescribeDefine* descriptionData = nullptr;
    int tableIndexValue = 0;
    static void Describe(RecordBuilder<FSuiteData>& record);
};

/// The affixes of one suite, as the player's armor bag keeps them.
class SuiteLeaf : public CultivateItemLeaf {
    ZORVAN_CLASS(SuiteLeaf, CultivateItemLeaf)
public:
    void Describe(CultivateItemWidgetStream* stream, FProbe* probe = nullptr) const;
    SuiteSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(SuiteSourceBranch* value) { sourceBranch = value; }
    std::vector<SuiteAffixLeaf*>& GetSuiteAffixes() { return suiteAffixList; }

private:
    Ptr<SuiteSourceBranch> sourceBranch;
    std::vector<SuiteAffixLeaf*> suiteAffixList;
};

/// Pieces of armor that belong together: wearing two gives its first affix, wearing four both.
class SuiteSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(SuiteSourceBranch, ItemSourceBranch)
public:
    static constexpr int firstArmorRequire = 2, secondArmorRequire = 4;

    void OnFieldsRead() override;
    void DataLoaded() override;
    SuiteLeaf* CreateSuite(FProbe* probe = nullptr);
    /// Negative when this suite stands earlier in the armor table.
    int CompareTo(const SuiteSourceBranch* other) const {
        return _suite.tableIndexValue - other->_suite.tableIndexValue;
    }
    ArmorChunk* RandArmor() const;
    const std::vector<Ptr<ArmorChunk>>& GetArmors() const { return _suite._armors; }
    FSuiteData* GetSuite() { return &_suite; }
    FSuiteDescribeDefine* GetDescription() { return &_description; }

private:
    FSuiteData _suite;
    std::vector<Ptr<SuiteAffixSourceBranch>> _affixes;
    FSuiteDescribeDefine _description;
};

/// Stands for "any piece of this suite" where an item class is wanted.
class SuiteChunk : public CultivateItemChunk {
    ZORVAN_CLASS(SuiteChunk, CultivateItemChunk)
public:
    void DataLoaded() override;
    SuiteSourceBranch* GetSource() const { return suiteSource; }
    FSuiteData* GetSuite() const { return suiteSource->GetSuite(); }

private:
    Ptr<SuiteSourceBranch> suiteSource;
};

} // namespace Zorvan::Game
