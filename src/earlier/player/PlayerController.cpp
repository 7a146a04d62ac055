/*
 * Holds the player's roles, captain and inventories, loads and saves their archives, and turns
 * input into movement of the playing role. The roles in the content are sources: they serve as
 * keys and are copied to make the roles that the player holds. PreLoad must run before PostLoad,
 * since it registers the asset ids by which sources are found. SelectPlayingRole then activates
 * one copy and possesses it; without a playing role, OnFrame does nothing. A role counts as held
 * from a promo of 1.
 */
#include "earlier/player/PlayerController.h"

#include <algorithm>

#include "earlier/buildings/CultivationTrigger.h"
#include "earlier/drops/GachaArchiveFile.h"
#include "earlier/drops/GachaMachine.h"
#include "earlier/dungeon/HomeRoom.h"
#include "earlier/home/Captain.h"
#include "earlier/player/ClassSkillTree.h"
#include "earlier/player/PlayerInventoryArchiveFile.h"
#include "earlier/player/PlayerProxy.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleArchive.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/shell/EarlierCameraMovement.h"
#include "earlier/shell/GamePlayer.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/HomeGameMode.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Veil.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/FindOrNone.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(PlayerController) {
    type.Required("defaultRole", &PlayerController::defaultRoleSource);
    // Required, because loading walks this list without a null check. The captain may be absent.
    ZORVAN_REQUIRED(_roleSourceList);
    ZORVAN_OPTIONAL(_captainSource);
}

namespace {

void TakePlaceOf(const Component& figure, const Node& place) {
    figure.GetNode().SetPositionAndRotation(place.GetPosition(), place.GetRotation());
}

} // namespace

PlayerController::PlayerController()
    : skillInventory(New<SkillInventory>()), roleArchiveFile(New<RoleArchiveFile>()),
      inventoryArchiveFile(New<PlayerInventoryArchiveFile>()), gachaArchiveFile(New<GachaArchiveFile>()) {}

PlayerController* PlayerController::GetMain() { return Game_Deprecate::GetPlayerController(); }

void PlayerController::OnCreate() {
    CharacterPlayerController::OnCreate();
    playerInventory = Get<PlayerInventory>();
    playerProxy = Get<PlayerProxy>();
}

void PlayerController::OnFrame() {
    // The interact key is ignored for this long after a conversation. Players press it about twice a second to read,
    // and often once more after the end.
    constexpr double SecondsAfterTalk = 0.7;
    if (!playingRole) return;
    // Rest is called on each blocked frame, so the delay counts from the last of them.
    if (waiting || Veil::IsAnyShown()) return Rest(SecondsAfterTalk);
    IdleAxis();
    CharacterPlayerController::OnFrame();
    const Vec2 axis = GetInputAxis();
    if (_movement) _movement->Move2D(axis, _movement->GetSpeed());
    // Move2D has already received the zero axis, so the role can stop. Returning here keeps its
    // last facing and avoids normalizing a zero vector.
    if (SamePlace(axis, Vec2(0))) return;
    playingRole->SetAimDirection(Normalized(axis));
    playingRole->UpdateFaceDirection();
}

void PlayerController::OnPossess() {
    CharacterPlayerController::OnPossess();
    if (!playingRole) return;
    _movement = playingRole->Get<RoleMovement>();
    const HomeGameMode* home = HomeGameMode::GetMain();
    // Outside the home there is no home mode. The movement is already set by then, and only the
    // camera and joystick are left alone.
    if (!home) return;
    if (home->cameraMovement) home->cameraMovement->SetRole(playingRole);
    if (home->canvas && home->canvas->homeWindow) SetJoystick(home->canvas->homeWindow->GetJoystick());
}

void PlayerController::PreLoad() {
    int order = 0;
    for (const RoleSourceAssetGuid& entry : _roleSourceList->roleSources) {
        entry.source->InitSource(order++);
        RegisterRole(*entry.source, entry.assetId);
    }
    // Must follow the loop, which fills the dictionary that GetAssetId reads. The default role
    // therefore has to be in the source list. The id holds until Read finds another in the
    // archive.
    playingRoleId = GetAssetId(defaultRoleSource);
}

void PlayerController::PostLoad() {
    const Account& account = Game_Deprecate::GetCurrentAccount();
    // The order matters: the inventories are initialized before their archive is loaded into them,
    // and the role archive comes last, when the role copies and skill bags exist.
    InitInventories();
    inventoryArchiveFile->inventory = playerInventory;
    inventoryArchiveFile->path = ArchiveSystem::GetInventoryPath(account);
    inventoryArchiveFile->Load();
    InitRoleList();
    InitSkillList();
    roleArchiveFile->SetPlayerController(*this);
    roleArchiveFile->path = ArchiveSystem::GetRolePath(account);
    roleArchiveFile->Load();
}

