/*
 * Runs a role in the home base, with its promotion rank, its animation and its saved state. The
 * class serves both for sources, which InitSource prepares, and for roles made from them, which
 * Init prepares. Cultivation, inventory and proxy are separate components that the role finds on
 * itself and to which it passes initialization, saving and loading. Ranking and drops go back to
 * the source, which the PlayerController uses to find the player's own role.
 */
#include "earlier/player/Role.h"

#include <algorithm>

#include "earlier/characters/BodyCollider.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/RoleArchive.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/wares/RoleProxy.h"
#include "earlier/wares/WareArchive.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Layers.h"
#include "framework/basics/NumberExtention.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(RoleInfo, title, description, smallHeadPicture, mediumHeadPicture, largeHeadPicture, fullHeadPicture,
              stateHeadPicture, imageIdle, imageCultivating, idleImageScale);
ZORVAN_REGISTER(RoleMovement);
ZORVAN_DESCRIBE(Role) {
    type.Required("skillTree", &Role::classSkillTree).Field("defaultPromo", &Role::initPromo);
    ZORVAN_OPTIONAL(heroSource, roleInfo, skillList, defaultSkills, quality, idleSpeed, cultivatingSpeed);
}
ZORVAN_RECORD(RoleSourceAssetGuid, source, assetId);
ZORVAN_FIELDS(RoleSourceList, roleSources, commonSkillTree, elementSkillTree);

void RoleMovement::Init(Role&) {
    collider = GetNode().GetBelow<Collider>();
    SetLayerMask(1 << Layers::Sprite | 1 << Layers::Block | 1 << Layers::Wall);
}

// Looks up only the parts that are still null, so it can run from both OnCreate and InitSource.
void Role::FindParts() {
    if (!cultivation) cultivation = Get<RoleCultivation>();
    if (!inventory) inventory = Get<RoleInventory>();
    if (!proxy) proxy = Get<RoleProxy>();
    if (!_movement) _movement = Get<RoleMovement>();
}

void Role::OnCreate() {
    HomeCharacter::OnCreate();
    FindParts();
}

// Undoes the entry that Init made in the skill tree, which would otherwise keep listing a
// destroyed role. Null entries are cleared out as well.
void Role::OnDestroy() {
    if (classSkillTree) std::erase_if(classSkillTree->roles, [&](const Role* role) { return !role || role == this; });
}

void Role::InitSource(int sourceOrder) {
    promo = initPromo;
    order = sourceOrder;
    FindParts();
    if (cultivation) cultivation->InitSource(*this);
    if (inventory) inventory->InitSource(*this);
    if (!skillList) return;
    for (ItemSource* node : skillList->nextNodes)
        if (node) node->Init();
}

// Resets the rank to its initial value, so a saved role must be read after this call, not before.
// A second call would list the role twice in its skill tree.
void Role::Init() {
    HomeCharacter::Init();
    promo = initPromo;
    if (_movement) _movement->Init(*this);
    if (proxy) proxy->Init(*this);
    if (cultivation) cultivation->Init(*this);
    if (inventory) inventory->Init(*this);
    if (classSkillTree) classSkillTree->roles.emplace_back(this);
}

void Role::Dead() { GetNode().Destroy(); }

void Role::PossessController(Controller& newController) {
    HomeCharacter::PossessController(newController);
    controller = newController.As<PlayerController>();
}

void Role::UpdateFaceDirection(Node* target) {
    if (Node* turned = target ? target : body.Get()) turned->SetRotation(Facing(faceDirection < 0));
}

void Role::UpdateAnimation() {
    if (!model.animator) return;
    // The controller is null if the role is possessed by something other than a PlayerController;
    // the role then counts as standing still.
    const Vec2 axis = controller ? controller->GetInputAxis() : Vec2(0);
    const bool isWalking = !NumberExtention::NearlyEqual(axis.x, 0) || !NumberExtention::NearlyEqual(axis.y, 0);
    model.animator->SetInteger(CharacterAnimationId::move, isWalking ? 1 : 0);
    model.animator->SetFloat(CharacterAnimationId::idleSpeed, idleSpeed);
    model.animator->SetFloat(CharacterAnimationId::attackSpeed, cultivatingSpeed);
}

void Role::SetAlive(bool value) {
    SetEnabled(value);
    if (body) body->SetActive(value);
    if (bodyCollider) bodyCollider->SetCollision(value);
}

// Compares the positions of the sources, so two roles from the same source are equal. Orders of 2
// and 7 differ by -5, which becomes -1.
int Role::CompareTo(const Role& other) const {
    return std::clamp(GetSource()->order - other.GetSource()->order, -1, 1);
}

// A valid anotherTitle takes precedence over the one in roleInfo. Without a roleInfo, anotherTitle
// is returned even if it is invalid.
const CultureText& Role::GetTitle() const {
    return anotherTitle.IsValid() || !roleInfo ? anotherTitle : roleInfo->title;
}
PromoSkillGroup* Role::GetPromoSkillGroup() const { return inventory ? inventory->promoSkillGroup : nullptr; }
// The inner limit keeps the sum from overflowing. If promoMax is 6, a rank of 5 and a value of 100
// give 5 + 6 = 11, which ends as 6.
void Role::Promote(int value) { promo = std::clamp(promo + std::clamp(value, -promoMax, promoMax), 0, promoMax); }

// Picking up a role raises the rank of the player's own role from the same source by 1, whatever
// the quality. The result is that role, not this one.
Actor* Role::Drop(ItemQuality) {
    PlayerController* player = PlayerController::GetMain();
    return player ? player->Promote(*GetSource(), 1) : nullptr;
}

void Role::SelectDungeon(int mainLevel, int subLevel) {
    dungeonMainLevel = mainLevel;
    dungeonSubLevel = subLevel;
}

// Levels count from 0, and the first one gives enemies of level 1. Main level 2 and sublevel 3
// with a coefficient of 10 give 20 + 3 + 1 = 24.
int Role::GetDungeonEnemyLevel(float mainCoeff) const {
    return PropertyValue::ToInt(static_cast<float>(dungeonMainLevel) * mainCoeff + static_cast<float>(dungeonSubLevel) +
                                1);
}

void Role::Write(RoleArchive& archive) const {
    if (const PlayerController* player = PlayerController::GetMain()) archive.source = player->GetAssetId(GetSource());
    archive.promo = promo;
    proxy->Write(archive.property);
    cultivation->Write(archive.cultivation);
    inventory->Write(archive.inventory);
}

// Doesn't look at archive.source, so the caller must already have chosen the matching role. Proxy,
// cultivation and inventory must exist, here as in Write.
void Role::Read(const RoleArchive& archive) {
    promo = ClampSaved(archive.promo, 0, promoMax, "a role's promotion");
    proxy->Read(archive.property);
    cultivation->Read(archive.cultivation);
    inventory->Read(archive.inventory);
}

} // namespace Zorvan::Game::Earlier
