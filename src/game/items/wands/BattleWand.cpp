/*
 * Runs a wand from its loaded settings to its shots. The source collects its components into one
 * define, from which Construct prepares the barrel, the spell, the pose builders and the
 * behaviours. Init and Mounted then connect them to the role. Use either plays the spell, starts
 * the pose or fires directly; during a pose, the events of the ticker do the firing and play the
 * builders' hooks. The barrel and the hooks receive the same context object, which is refreshed
 * before each use. The stagger container and the current weight tell the role whether it can act
 * and which wand may interrupt.
 */
#include "game/items/wands/BattleWand.h"

#include "engine/core/Describe.h"
#include "game/common/RuntimeConstant.h"
#include "game/effects/FlipbookEffect.h"
#include "game/emitters/BattleBarrel.h"
#include "game/emitters/BulletBarrelData.h"
#include "game/items/cards/Card.h"
#include "game/items/cards/CommonRune.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/wands/WandBehavior.h"
#include "game/roles/BattleRole.h"
#include "game/roles/CommonRole.h"
#include "game/roles/RoleSlot.h"
#include "game/spells/CommonAffectBuilder.h"
#include "game/stats/WandStatistic.h"
#include "tree/model/AnimationNotify.h"
#include "tree/pawn/Role.h"
#include "tree/spell/AffectBuilder.h"
#include "tree/spell/Spell.h"
#include "tree/stat/Attribute.h"
#include "tree/stat/Expression.h"
#include "tree/ticker/AnimateTicker.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FBattleWandDefine, _mountSlot, _behaviors, _combo);
ZORVAN_DESCRIBE(BattleWandSourceBranch) {
    ZORVAN_OPTIONAL(_wand, _rune, _poseCaster, _barrel, spell, _concertCaster, _statistic, _description);
    type.Main("_wand");
}

// Links both sides, so that the card can also be reached from the wand and the wand from the card.
void FBattleWandDefine::SetCard(FCardData* value) {
    cardDefineData = value;
    if (value) value->wandData = this;
}

void BattleWandSourceBranch::DataLoaded() {
    BattleEquipSourceBranch::DataLoaded();
    // Loads a component if there is one and reports whether it exists, so a single condition both
    // loads it and guards the access that follows.
    auto load = [](const auto& part) {
        if (part) part->LoadData();
        return static_cast<bool>(part);
    };
    if (load(_poseCaster)) _wand.poseTickerDefineData = _poseCaster->GetPoseCaster();
    if (load(_barrel)) _wand.barrelDefineData = _barrel->GetBarrel();
    if (load(_concertCaster)) _wand.concertCasterData = _concertCaster->GetConcertCaster();
    if (_statistic) _wand.statisticData = _statistic->_wand;
    if (_description) _wand.descriptionData = _description->GetDescription();
    // Construct hands this list to the barrel, so empty steps are removed here, before anything
    // can count or play them.
    std::erase(_wand._combo, nullptr);
    for (const Ptr<ComboSourceBranch>& step : _wand._combo) load(step);
    if (load(spell)) _wand.spellSource = spell;
    if (load(_rune)) _wand.runeSource = _rune;
}

BattleWandLeaf::BattleWandLeaf() : staggerContainer(New<AccumulateExpressLeaf>()) {}

// The barrel needs the way back to its wand, so the link is set on both sides. `barrel` must not
// be null.
void BattleWandLeaf::SetBarrel(BattleBulletBarrelLeaf* barrel) {
    barrelPointer = barrel;
    barrel->wandPointer = this;
}

void BattleWandLeaf::Construct() {
    WandLeaf::Construct();
    if (barrelPointer) {
        // The define and the combo are set before ConstructLeaf, so that they are in place when
        // the barrel is constructed.
        barrelPointer->SetDefine(wandDefineData->barrelDefineData);
        barrelPointer->comboSourceList = wandDefineData->_combo;
        ConstructLeaf(barrelPointer);
    }
    // A wand without a pose, or whose pose has no builder, adds nothing here, and its hooks then
    // have nothing to play unless builders are added elsewhere.
    if (CommonAffectBuilderSourceBranch* source =
            HasPose() ? wandDefineData->poseTickerDefineData->poseBuilderBranch.Get() : nullptr)
        poseBuilderList.push_back(source->GetSpell<CommonAffectBuilderLeaf>(this, nullptr));
    if (SpellSourceBranch* source = wandDefineData->spellSource) spellPointer = source->GetSpell(this, nullptr);
    for (const Ptr<BattleWandBehaviorSourceBranch>& source : wandDefineData->_behaviors) {
        BattleWandBehaviorLeaf* behavior = source ? source->CreateBehavior(this, nullptr) : nullptr;
        if (!behavior) continue;
        behaviorList.push_back(behavior);
        // Comes after the construction of the barrel, because the behaviour binds to the barrel's
        // formula. A wand without a barrel keeps its behaviours but leaves them unbound here.
        if (barrelPointer) behavior->BindAttribute(barrelPointer->GetFormula());
    }
}

