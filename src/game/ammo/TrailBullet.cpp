/*
 * Runs a bullet's optional trail alongside its flight: Started emits it, Update keeps it current,
 * and Finished ends it and hides the bullet's picture. The branch passes the trail from content to
 * the leaf.
 */
#include "game/ammo/TrailBullet.h"

#include "engine/core/Describe.h"
#include "engine/render/Renderer.h"
#include "game/ammo/LineTrail.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(TrailBulletBranch, _trail);

void TrailBulletLeaf::Construct() {
    CommonBulletLeaf::Construct();
    if (trailBranch) trailBranch->OnStop().Add({GetBulletObject(), &CommonBulletBranch::Stop});
}

void TrailBulletLeaf::Init(FProbe* probe) {
    CommonBulletLeaf::Init(probe);
    // Finished hid the picture in the bullet's previous life, so a new life must show it again.
    if (trailBranch) ShowPicture(true);
}

void TrailBulletLeaf::Update(float deltaTime, FProbe* probe) {
    CommonBulletLeaf::Update(deltaTime, probe);
    if (trailBranch) trailBranch->UpdateTrail();
}

void TrailBulletLeaf::Started(FProbe* probe) {
    CommonBulletLeaf::Started(probe);
    // The bullet may already be finished after the base call. A trail emitted then would begin
    // after its own end.
    if (trailBranch && !IsFinished()) trailBranch->Emit(probe);
}

void TrailBulletLeaf::Finished(FProbe* probe) {
    // Checked before the base call, so that a repeated call does not finish the trail twice.
    if (IsFinished()) return;
    CommonBulletLeaf::Finished(probe);
    if (!trailBranch) return;
    trailBranch->Finish(probe);
    ShowPicture(false);
}

void TrailBulletLeaf::ShowPicture(bool value) {
    if (Renderer* picture = GetBodyModel() ? GetBodyModel()->primitiveComponent.Get() : nullptr)
        picture->SetEnabled(value);
}

void TrailBulletBranch::Construct() {
    CommonBulletBranch::Construct();
    if (auto* bullet = Cast<TrailBulletLeaf>(GetLeaf())) bullet->trailBranch = _trail;
}

} // namespace Zorvan::Game
