#include "tree/emitter/Chamber.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(ChamberPropertyLeaf) {}
ZORVAN_DESCRIBE(ChamberLeaf) {}
void FRevolveChamberHighDefine::Describe(RecordBuilder<FRevolveChamberHighDefine>& record) {
    record.Field("emitCount", &FRevolveChamberHighDefine::emitCount);
    record.Field("muzzleCount", &FRevolveChamberHighDefine::muzzleCount);
}
ZORVAN_DESCRIBE(FRevolveChamberData) {
    type.Field("emitCount", &FRevolveChamberData::emitCount);
    type.Field("muzzleCount", &FRevolveChamberData::muzzleCount);
    type.Field("high", &FRevolveChamberData::high);
}
ZORVAN_DESCRIBE(RevolveChamberPropertyLeaf) {}
ZORVAN_DESCRIBE(ExpressRevolveChamberPropertyLeaf) {}
ZORVAN_DESCRIBE(RevolveChamberLeaf) {}
ZORVAN_DESCRIBE(ChamberBranch) {}
ZORVAN_DESCRIBE(RevolveChamberBranch) {}
ZORVAN_DESCRIBE(ChamberSourceBranch) {}
ZORVAN_DESCRIBE(RevolveChamberSourceBranch) { type.Field("revolve", &RevolveChamberSourceBranch::revolve); }

void RevolveChamberPropertyLeaf::SetChamber(RevolveChamberLeaf* chamber) {
    chamber->SetRevolveProperty(this);
    defineData = chamber->GetDefine();
}

void ExpressRevolveChamberPropertyLeaf::Construct() {
    RevolveChamberPropertyLeaf::Construct();
    emitCountAttributeLeaf->SetInitial(static_cast<float>(GetDefine()->emitCount));
    muzzleCountAttributeLeaf->SetInitial(static_cast<float>(GetDefine()->muzzleCount));
}

RevolveChamberLeaf::RevolveChamberLeaf() { SetRevolveProperty(New<RevolveChamberPropertyLeaf>()); }

void RevolveChamberLeaf::SetRevolveProperty(RevolveChamberPropertyLeaf* value) {
    revolvePropertyPointer = value;
    SetProperty(value);
}

void RevolveChamberLeaf::Construct() {
    ChamberLeaf::Construct();
    revolvePropertyPointer->SetDefine(defineData);
}

void RevolveChamberLeaf::Emit(FProbe* probe) {
    nextMuzzleCount = revolvePropertyPointer->GetMuzzleCount(probe);
    int shots = revolvePropertyPointer->GetEmitCount(probe);
    if (shots == 0) shots = nextMuzzleCount;
    for (int i = 0; i < shots; ++i) {
        ExecuteEmit(GetBand(), GetWidth(), probe);
        Revolve(probe);
    }
}

RevolveChamberLeaf* RevolveChamberSourceBranch::Create(FRevolveChamberData* define, SkillLeaf* leaf) {
    auto* chamber = New<RevolveChamberLeaf>();
    chamber->SetDefine(define);
    chamber->SetObject(leaf ? leaf->GetObject() : nullptr);
    chamber->Construct();
    return chamber;
}

} // namespace Zorvan::Game
