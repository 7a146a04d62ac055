/*
 * Changes the opacity or size of a bullet, area or buff over a set time. On creation a component
 * registers with its ProcedureNode and disables itself, and the node's Init later calls
 * StartAffect. From then on OnFrame turns the elapsed time into progress and passes it to
 * UpdateAffect, until the duration is over. The subclasses record start values in StartAffect and
 * compute each new value from these, so changes don't add up from frame to frame.
 */
#include "earlier/procedures/ProcedureAffector.h"

#include <algorithm>

#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Time.h"
#include "framework/basics/TransformExtention.h"
#include "framework/effects/FanMesh.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ProcedureAffector, _procedure, _affectDuration, _affectSpeed, _affectCurve, _onAffectFinish, skill);
ZORVAN_FIELDS(OpaqueProcedureAffector, _renderer, _strength);
ZORVAN_RECORD(ScaleProcedureAffector::TransformScale, transform, scale);
ZORVAN_RECORD(ScaleProcedureAffector::CapsuleScale, collider, scale);
ZORVAN_RECORD(ScaleProcedureAffector::FanMeshScale, mesh, scale);
ZORVAN_FIELDS(ScaleProcedureAffector, _transforms, _capsules, _fanMeshes);

void ProcedureAffector::OnCreate() {
    if (ProcedureNode* own = _procedure ? _procedure.Get() : Get<ProcedureNode>()) own->AddAffector(*this);
    SetEnabled(false);
}

void ProcedureAffector::Init() {
    if (!skill) skill = procedure;
}

void ProcedureAffector::StartAffect() {
    SetEnabled(true);
    state = State::affect;
    const PropertyHandler* table = procedure ? procedure->propertyHandler.Get() : nullptr;
    // A stat found in the table is shared with the procedure, and its value is replaced by
    // _affectSpeed below. Without one, a private stat is made, because OnFrame does nothing while
    // this is null.
    affectorSpeed = table ? Cast<FloatPropertyNode>(table->GetItem("affectorSpeed")) : nullptr;
    if (!affectorSpeed) affectorSpeed = MakeRef<FloatPropertyNode>();
    affectorSpeed->Set(_affectSpeed);
}

void ProcedureAffector::OnFrame() {
    if (!affectorSpeed) return;
    // With a duration of 2 and a speed of 1.5, the progress after 1 second is 0.75. A duration of
    // 0 gives 1 at once and avoids a division by zero.
    const float progress = _affectDuration > 0 ? time * affectorSpeed->GetFloat() / _affectDuration : 1;
    UpdateAffect(_affectCurve.GetCurveCount() > 0 ? _affectCurve.GetValue(0, progress) : progress);
    time += Time::GetDelta();
    if (time <= _affectDuration || state != State::affect) return;
    FinishAffect();
    state = State::fade;
}

void ProcedureAffector::FinishAffect() {
    SetEnabled(false);
    _onAffectFinish.Invoke();
}

void OpaqueProcedureAffector::OnCreate() {
    ProcedureAffector::OnCreate();
    localRenderer = _renderer ? _renderer.Get() : Get<Renderer>();
}

void OpaqueProcedureAffector::StartAffect() {
    ProcedureAffector::StartAffect();
    if (localRenderer) startAlpha = localRenderer->GetMaterial().GetColor().a;
}

void OpaqueProcedureAffector::UpdateAffect(float value) {
    if (!localRenderer) return;
    Material& material = localRenderer->GetMaterial();
    Color color = material.GetColor();
    // From a start of 1 with a strength of -0.6, a value of 0.5 gives 0.7.
    color.a = std::clamp(startAlpha + _strength * value, 0.0f, 1.0f);
    material.SetColor(color);
}

void ScaleProcedureAffector::StartAffect() {
    ProcedureAffector::StartAffect();
    // Only the first call gets past this line. A later one would take sizes that are already
    // changed as the start.
    if (std::exchange(hasStartSizes, true)) return;
    for (TransformScale& entry : _transforms)
        if (entry.transform) entry.start = entry.transform->GetLocalScale();
    for (CapsuleScale& entry : _capsules)
        if (entry.collider) entry.start = entry.collider->GetSize();
    for (FanMeshScale& entry : _fanMeshes)
        if (entry.mesh) entry.start = entry.mesh->GetCircleRadius();
}

void ScaleProcedureAffector::UpdateAffect(float value) {
    for (const TransformScale& entry : _transforms)
        if (entry.transform) TransformExtention::SetScale2D(*entry.transform, entry.scale * value + entry.start);
    // A scale of 0.5 on a size of 1 gives 2 at a value of 1.
    for (const CapsuleScale& entry : _capsules)
        if (entry.collider) entry.collider->SetSize(entry.scale * 2.0f * value + entry.start);
    for (const FanMeshScale& entry : _fanMeshes)
        if (entry.mesh) entry.mesh->SetCircleRadius(entry.scale * value + entry.start);
}

} // namespace Zorvan::Game::Earlier