Role* PlayerController::SpawnBattleRole(Role& source) {
    InitInventories();
    // Only the class of this one role gets a skill bag, while PostLoad creates bags for the
    // classes of all listed roles.
    InitSkillTree({source.classSkillTree});
    // The copy is not entered in `roles`, so GetRole does not find it and SaveRoles does not count
    // it. initPromo is set before Init, which SpawnRole does not do.
    Role& role = CopyRole(source);
    role.initPromo = 1;
    role.Init();
    role.SetAlive(false);
    return &role;
}

void PlayerController::InitInventories() {
    ParseClassSkillRoles();
    playerInventory->Init(*this);
    skillInventory->Init(*this);
}

void PlayerController::ParseClassSkillRoles() {
    for (const RoleSourceAssetGuid& entry : _roleSourceList->roleSources)
        CollectionExtention::AddUnique(classSkillRoleDict[entry.source->classSkillTree], entry.source);
}

void PlayerController::InitRoleList() {
    if (_captainSource) captain = SpawnCaptain(*_captainSource);
    for (const RoleSourceAssetGuid& entry : _roleSourceList->roleSources) {
        Role& role = AddRole(*entry.source);
        // Happens before PostLoad loads the role archive, so the default role is already held at
        // that point.
        if (entry.source == defaultRoleSource) role.promo = 1;
    }
}

void PlayerController::InitSkillList() {
    // Roles can share a class. Three roles of two classes give two trees, and so two bags instead
    // of three.
    std::vector<ClassSkillTree*> trees;
    for (const RoleSourceAssetGuid& entry : _roleSourceList->roleSources)
        CollectionExtention::AddUnique(trees, entry.source->classSkillTree.Get());
    InitSkillTree(trees);
    playerInventory->skill->PostLoad();
}

void PlayerController::InitSkillTree(const std::vector<ClassSkillTree*>& trees) {
    for (ClassSkillTree* tree : trees) {
        if (!tree) continue;
        auto* bag = NewOwned<ClassSkillInventoryBag>(skillInventory);
        bag->Init(*skillInventory);
        bag->Parse(*tree);
    }
    skillInventory->commonSkillBag->Parse(_roleSourceList->commonSkillTree);
    skillInventory->elementSkillBag->Parse(_roleSourceList->elementSkillTree);
}

void PlayerController::InitCaptain() {
    const HomeGameMode* home = HomeGameMode::GetMain();
    const HomeRoom* room = home && home->stage ? home->stage->room.Get() : nullptr;
    // The captain appears only if the room has a cushion trigger. If that trigger has no slot, he
    // is activated where he stands.
    if (!captain || !room || !room->cushionTrigger) return;
    if (const Node* cushion = room->cushionTrigger->cushionSlot) TakePlaceOf(*captain, *cushion);
    captain->SetAlive(true);
}

void PlayerController::LoadGacha() {
    // The machine belongs to the home, so this archive is not loaded in PostLoad but once the home
    // mode has its machine.
    const HomeGameMode* home = HomeGameMode::GetMain();
    if (!home || !home->gachaMachine) return;
    gachaArchiveFile->SetGachaMachine(*home->gachaMachine);
    gachaArchiveFile->path = ArchiveSystem::GetGachaPath(Game_Deprecate::GetCurrentAccount());
    gachaArchiveFile->Load();
}

void PlayerController::SaveRoles() {
    // With no roles in the list, as after ClearRoleList, nothing is written, so the saved roles
    // are not replaced by an empty list.
    if (std::ranges::any_of(roles, [](const Role* role) { return role != nullptr; })) roleArchiveFile->Save();
}

void PlayerController::SaveInventory() { inventoryArchiveFile->Save(); }

void PlayerController::SaveGacha() {
    gachaArchiveFile->PayFor(*inventoryArchiveFile);
    gachaArchiveFile->Save();
}

void PlayerController::SavePaidGrowth() {
    SaveRoles();
    // The roles are saved first. PayFor then links the two files before the inventory is written,
    // just as SaveGacha calls it before its own save.
    inventoryArchiveFile->PayFor(*roleArchiveFile);
    SaveInventory();
}

void PlayerController::SaveAll() {
    SaveRoles();
    SaveInventory();
    if (GamePlayer* player = Game_Deprecate::GetDefaultPlayer()) player->Save();
}

void PlayerController::Read(const PlayerRoleArchive& archive) {
    if (!archive.playing.empty()) playingRoleId = archive.playing;
}

void PlayerController::Write(PlayerRoleArchive& archive) const {
    // A controller that was created in a dungeon has no playing role, and must not overwrite the saved one.
    if (playingRole || archive.playing.empty()) archive.playing = playingRoleId;
}

void PlayerController::SetAtHome(bool isAtHome) {
    SetAlive(isAtHome);
    if (captain) captain->SetAlive(isAtHome);
    if (playingRole) playingRole->SetAlive(isAtHome);
}

