/*
 * Gives a turret the wand of an enemy and keeps its model in step with the wand. TurretSourceChunk
 * names a template and the settings; TurretBranch finds these settings, hands them to its
 * TurretLeaf and then constructs it. StartAttack uses the wand and tells the model, and the end of
 * the wand's ticker leads to AttackFinished. Between these two, Update lowers the shown energy
 * each frame.
 */
#include "game/dungeon/gadgets/Turret.h"

#include "engine/core/Describe.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/gadgets/TurretModel.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/emitters/BattleBarrel.h"
#include "game/roles/PoseCache.h"
#include "game/roles/enemies/EnemyFightBehavior.h"
#include "game/roles/enemies/EnemyState.h"
#include "game/roles/enemies/EnemyVessel.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FTurretData, attacker);
ZORVAN_DESCRIBE(TurretSourceBranch) {
    ZORVAN_OPTIONAL(turret);
    type.Main("turret");
}
ZORVAN_REGISTER(TurretBranch);
ZORVAN_FIELDS(TurretChunk, turret);
ZORVAN_DESCRIBE(TurretSourceChunk) {
    ZORVAN_OPTIONAL(turretClass);
    ZORVAN_REQUIRED(turretSource);
}

void TurretSourceBranch::DataLoaded() {
    GadgetSourceBranch::DataLoaded();
    // The attacker's data is not part of the base class's loading, so it is loaded here.
    turret.attacker->LoadData();
}

void TurretLeaf::Construct() {
    CommonInteractorLeaf::Construct();
    // A turret without settings gets no wand. It can still be constructed, which is why the other
    // methods test wandLeaf.
    if (!defineData) return;
    wandLeaf = NewOwned<EnemyWandLeaf>(this);
    EnemyFightBehaviorLeaf::ConstructWand(wandLeaf, defineData->attacker, GetObject(), nullptr);
    if (const PeriodTickerLeaf* machine = GetMachine())
        machine->onStop->NativeData().Add({this, &TurretLeaf::AttackFinished});
}

void TurretLeaf::Init(FProbe* probe) {
    CommonInteractorLeaf::Init(probe);
    if (wandLeaf) wandLeaf->Init(probe);
    // No attack has ended here. The call puts the model into its idle look before the first
    // attack.
    AttackFinished(probe);
}

void TurretLeaf::Clear(FProbe* probe) {
    // The wand is cleared before the base class, in the reverse order of Init.
    if (wandLeaf) wandLeaf->Clear(probe);
    CommonInteractorLeaf::Clear(probe);
}

void TurretLeaf::Update(float deltaTime, FProbe* probe) {
    CommonInteractorLeaf::Update(deltaTime, probe);
    // While the wand fires, the energy falls. At other times, CycleTurretLegionAffixLeaf sets the energy.
    const PeriodTickerLeaf* machine = GetMachine();
    if (!machine || !machine->IsIdling()) return;
    const float duration = machine->propertyPtr->GetDuration(probe);
    // The energy is the part of the duration that is left. With a duration of 4 and a time of 1,
    // it is 1 - 1 / 4 = 0.75. The test avoids a division by 0.
    if (duration > 0) SetEnergy(1 - machine->GetTime() / duration);
}

void TurretLeaf::StartAttack(FProbe* probe) {
    if (wandLeaf) wandLeaf->Use(probe);
    if (FlipbookTurretModelLeaf* model = GetTurretModel()) model->AttackStarted(probe);
}

void TurretLeaf::StopAttack(FProbe* probe) {
    if (wandLeaf) wandLeaf->Cancel(PoseCacheBehaviorLeaf::GetStopProcedure());
    if (PeriodTickerLeaf* machine = GetMachine()) machine->Stop(probe);
    // Called directly as well, because a wand without a ticker has no onStop to report the end.
    // The model can thus hear of the same end twice, so its AttackFinished must allow for that.
    AttackFinished(probe);
}

void TurretLeaf::AttackFinished(FProbe* probe) {
    if (FlipbookTurretModelLeaf* model = GetTurretModel()) model->AttackFinished(probe);
}

void TurretLeaf::SetEnergy(float value) {
    if (FlipbookTurretModelLeaf* model = GetTurretModel()) model->SetEnergy(value);
}

float TurretLeaf::CalculateGetAttackScale() const {
    const DungeonStageLeaf& stage = *StageDirectorLeaf::Get()->GetCurrentStage();
    const float enemyRank = DungeonStageTableAsset::Get()->GetEnemyGeneration(stage).enemyRank;
    const auto dungeonRank = static_cast<float>(EnemyRoleStateLeaf::GetDungeonRank());
    const float growth = EnemyVesselDefine::Get()->rankGrow.attackScale;
    // The two ranks grow separately and their factors are multiplied. With a growth of 0.1, an
    // enemy rank of 2 and a dungeon rank of 3, the result is 1.2 * 1.3 = 1.56. With both ranks at
    // 0, it is 1.
    return (enemyRank * growth + 1) * (dungeonRank * growth + 1);
}

FlipbookTurretModelLeaf* TurretLeaf::GetTurretModel() const { return Cast<FlipbookTurretModelLeaf>(modelPtr); }

// Can be null: there may be no wand, no barrel or no ticker in the barrel. Callers must test the
// result.
PeriodTickerLeaf* TurretLeaf::GetMachine() const {
    return wandLeaf && wandLeaf->GetBarrel() ? wandLeaf->GetBarrel()->machinePointer : nullptr;
}

void TurretBranch::Edit() {
    CommonInteractorBranch::Edit();
    turretLeaf->SetObject(this);
    EnrolLeaf(turretLeaf);
}

void TurretBranch::Construct() {
    CommonInteractorBranch::Construct();
    const auto* chunk = Cast<TurretChunk>(GetOwner());
    if (const TurretSourceChunk* source = chunk ? chunk->GetSourceClass() : nullptr)
        turretLeaf->defineData = &source->turretSource->turret;
    turretLeaf->Construct();
}

void TurretBranch::OnFrame() { turretLeaf->Update(GetDeltaTime(), nullptr); }

void TurretChunk::Edit() {
    CommonInteractorChunk::Edit();
    if (!turret) turret = Get<TurretBranch>();
}

TurretSourceChunk* TurretChunk::GetSourceClass() const { return Cast<TurretSourceChunk>(GetSourceChunk()); }

void TurretSourceChunk::DataLoaded() {
    TurretChunk::DataLoaded();
    // The settings are in a separate component, which is loaded together with this one.
    turretSource->LoadData();
}

GadgetObstacle* TurretSourceChunk::SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe* probe) {
    GadgetObstacle* gadget = TurretChunk::SpawnBegin(transform, attachSlot, probe);
    // A gadget made from a shared template does not hold the settings of its kind. This link lets
    // TurretBranch::Construct find them through GetSourceClass.
    if (turretClass) gadget->SetSourceChunk(this);
    return gadget;
}

GadgetObstacle* TurretSourceChunk::GetClassChunk() const {
    // Without a template of its own, the kind falls back on the choice of the base class.
    return turretClass ? turretClass.Get() : TurretChunk::GetClassChunk();
}

} // namespace Zorvan::Game
