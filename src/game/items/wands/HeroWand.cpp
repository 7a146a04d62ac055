/*
 * Builds the wands of heroes from their settings and runs them. HeroWandBranch::Construct takes
 * the two defines from the wand's chunk, gives them to the leaf and constructs it. The base leaf
 * then creates the behaviours for attack speed, cooldown and mana, which CanUse checks and Use
 * spends. HeroWandLeaf adds the pose, the combo and the concert. Its pose events select the
 * effects of the current combo step and hold the hero until the pose stops or the wand is cleared.
 */
#include "game/items/wands/HeroWand.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "game/emitters/ComboTicker.h"
#include "game/emitters/HeroBulletBarrel.h"
#include "game/items/cards/Card.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/items/wands/Combo.h"
#include "game/items/wands/ConcertCaster.h"
#include "game/items/wands/WandBehavior.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/spells/CommonAffectBuilder.h"
#include "game/spells/CooldownCondition.h"
#include "game/stats/WandStatistic.h"
#include "tree/stat/Attribute.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FHeroWandDefine, _group, _tags);
ZORVAN_FIELDS(HeroWandSourceBranch, _heroWand);
ZORVAN_DESCRIBE(HeroWandChunk) { ZORVAN_REQUIRED(_wandSource); }
ZORVAN_REGISTER(HeroWandBranch);

void HeroWandSourceBranch::DataLoaded() {
    BattleWandSourceBranch::DataLoaded();
    // If the source also describes a card, the card gets a pointer to this wand's record and its
    // tags, so it needs no copy of its own settings.
    if (FCardData* card = GetCard()) {
        card->heroWandData = &_heroWand;
        card->tagList = _heroWand._tags;
    }
}

void HeroWandChunk::DataLoaded() {
    HeroItemChunk::DataLoaded();
    if (!_wandSource) return;
    _wandSource->LoadData();
    // Links the define back to this chunk. If several chunks share a source, the one loaded last
    // is the one that remains linked.
    _wandSource->GetWand()->itemSourceChunk = this;
}

// Reads the source from the chunk that GetDefining returns, not directly from this one. The result
// is null if that chunk has no source, which HeroWandBranch::Construct treats as an error.
FBattleWandDefine* HeroWandChunk::GetWandDefine() const {
    HeroWandSourceBranch* source = GetDefining(*this)._wandSource;
    return source ? source->GetWand() : nullptr;
}

FHeroWandDefine* HeroWandChunk::GetHeroWandDefine() const {
    HeroWandSourceBranch* source = GetDefining(*this)._wandSource;
    return source ? source->GetHeroWand() : nullptr;
}

HeroWandGroupAsset* HeroWandChunk::GetGroupAsset() const {
    return GetHeroWandDefine() ? GetHeroWandDefine()->_group.Get() : nullptr;
}

HeroWandLeafBase::HeroWandLeafBase() { SetBarrel(New<HeroBulletBarrelLeaf>()); }

void HeroWandLeafBase::Construct() {
    BattleWandLeaf::Construct();
    FHeroWandStatisticDefine* statistic = wandDefineData->statisticData;
    // Without a statistic, no behaviour is created, so CanUse returns true and Use costs nothing.
    if (!statistic) return;
    // Values up to this limit count as not set. A cooldown of 0.01 creates no condition, while
    // 0.02 does.
    constexpr float least = 0.01f;
    if (statistic->_attackSpeed > least) {
        attackSpeedBehaviorLeaf = NewFor<AttackSpeedBehaviorLeaf>(this);
        attackSpeedBehaviorLeaf->SetWand(this);
        attackSpeedBehaviorLeaf->attributeDefineData = statistic;
        attackSpeedBehaviorLeaf->Construct();
    }
    if (statistic->_cooldown > least) {
        cooldownConditionLeaf = NewFor<CooldownConditionLeaf>(this);
        cooldownConditionLeaf->wandStatisticData = statistic;
        cooldownConditionLeaf->Construct();
        // Needs the barrel that the constructor has set through SetBarrel.
        cooldownConditionLeaf->AttachFormula(barrelPointer->GetFormula(), nullptr);
    }
    if (statistic->_manaCost > least) {
        manaCostBehaviorLeaf = NewFor<ManaCostBehaviorLeaf>(this);
        manaCostBehaviorLeaf->SetWand(this);
        manaCostBehaviorLeaf->attributeDefineData = statistic;
        manaCostBehaviorLeaf->Construct();
    }
}

