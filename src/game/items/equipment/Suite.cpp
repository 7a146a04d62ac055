/*
 * Prepares the settings of armor suites and creates the leaves that hold their affixes. DataLoaded
 * links the suite, its affixes and its armor pieces to each other, and CreateSuite relies on this,
 * since it uses each affix without a null check.
 */
#include "game/items/equipment/Suite.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "framework/basics/CollectionExtention.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/equipment/Armor.h"
#include "game/stats/SuiteAffix.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FSuiteData, _armors);
ZORVAN_DESCRIBE(SuiteSourceBranch) {
    ZORVAN_OPTIONAL(_suite, _affixes, _description);
    type.Main("_suite");
}
ZORVAN_DESCRIBE(SuiteChunk) { ZORVAN_REQUIRED(suiteSource); }

void SuiteLeaf::Describe(CultivateItemWidgetStream* stream, FProbe*) const {
    stream->suiteIconSprite = sourceBranch->GetDescription()->_icon;
}

void SuiteSourceBranch::OnFieldsRead() {
    AutoFillDescriptionLibrary::FillUntitled(_description, "Suite", AutoFillDescriptionLibrary::GetAssetName(*this));
}

void SuiteSourceBranch::DataLoaded() {
    ItemSourceBranch::DataLoaded();
    constexpr std::array requirements = {firstArmorRequire, secondArmorRequire};
    // Null entries must go before the affixes are counted and numbered, because an affix gets its
    // requirement by position. If the first of two entries is null, the second moves to position 0
    // and needs two pieces instead of four.
    std::erase(_affixes, nullptr);
    std::erase(_suite._armors, nullptr);
    // There are only two requirements, so a third affix would read past the end of the array
    // below.
    if (_affixes.size() > requirements.size()) {
        Log::Error(GetNode().GetPath(), ": a suite has at most two affixes");
        _affixes.resize(requirements.size());
    }

    _suite.sourceBranch = this;
    _suite.descriptionData = &_description;
    for (std::size_t i = 0; i < _affixes.size(); ++i) {
        _affixes[i]->suiteSourceBranch = this;
        _affixes[i]->armorMountRequire = requirements[i];
        _affixes[i]->LoadData();
    }
    for (const Ptr<ArmorChunk>& armor : _suite._armors) {
        armor->LoadData();
        // The pieces point into this branch, which must therefore stay alive as long as they are
        // used.
        armor->GetArmorDefine()->suiteDefineData = &_suite;
    }
}

// Each call creates a new leaf with its own affix leaves, in the order of the settings.
SuiteLeaf* SuiteSourceBranch::CreateSuite(FProbe* probe) {
    auto* suite = NewLeaf<SuiteLeaf>();
    suite->sourceBranch = this;
    for (const Ptr<SuiteAffixSourceBranch>& source : _affixes) {
        SuiteAffixLeaf* affix = source->CreateSuiteAffix(probe);
        affix->GiveTo(suite);
        suite->suiteAffixList.push_back(affix);
    }
    return suite;
}

ArmorChunk* SuiteSourceBranch::RandArmor() const {
    return GetArmors().empty() ? nullptr : CollectionExtention::RandomElement(GetArmors()).Get();
}

void SuiteChunk::DataLoaded() {
    CultivateItemChunk::DataLoaded();
    if (suiteSource) suiteSource->LoadData();
}

} // namespace Zorvan::Game