void PlayerController::Dead() {
    ClearRoleList();
    GetNode().Destroy();
}

void PlayerController::ClearRoleList() {
    if (captain) captain->Dead();
    // Each list is emptied before its roles die, so a role's death cannot change the list being
    // walked. Dropped roles are included because they still exist as objects.
    for (std::vector<Ptr<Role>>* list : {&roles, &droppedRoles})
        for (Role* role : std::exchange(*list, {}))
            if (role) role->Dead();
}

void PlayerController::RegisterRole(Role& source, const std::string& assetId) {
    // The two maps mirror each other, one from id to source and one back, and must be changed
    // together.
    assetIdRoleDict[assetId] = &source;
    roleAssetIdDict[&source] = assetId;
}

Role* PlayerController::GetRoleSource(const std::string& assetId) const { return FindOrNone(assetIdRoleDict, assetId); }
std::string PlayerController::GetAssetId(const Role* source) const { return FindOrNone(roleAssetIdDict, source); }

Role* PlayerController::GetRole(const Role* source) const {
    const auto found =
        std::ranges::find_if(roles, [&](const Role* role) { return role && role->GetSource() == source; });
    return found == roles.end() ? nullptr : found->Get();
}

std::vector<Role*> PlayerController::GetUsableRoles() const {
    std::vector<Role*> held;
    for (Role* role : roles)
        if (role && role->promo >= 1) held.push_back(role);
    return held;
}

Hero* PlayerController::GetHeroSource() const { return playingRole ? playingRole->heroSource.Get() : nullptr; }

void PlayerController::SelectPlayingRole(std::string id) {
    Role* role = GetRole(GetRoleSource(id));
    if (!role || role->promo < 1) {
        Log::Warning("The player does not hold the role '", id, "', and plays the first one instead");
        role = GetRole(defaultRoleSource);
        // If a copy of the default role exists with promo 0, it is promoted with the value 1. If
        // there is none, Promote creates it and passes 0.
        if (!role || role->promo < 1) role = Promote(*defaultRoleSource, role ? 1 : 0);
    }
    // Stored even if the role does not change, so that an unknown id from the archive is replaced
    // by the id of the role really played.
    playingRoleId = GetAssetId(role->GetSource());
    Role* previous = std::exchange(playingRole, role);
    if (previous == role) return;
    if (previous) {
        // The new role takes over the position before it is activated, so it appears where the
        // previous one stood.
        TakePlaceOf(*role, previous->GetNode());
        previous->SetAlive(false);
    }
    role->SetAlive(true);
    Possess(*role);
}

Role* PlayerController::Promote(Role& source, int value) {
    Role* role = GetRole(&source);
    if (!role) role = &AddRole(source);
    // Read before the promotion, which can raise promo above 0. Going from 0 to 1 mounts the
    // role's own weapon; going from 1 to 2 only calls GetOwnWeapon and mounts nothing here.
    const bool isNew = role->promo == 0;
    role->Promote(value);
    RegisterPromo(*role, isNew);
    return role;
}

void PlayerController::RegisterPromo(Role& role, bool isNew) {
    if (role.promo > 0) {
        if (isNew)
            role.inventory->MountOwnWeapon();
        else
            role.inventory->GetOwnWeapon();
        return;
    }
    // A role that still has no promo leaves the list, but is kept in droppedRoles so that
    // ClearRoleList can end it later. The check on erase prevents a second entry.
    if (std::erase(roles, &role) > 0) droppedRoles.emplace_back(&role);
}

Role& PlayerController::CopyRole(Role& source) {
    Role& role = Instantiate(source, GetNode().GetPosition(), GetNode().GetRotation());
    role.SetSource(&source);
    return role;
}

Role& PlayerController::AddRole(Role& source) {
    Role* role = SpawnRole(source);
    roles.emplace_back(role);
    // Roles that compare as equal keep the order in which they were added. Sorting moves the list
    // entries, so the result is returned through the pointer and not by position.
    std::ranges::stable_sort(roles, [](const Role* a, const Role* b) { return a->CompareTo(*b) < 0; });
    return *role;
}

Role* PlayerController::SpawnRole(Role& source) {
    Role& role = CopyRole(source);
    role.Init();
    role.SetAlive(false);
    // Keeps the copy when the scene changes. It stays inactive until it is selected.
    Scenes::Keep(role.GetNode());
    return &role;
}

Captain* PlayerController::SpawnCaptain(Captain& source) {
    Captain& figure = Instantiate(source, GetNode().GetPosition(), GetNode().GetRotation());
    figure.source = &source;
    figure.Init();
    // Like a new role, the captain starts inactive; InitCaptain or SetAtHome activates him.
    figure.SetAlive(false);
    Scenes::Keep(figure.GetNode());
    return &figure;
}

} // namespace Zorvan::Game::Earlier