void HeroWandLeafBase::Mounted(FProbe* probe) {
    BattleWandLeaf::Mounted(probe);
    // Without a hero or a matching slot, the wand keeps its current parent.
    if (Node* slot = GetHeroObject() ? GetHeroObject()->GetSlotNode(wandDefineData->_mountSlot.Get()) : nullptr)
        GetOwner()->GetNode().SetParent(slot, false);
    if (attackSpeedBehaviorLeaf) attackSpeedBehaviorLeaf->Attach(probe);
}

void HeroWandLeafBase::Update(float deltaTime, FProbe* probe) {
    BattleWandLeaf::Update(deltaTime, probe);
    if (cooldownConditionLeaf) cooldownConditionLeaf->Update(deltaTime, probe);
}

bool HeroWandLeafBase::CanUse(FProbe* probe) {
    // The cooldown is checked first, so that pressing the button during the cooldown does not show
    // the message about missing mana.
    if (cooldownConditionLeaf && !cooldownConditionLeaf->CanUse(probe)) return false;
    if (!manaCostBehaviorLeaf || manaCostBehaviorLeaf->CanUse(probe)) return true;
    PlayManaOutMessage();
    return false;
}

void HeroWandLeafBase::Use(FProbe* probe) {
    if (cooldownConditionLeaf) cooldownConditionLeaf->StartCooldown(probe);
    if (manaCostBehaviorLeaf) manaCostBehaviorLeaf->Cost(probe);
    // Runs after this wand has paid its mana, so the card wands must manage with the rest. With 10
    // mana, a main wand that costs 6 leaves 4, and a card wand that costs 5 does not fire.
    if (concertCasterBehaviorPointer) concertCasterBehaviorPointer->Use(probe);
    BattleWandLeaf::Use(probe);
}

std::string HeroWandLeafBase::DescribeProperty(const std::string& propertyName, const std::string& className,
                                               FProbe* probe) {
    return DescribeFirst(propertyName, className, probe, barrelPointer, cooldownConditionLeaf);
}

TagDescribes HeroWandLeafBase::GetTagDescribes(FProbe*) const {
    return heroWandDefineData ? DescribeTags(heroWandDefineData->_group.Get(), heroWandDefineData->_tags)
                              : TagDescribes();
}

// Null if there is no inventory or the wand has no hero settings, so callers must check the
// result.
HeroItemGroupLeaf* HeroWandLeafBase::GetItemGroup() const {
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    return inventory && heroWandDefineData ? inventory->GetGroup(heroWandDefineData->GetGroup()) : nullptr;
}

HeroBranch* HeroWandLeafBase::GetHeroObject() const { return Cast<HeroBranch>(GetRoleObject()); }
HeroWandBranch* HeroWandLeafBase::GetHeroWandObject() const { return Cast<HeroWandBranch>(GetObject()); }

HeroWandLeaf::HeroWandLeaf()
    : modifierBoardLeaf(New<ModifierBoardLeaf>()), itemDescriptorLeaf(New<HeroItemDescriptorLeaf>()),
      poseMoveScaleAttributeLeaf(New<FloatAttributeLeaf>(1.0f)),
      aimControlAttributeLeaf(New<FloatAttributeLeaf>(1.0f)) {}

