/*
 * Plays a hook with a certain chance and then blocks it for a cooldown. The source branch copies
 * rate, cooldown, affixes and route into a new leaf, and Construct connects them to the formula
 * and the affix collector. The rate lives in one attribute, which Play, the formula and the
 * descriptions share, so a rune added through AddPortElement affects all of them.
 */
#include "game/spells/ChanceCondition.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/basics/NumberExtention.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ValueTexts.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FChanceConditionDefine, _rate, _cooldown);
ZORVAN_DESCRIBE(ChanceConditionSourceBranch) {
    ZORVAN_OPTIONAL(chance, playProcedure, affixes);
    type.Main("chance");
}

void ChanceConditionLeaf::Construct() {
    SpellConditionLeaf::Construct();
    rateAttributeLeaf->SetInitial(defineData._rate);
    // The formula gets the attribute itself, so it works with the same rate that GetRate reads.
    formulaLeaf->BindAttribute(FBattleAttributeSymbol::chanceRate, rateAttributeLeaf);
    itemAffixCollectorLeaf->formulaPtr = formulaLeaf;
    // The collector needs its formula and route before ConstructLeaf constructs it.
    itemAffixCollectorLeaf->SetRoute(GetRoute());
    ConstructLeaf(itemAffixCollectorLeaf);
}

void ChanceConditionLeaf::Mounted(FProbe* probe) {
    SpellConditionLeaf::Mounted(probe);
    itemAffixCollectorLeaf->Mounted(probe);
}

void ChanceConditionLeaf::Play(FProbe* probe) {
    // With a cooldown of 2, a success at 10 sets the guard to 12: a play at 11.9 returns without a
    // roll, and one at 12 rolls again. A failed roll leaves the guard as it is, so the next play
    // can try at once.
    if (Time::GetNow() < proceedGuard || !NumberExtention::RandRate(GetRate(probe))) return;
    // Starts the cooldown before the hook plays, because the hook can cause hits that play this condition again.
    if (defineData._cooldown > 0.001f) proceedGuard = Time::GetNow() + defineData._cooldown;
    ExecutePlay(probe);
}

void ChanceConditionLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    if (auto* attribute = Cast<AttributeLeaf>(element)) rateAttributeLeaf->AddAttribute(attribute, probe);
}

std::string ChanceConditionLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                  FProbe* probe) {
    if (propertyName == FBattleAttributeSymbol::chanceRate) return ValueTexts::Share(GetRate(probe));
    // The affixes answer first, then the play hook, and the source branch last.
    std::string answer = DescribeFirstOf(itemAffixCollectorLeaf->GetAffixes(), propertyName, className, probe);
    return answer != NoProperty ? answer
                                : DescribeFirst(propertyName, className, probe, onPlay, defineData.sourceBranch.Get());
}

void ChanceConditionSourceBranch::DataLoaded() {
    SpellConditionSourceBranch::DataLoaded();
    // CreateSpell copies this pointer into each leaf together with the rate, and the leaf uses it
    // as its last source of descriptions.
    chance.sourceBranch = this;
    playProcedure->LoadData();
    for (const FBattleModifierDefine& affix : affixes) affix.LoadData();
}

SpellLeaf* ChanceConditionSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<ChanceConditionLeaf>(asking);
    leaf->defineData = chance;
    leaf->GetItemAffixCollector()->affixDataList = affixes;
    // Construct hands the route on to the collector, so it must be set by then.
    leaf->SetRoute(IItemRoutable::GetRoute(asking));
    leaf->Construct();
    playProcedure->CreateAction(leaf->onPlay, asking, probe);
    return leaf;
}

std::string ChanceConditionSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                          FProbe* probe) {
    if (propertyName == FBattleAttributeSymbol::chanceRate) return ValueTexts::Share(chance._rate);
    for (const FBattleModifierDefine& affix : affixes)
        if (std::string answer = DescribeOne(affix._source.Get(), propertyName, className, probe); answer != NoProperty)
            return answer;
    return playProcedure->DescribeProperty(propertyName, className, probe);
}

} // namespace Zorvan::Game