// poseTickerPtr must already be set. From here on, the four events of the ticker drive the wand's
// pose methods.
void BattleWandLeaf::ConstructPoseCaster() {
    poseTransformContext->SetObject(GetObject());
    ConstructLeaf(poseTickerPtr);
    poseTickerPtr->onStart->NativeData().Add({this, &BattleWandLeaf::PoseStarted});
    poseTickerPtr->onTick->NativeData().Add({this, &BattleWandLeaf::PoseTicked});
    poseTickerPtr->onFinish->NativeData().Add({this, &BattleWandLeaf::PoseFinished});
    poseTickerPtr->onStop->NativeData().Add({this, &BattleWandLeaf::PoseStopped});
}

void BattleWandLeaf::Init(FProbe* probe) {
    WandLeaf::Init(probe);
    for (CommonAffectBuilderLeaf* builder : poseBuilderList) builder->Init(probe);
    if (barrelPointer) barrelPointer->Init(probe);
    if (spellPointer) spellPointer->Init(probe);
}

void BattleWandLeaf::Mounted(FProbe* probe) {
    if (poseTickerPtr) InitPoseTicker(probe);
    if (barrelPointer) barrelPointer->Mounted(probe);
    // If there is a route, the barrel has already mounted the spell together with all other leaves in the route.
    if (spellPointer && !GetRoute()) spellPointer->Mounted(probe);
    // The role gets the container itself, not the single reasons. SetStagger later changes only
    // the content of the container.
    if (const BattleRoleBranch* role = GetBattleRole())
        role->GetBattleRoleBehavior()->SetStagger(staggerContainer, true);
}

void BattleWandLeaf::InitPoseTicker(FProbe* probe) {
    poseTickerPtr->Init(probe);
    poseTickerPtr->parameter.hash = CharacterAnimationId::attack;
    poseTickerPtr->rateParameter.hash = CharacterAnimationId::attackSpeed;
    poseTickerPtr->rateScaleValue = wandDefineData->poseTickerDefineData->_animationSpeed;
    const auto* role = Cast<CommonRoleBranch>(GetRoleObject());
    // Without a role that has a body model, the ticker gets no executor here.
    if (const SkillModelBranch* body = role ? role->GetBodyModel() : nullptr)
        poseTickerPtr->SetExecutor(body->GetAnimator(), body->GetAnimationNotify());
    currentWeightValue = GetInitWeight();
}

// Stops the pose and the barrel's ticker before it empties the stagger container, and leaves the
// base class for last.
void BattleWandLeaf::Clear(FProbe* probe) {
    if (poseTickerPtr) poseTickerPtr->Clear(probe);
    if (PeriodTickerLeaf* machine = barrelPointer ? barrelPointer->machinePointer : nullptr) machine->Stop(probe);
    staggerContainer->Clear(probe);
    WandLeaf::Clear(probe);
}

// The value is a float, so it is compared with a small threshold instead of zero: 1 still blocks
// the role, while a remainder of 0.00005 does not.
bool BattleWandLeaf::IsCleared() const { return staggerContainer->GetValue() < 0.0001f; }

// A spell takes precedence even if the wand also has a pose. On the pose path nothing is fired
// here, because PoseTicked does that later. The base class is told of the use in all three cases.
void BattleWandLeaf::Use(FProbe* probe) {
    if (spellPointer) {
        spellPointer->Play(probe);
    } else if (poseTickerPtr && HasPose()) {
        poseTickerPtr->MarkRateDirty(); // another wand of the role may have changed the rate
        poseTickerPtr->Play(probe);
    } else {
        ExecuteEmit(probe);
    }
    WandLeaf::Use(probe);
}

void BattleWandLeaf::Cancel(FProbe* probe) {
    // A pose that is not running is left alone, so cancelling an idle wand does not finish its
    // pose a second time.
    if (poseTickerPtr && !poseTickerPtr->IsCleared()) poseTickerPtr->Finish(probe);
    WandLeaf::Cancel(probe);
}

void BattleWandLeaf::ExecuteEmit(FProbe* probe) {
    if (barrelPointer) barrelPointer->Play(PreparePoseContext(probe));
}