void HeroWandLeaf::Construct() {
    HeroWandLeafBase::Construct();
    ConstructLeaf(modifierBoardLeaf);
    // At the first construction lacksClips is still false, because InitPoseTicker looks for the
    // clips later. So the pose is built from the wand's settings alone, and HasPose may turn false
    // afterwards.
    if (HasPose()) ConstructPose();
    if (wandDefineData->concertCasterData) {
        concertCasterBehaviorPointer = NewFor<ConcertCasterBehaviorLeaf>(this);
        concertCasterBehaviorPointer->SetWand(this);
        concertCasterBehaviorPointer->Construct();
    }
    // Each step gets an entry even if it has no builder, so that the indices here match those in
    // the settings. AddPoseBuilder and PoseStarted rely on this.
    comboList.clear();
    for (const Ptr<ComboSourceBranch>& step : wandDefineData->_combo) {
        CommonAffectBuilderSourceBranch* source = step->GetPoseBuilder();
        comboList.push_back({source ? source->GetSpell<CommonAffectBuilderLeaf>(this, nullptr) : nullptr, {}});
    }
    itemDescriptorLeaf->SetSkill(GetHeroWandObject());
    itemDescriptorLeaf->SetDescription(wandDefineData->descriptionData);
    ConstructLeaf(itemDescriptorLeaf);
}

void HeroWandLeaf::ConstructPose() {
    // Both pointers refer to the same ticker: the base class uses the first, and this class needs
    // the second for the combo functions.
    poseTickerPtr = comboPoseTickerLeaf = NewFor<ComboAnimateTickerLeaf>(this);
    poseTransformContext->comboPoseCasterPointer = comboPoseTickerLeaf;
    if (const FHeroWandStatisticDefine* statistic = wandDefineData->statisticData) {
        comboPoseTickerLeaf->SetRate(statistic->_attackSpeed);
        poseMoveScaleAttributeLeaf->SetInitial(statistic->_poseMoveScale);
    }
    ConstructLeaf(poseMoveScaleAttributeLeaf);
    ConstructLeaf(aimControlAttributeLeaf);
    ConstructPoseCaster();
}

void HeroWandLeaf::InitPoseTicker(FProbe* probe) {
    HeroWandLeafBase::InitPoseTicker(probe);
    const HeroPawnChunk* heroClass = GetHeroObject() ? GetHeroObject()->GetHeroClass() : nullptr;
    const auto* clips =
        heroClass ? heroClass->_heroSource->GetSkillAnimations(heroWandDefineData->GetGroup()) : nullptr;
    // A missing hero, a missing class and an empty clip list all end here. HasPose then returns
    // false, and the wand fires at once.
    lacksClips = !clips || clips->empty();
    if (!lacksClips) {
        comboPoseTickerLeaf->comboAnimationList = *clips;
        comboPoseTickerLeaf->animationNameString = AttackClipName;
    }
    for (const FCombo& step : comboList)
        if (step.poseBuilder) step.poseBuilder->Init(probe);
}

void HeroWandLeaf::PoseStarted(FProbe* probe) {
    // With 3 steps and 5 animations, the animation indices 0, 1, 2, 3, 4 use the steps 0, 1, 2, 2,
    // 2.
    if (!comboList.empty()) {
        // If the hero has more animations than the combo has steps, the last step is used for the remaining animations.
        const FCombo& step =
            comboList[std::min<std::size_t>(comboPoseTickerLeaf->GetAnimationIndex(), comboList.size() - 1)];
        // Cuts the list back to the wand's own builder, if it has one, which drops the effects of
        // the previous step. If that step had added three builders, the list shrinks from four
        // entries to one before the new ones follow.
        poseBuilderList.resize(wandDefineData->poseTickerDefineData->poseBuilderBranch.Get() ? 1 : 0);
        if (step.poseBuilder) poseBuilderList.push_back(step.poseBuilder);
        poseBuilderList.insert(poseBuilderList.end(), step.poseBuilders.begin(), step.poseBuilders.end());
    }
    // The hero is held before the base class handles the start and released after it has handled
    // the stop, so the hold spans the whole pose.
    HoldHero(true);
    HeroWandLeafBase::PoseStarted(probe);
}

