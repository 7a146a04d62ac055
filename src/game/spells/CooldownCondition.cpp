/*
 * Lets a hook play only when its cooldown is over. The source fills the leaf's data before
 * Construct; Update then moves time on, and Play checks CanUse, sets the duration, starts the
 * cooldown and runs the hook. cooldownLeaf does the timing, while this class decides how long it
 * lasts.
 */
#include "game/spells/CooldownCondition.h"

#include "engine/core/Describe.h"
#include "game/items/ItemChunk.h"
#include "game/roles/heroes/Hero.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ValueTexts.h"
#include "game/stats/VesselBattle.h"
#include "game/stats/WandStatistic.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCooldownConditionData, cooldownScale);
ZORVAN_DESCRIBE(CooldownConditionSourceBranch) {
    ZORVAN_OPTIONAL(cooldown, condition, onPlay);
    type.Main("cooldown");
}

void CooldownConditionLeaf::Construct() {
    SpellConditionLeaf::Construct();
    // Without data, cooldownLeaf gets an owned default record, so that it is not constructed with
    // null. cooldownData itself stays null, and GetDurationInitial then returns 0 unless there are
    // wand stats.
    cooldownLeaf->defineData = cooldownData ? cooldownData : NewOwned<FCooldownData>(this);
    ConstructLeaf(cooldownLeaf);
}

void CooldownConditionLeaf::Init(FProbe* probe) {
    SpellConditionLeaf::Init(probe);
    cooldownLeaf->Init(probe);
}

void CooldownConditionLeaf::Update(float deltaTime, FProbe* probe) {
    SpellConditionLeaf::Update(deltaTime, probe);
    if (IsCooldownFightOnly()) {
        // Outside a fight, the hero's amulets return here and their cooldown stands still. If the
        // role is not a hero, the cast gives null and time goes on.
        const auto* hero = Cast<HeroBranch>(GetSkillObject()->GetRoleObject());
        if (hero && !hero->GetHeroFight()->fightingFlag) return;
    }
    cooldownLeaf->Update(deltaTime, probe);
}

void CooldownConditionLeaf::Play(FProbe* probe) {
    if (!CanUse(probe)) return;
    // Starts the cooldown before the hook plays, because the hook can cause hits that play this condition again.
    cooldownLeaf->durationValue = GetDuration();
    cooldownLeaf->Play(probe);
    ExecutePlay(probe);
}

// The duration is computed at each start, so a change of attributes during a running cooldown
// counts from the next one. Unlike Play, this does not ask CanUse.
void CooldownConditionLeaf::StartCooldown(FProbe* probe) {
    cooldownLeaf->durationValue = GetDuration();
    cooldownLeaf->StartCooldown(probe);
}

void CooldownConditionLeaf::AttachFormula(CommonFormulaLeaf* formula, FProbe*) {
    if (formula) formula->BindAttribute(FBattleAttributeSymbol::cooldownReduce, cooldownReduceAttributeLeaf);
}

bool CooldownConditionLeaf::IsCooldownFightOnly() const {
    const CommonItemChunk* item = GetItemOwner();
    return item && item->GetGroup() == EHeroItemGroupType::Amulet;
}

CommonItemChunk* CooldownConditionLeaf::GetItemOwner() const {
    return GetSkillObject() ? Cast<CommonItemChunk>(GetOwner()) : nullptr;
}

float CooldownConditionLeaf::GetDuration() const {
    const VesselBattleLeaf* vessel = VesselBattleLeaf::Get();
    // The lower limit keeps the division below valid when the reduction reaches or exceeds the
    // duration.
    const float seconds = std::max(GetDurationInitial() - cooldownReduceAttributeLeaf->GetValue(), 0.001f);
    // With a duration of 6, a reduction of 1, a speed of 20 and a scale of 0.05, seconds is 5, the
    // rate 0.2 is multiplied by 2, and the result is 2.5. Without a vessel, the speed counts as 0.
    return 1 / ((1 / seconds) * ((vessel ? vessel->GetCooldownSpeed() : 0) * GetCooldownScaleInitial() + 1));
}

float CooldownConditionLeaf::GetDurationInitial() const {
    if (wandStatisticData) return wandStatisticData->_cooldown;
    return cooldownData ? cooldownData->duration : 0;
}

float CooldownConditionLeaf::GetCooldownScaleInitial() const {
    return wandStatisticData ? wandStatisticData->_cooldownScale : conditionData.cooldownScale;
}

std::string CooldownConditionLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                    FProbe* probe) {
    if (propertyName == FBattleAttributeSymbol::cooldown) return ValueTexts::Number(GetDuration());
    if (propertyName == FBattleAttributeSymbol::cooldownScale) return ValueTexts::Share(GetCooldownScaleInitial());
    return onPlay->DescribeProperty(propertyName, className, probe);
}

void CooldownConditionSourceBranch::DataLoaded() {
    SpellConditionSourceBranch::DataLoaded();
    onPlay->LoadData();
}

SpellLeaf* CooldownConditionSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<CooldownConditionLeaf>(asking);
    leaf->cooldownData = cooldown;
    leaf->conditionData = condition;
    leaf->SetRoute(IItemRoutable::GetRoute(asking));
    leaf->Construct();
    onPlay->CreateAction(leaf->onPlay, asking, probe);
    return leaf;
}

std::string CooldownConditionSourceBranch::DescribeProperty(const std::string& propertyName,
                                                            const std::string& className, FProbe* probe) {
    // Shows the duration from the data, without reductions, because no leaf is involved; a leaf
    // shows its current one.
    if (propertyName == FBattleAttributeSymbol::cooldown) return ValueTexts::Number(cooldown->duration);
    if (propertyName == FBattleAttributeSymbol::cooldownScale) return ValueTexts::Share(condition.cooldownScale);
    return onPlay->DescribeProperty(propertyName, className, probe);
}

} // namespace Zorvan::Game