FPoseTransformProbeContext* BattleWandLeaf::PreparePoseContext(FProbe* probe) {
    // A caller may pass in the wand's own context. Making it its own parent would create an
    // endless chain, so the parent is then left as it is.
    if (probe != poseTransformContext) poseTransformContext->SetParent(probe);
    const Node& node = GetObject()->GetNode();
    poseTransformContext->SetWorldPosition(node.GetPosition());
    poseTransformContext->SetWorldRotation(node.GetRotation());
    return poseTransformContext;
}

void BattleWandLeaf::PerformPoseHook(FProcedure* (AffectBuilderLeaf::*hook)() const, FProbe* probe) {
    // The index loop stays valid if a hook adds a builder to the list, where an iterator could
    // dangle. The added builder is then played in the same pass. The context is prepared again for
    // each builder, so each gets the wand's current position.
    for (std::size_t i = 0; i < poseBuilderList.size(); ++i)
        PerformProcedure((poseBuilderList[i]->*hook)(), PreparePoseContext(probe));
}

void BattleWandLeaf::PoseStarted(FProbe* probe) {
    // The previous pose may have left the reduced weight of its "Fade" tick behind.
    currentWeightValue = GetInitWeight();
    PerformPoseHook(&AffectBuilderLeaf::OnStart, probe);
}

void BattleWandLeaf::PoseTicked(FProbe* probe) {
    if (poseTickerPtr->IsCleared()) return;
    if (const auto* notify = Cast<FNotifyProbeContext>(probe); notify && notify->nameValue == "Fade") {
        // Counts from the initial weight, not the current one, so repeated "Fade" ticks do not add
        // up: a wand that starts with 3 stays at 2. The return below keeps this tick from firing
        // or playing hooks.
        currentWeightValue = GetInitWeight() - 1;
        return;
    }
    // The shot comes before the builders' tick hooks.
    ExecuteEmit(probe);
    PerformPoseHook(&AffectBuilderLeaf::OnTick, probe);
}

void BattleWandLeaf::PoseFinished(FProbe* probe) { PerformPoseHook(&AffectBuilderLeaf::OnFinish, probe); }

void BattleWandLeaf::PoseStopped(FProbe* probe) {
    // If the ticker is already cleared, the weight, the role's pose cache and the stop hooks are
    // left untouched.
    if (poseTickerPtr->IsCleared()) return;
    currentWeightValue = GetInitWeight(); // PoseTicked may have reduced the weight
    if (const BattleRoleBranch* role = GetBattleRole()) role->GetPoseCache()->UnsetWand(this, probe);
    PerformPoseHook(&AffectBuilderLeaf::OnStop, probe);
}

void BattleWandLeaf::SetStagger(AttributeLeaf* state, bool value) {
    if (value)
        staggerContainer->AddAttribute(state);
    else
        staggerContainer->RemoveAttribute(state);
}

// A wand without a ticker reports the normal speed, and setting its speed has no effect.
float BattleWandLeaf::GetPoseSpeed() const { return poseTickerPtr ? poseTickerPtr->GetAnimateSpeed() : 1; }
void BattleWandLeaf::SetPoseSpeed(float value) {
    if (poseTickerPtr) poseTickerPtr->SetAnimateSpeed(value);
}

int BattleWandLeaf::GetInitWeight() const {
    const FPoseTickerData* pose = wandDefineData->poseTickerDefineData;
    // A wand without a pose counts as medium weight.
    return static_cast<int>(pose ? pose->_weightLevel : EWandWeightLevel::Medium);
}

RoleBranch* BattleWandLeaf::GetRoleObject() const {
    if (RoleBranch* role = WandLeaf::GetRoleObject()) return role;
    // If this wand is the root leaf of its object, the object is not asked: it would ask the wand again, without end.
    const SkillBranch* object = GetSkillObject();
    return object && object->GetRootLeaf() != this ? object->GetRoleObject() : nullptr;
}

ItemRouteLeaf* BattleWandLeaf::GetRoute() const { return barrelPointer ? barrelPointer->GetRoute() : nullptr; }
FFlipbookEffectPlayerLeaf* BattleWandLeaf::GetEffectPlayer() const {
    return barrelPointer ? barrelPointer->GetEffectPlayer() : nullptr;
}
SpellLeaf* BattleWandLeaf::GetSpellLeaf() const { return barrelPointer ? barrelPointer : spellPointer; }
BattleRoleBranch* BattleWandLeaf::GetBattleRole() const { return Cast<BattleRoleBranch>(GetRoleObject()); }

void BattleWandBranch::Edit() {
    WandBranch::Edit();
    // Subclasses must have set the leaf before Edit runs. The leaf learns its object before it is
    // enrolled.
    dungeonWandPointer->SetObject(this);
    EnrolLeaf(dungeonWandPointer);
}

} // namespace Zorvan::Game