void HeroWandLeaf::PoseStopped(FProbe* probe) {
    HeroWandLeafBase::PoseStopped(probe);
    HoldHero(false);
}

void HeroWandLeaf::HoldHero(bool isHeld) {
    const HeroBranch* hero = GetHeroObject();
    if (!hero) return;
    const FHeroWandStatisticDefine* statistic = wandDefineData->statisticData;
    if (isHeld) {
        hero->movement->AddSpeedScaler(poseMoveScaleAttributeLeaf);
        if (statistic && statistic->_controlAim) hero->GetHeroAim()->AddAimController(aimControlAttributeLeaf);
    } else {
        // Removes both attributes without asking whether they were added. Clear can get here
        // without a running pose, and the aim controller is missing if the wand does not control
        // the aim, so both functions must accept an unknown attribute.
        hero->movement->RemoveSpeedScaler(poseMoveScaleAttributeLeaf);
        hero->GetHeroAim()->RemoveAimController(aimControlAttributeLeaf);
    }
}

void HeroWandLeaf::RefreshPoseSpeed() {
    // Without an attack speed behaviour, the pose plays at rate 1. Without a pose, there is no
    // ticker to adjust.
    if (comboPoseTickerLeaf)
        comboPoseTickerLeaf->SetRate(GetAttackSpeedBehavior() ? GetAttackSpeedBehavior()->GetAttackSpeed() : 1);
}

void HeroWandLeaf::Cancel(FProbe* probe) {
    HeroWandLeafBase::Cancel(probe);
    // Stops the card wands of the concert together with their leader.
    if (concertCasterBehaviorPointer) concertCasterBehaviorPointer->Cancel(probe);
}

void HeroWandLeaf::Clear(FProbe* probe) {
    HoldHero(false); // necessary because PoseStopped is not called for a pose that is cleared
    HeroWandLeafBase::Clear(probe);
}

void HeroWandLeaf::AddPoseBuilder(int index, CommonAffectBuilderLeaf* builder, FProbe*) {
    // An index outside the combo is ignored. Before Construct the list is empty, so a builder
    // added then is lost, and constructing again removes the added ones.
    if (NumberExtention::IsValidIndex(index, comboList))
        comboList[static_cast<std::size_t>(index)].poseBuilders.push_back(builder);
}

void HeroWandLeaf::PlayManaOutMessage() {
    // Card wands inherit the empty version from the base class, so a concert without enough mana
    // stays silent.
    if (const HeroBranch* hero = GetHeroObject()) hero->GetHeroEnergy()->PlayManaOutMessage();
}

DescriptorLeaf* HeroWandLeaf::GetDescriptor(FProbe*) { return itemDescriptorLeaf; }

void HeroWandBranch::Construct() {
    BattleWandBranch::Construct();
    const auto* wandClass = Cast<HeroWandChunk>(itemAbility->GetSourceClass());
    // Fails here with a clear error, because the leaf's Construct reads wandDefineData without a
    // check.
    if (!wandClass || !wandClass->GetWandDefine()) throw MissingObject(TypeOf<HeroWandSourceBranch>.GetName());
    // Both defines must be set before the leaf is constructed, as its behaviours, combo and
    // description are built from them.
    heroWandLeaf->wandDefineData = wandClass->GetWandDefine();
    heroWandLeaf->heroWandDefineData = wandClass->GetHeroWandDefine();
    heroWandLeaf->Construct();
}

void HeroWandBranch::Init(FProbe* probe) {
    BattleWandBranch::Init(probe);
    // Must come after Construct, which decides whether a cooldown exists. Without one, OnFrame
    // does not need to run.
    SetEnabled(heroWandLeaf->ShouldUpdate());
}

std::string HeroWandBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                             FProbe* probe) {
    return heroWandLeaf->DescribeProperty(propertyName, className, probe);
}

ItemGroupElementalBehaviorLeaf* HeroWandBranch::GetGroupElementalBehavior() const {
    return GetItemGroup() ? GetItemGroup()->elementalBehavior : nullptr;
}

} // namespace Zorvan::Game
