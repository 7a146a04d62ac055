/*
 * Runs a dungeon visit from loading to departure. OnCreate gathers and initialises the parts, then
 * InitGame settles which role plays and starts the room generation. GameStart later turns that
 * role into a hero through BornHero, which hands the hero to the player, the controller, the
 * camera and the listeners. Fights switch on in BattleStart and off in BattleFinish, which winning
 * and losing both pass through. The steps share battleRole, heroSource and hero, which have to be
 * filled in that order.
 */
#include "earlier/dungeon/BattleGameMode.h"

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/buildings/PickupGenerator.h"
#include "earlier/drops/FinalGenerator.h"
#include "earlier/dungeon/EnemyGenerator.h"
#include "earlier/dungeon/Room.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/guide/BattleCinema.h"
#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/items/ItemGenerator.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "earlier/shell/EarlierCameraMovement.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/accounts/AccountEntrance.h"
#include "game/screens/LoadingWindow.h"
#include "game/shell/GameConfig.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(BattleGameMode) {
    ZORVAN_REQUIRED(cameraMovement, battleWindow, cinema, _playerControllerSource, _newPlayerRole);
    ZORVAN_OPTIONAL(itemGenerator, finalGenerator, pickupGenerator, enemyGenerator, roomGenerator, canvas);
}

BattleGameMode* BattleGameMode::GetMain() { return Game_Deprecate::GetBattleGameMode(); }

Pawn* BattleGameMode::GetCharacter() const { return hero; }

CameraMovement* BattleGameMode::GetMainCamera() const { return cameraMovement; }

SoundPlayer* BattleGameMode::GetClickSoundPlayer() const { return canvas ? canvas->clickSoundPlayer.Get() : nullptr; }

LoadingWindow* BattleGameMode::GetLoadingWindow() const { return canvas ? canvas->loadingWindow.Get() : nullptr; }

Room* BattleGameMode::GetRoom() const { return roomGenerator ? roomGenerator->room.Get() : nullptr; }

Node* BattleGameMode::GetPlayerStart() const { return GetRoom() ? GetRoom()->playerStart.Get() : nullptr; }

// The subtraction is done in double and the result is narrowed afterwards, so a large clock value
// costs little precision. Before BornHero sets gameStartTime it is 0, and the result is the whole
// of Time::GetNow().
float BattleGameMode::GetGamePlayedTime() const { return static_cast<float>(Time::GetNow() - gameStartTime); }

void BattleGameMode::OnCreate() {
    if (GameConfigAsset::IsRootFramework()) return;
    Game_Deprecate::Start();

    const auto findBelow = [this]<class Part>(Ptr<Part>& part) {
        if (!part) part = GetNode().GetBelow<Part>();
    };
    if (!controller) controller = GetNode().GetBelow<HeroController>();
    findBelow(itemGenerator);
    findBelow(finalGenerator);
    findBelow(pickupGenerator);
    findBelow(enemyGenerator);
    findBelow(roomGenerator);
    findBelow(canvas);

    if (finalGenerator) finalGenerator->Init(this);
    if (pickupGenerator) pickupGenerator->Init(*this);
    if (roomGenerator) roomGenerator->Init(*this);
    if (canvas) {
        canvas->Init(this);
        // The loading screen opens before InitGame, because InitGame starts the room generation
        // that leads to GameStart and LoadFinished.
        canvas->OpenLoad();
    }
    InitGame();
}

// A controller that already exists brings its playingRole, otherwise CreatePlayerController makes
// the controller and the role. If battleRole ends up null, GameStart spawns no hero.
void BattleGameMode::InitGame() {
    ZorvanGameModeBase::InitGame();
    _playerController = Game_Deprecate::GetPlayerController();
    if (_playerController)
        battleRole = _playerController->playingRole;
    else
        CreatePlayerController();
    InitRole(battleRole);
    // heroSource must be set by now, because GameStart spawns the hero from it once the first room
    // has loaded.
    if (roomGenerator) roomGenerator->StartGenerate();
}

void BattleGameMode::CreatePlayerController() {
    // Enough fate (a currency) for a trial. It is never saved, since this controller has loaded no inventory.
    constexpr int TrialFate = 9999;
    GamePlayer& player = *Game_Deprecate::GetDefaultPlayer();
    const bool isNew = player.IsNewStage();
    _playerController = &Instantiate(*_playerControllerSource);
    player.playerController = _playerController;
    if (!isNew) _playerController->playerInventory->AddFate(TrialFate);
    if (Role* source = isNew ? _newPlayerRole.Get() : Cast<Role>(character.Get()))
        battleRole = _playerController->SpawnBattleRole(*source);
}

void BattleGameMode::InitRole(Role* role) {
    if (role) heroSource = role->heroSource;
    if (canvas) canvas->GameStart();
}

void BattleGameMode::GameStart() {
    constexpr int FirstBattleHealth = 1000;
    if (canvas) canvas->LoadFinished();
    Game_Deprecate::GetUserSetting().uiLayoutSetting.Apply();
    if (battleRole) BornHero(0);
    // BornHero has to run first, since it sets hero. The lines below serve a new player's first
    // battle.
    if (!hero || !Game_Deprecate::GetDefaultPlayer()->IsNewStage()) return;
    hero->proxySkill->SetHealthMax(FirstBattleHealth);
    cinema->PlayFirstBattleCinema();
}

void BattleGameMode::BornHero(int playerId) {
    if (GameConfigAsset::IsRootFramework() || !heroSource) return;
    gameStartTime = Time::GetNow();
    hero = &Instantiate(*heroSource);
    // The role, the player and the template are assigned before Init and Born, so both can read
    // them.
    hero->role = battleRole;
    hero->playerId = playerId;
    hero->source = heroSource;
    hero->Init();
    hero->Born();

    if (itemGenerator) itemGenerator->Init(hero, this);
    // playerId is used as an index, so it must belong to an existing player. The player and the
    // controller get the hero before InvokeHeroBorn, so listeners find it already registered and
    // possessed.
    Game_Deprecate::GetPlayers().at(static_cast<std::size_t>(playerId))->SetHero(hero);
    if (controller) controller->Possess(*hero);
    InvokeHeroBorn(hero);
    cameraMovement->SetHero(hero);
    if (itemGenerator) itemGenerator->SetInventory(hero->inventory);
}

void BattleGameMode::BattleStart() {
    // The flag changes before the events and the proxy call, so whatever they run sees the new
    // state. BattleFinish has a counterpart for each step except onEnableInteractive, which it
    // does not raise.
    isBattling = true;
    onEnableInteractive.Invoke(false);
    if (hero) hero->GetProxy()->StartBattle();
    onBuffSetBattle.Invoke(true);
}

void BattleGameMode::BattleFinish() {
    isBattling = false;
    if (hero) hero->GetProxy()->StopBattle();
    onBuffSetBattle.Invoke(false);
}

void BattleGameMode::WinBattle() {
    // Without a pickup generator leadsOn is false, and the room moves on by itself.
    const bool leadsOn = pickupGenerator && pickupGenerator->Generate();
    BattleFinish();
    // MoveNext may start the next fight, so BattleFinish has to come first.
    if (Room* room = GetRoom(); room && !leadsOn) room->MoveNext();
}

void BattleGameMode::GameDefeat() {
    BattleFinish();
    if (enemyGenerator) enemyGenerator->PauseGenerate();
}

void BattleGameMode::GameReborn() {
    // StageClear ignores further calls until the next StartGenerate, so restarting a cleared fight
    // would leave a battle that cannot be won.
    if (enemyGenerator && enemyGenerator->IsStageCleared()) return;
    BattleStart();
    if (enemyGenerator) enemyGenerator->ResumeGenerate();
}

void BattleGameMode::FinishBattle() {
    if (IsLeaving()) return;
    // The guide advances before QuitBattle, which asks IsNewStage again to choose between the
    // title and home.
    if (GamePlayer& player = *Game_Deprecate::GetDefaultPlayer(); player.IsNewStage()) {
        player.userGuide.FinishStage(UserGuide::FirstBattle);
        player.userGuide.StartStage(UserGuide::FirstHome);
        player.Save();
    }
    QuitBattle();
}

void BattleGameMode::QuitBattle() {
    constexpr float MusicFadeSeconds = 0.5f, LoadingSeconds = 1;
    if (IsLeaving()) return;
    if (_playerController) _playerController->CancelHero();
    if (hero) hero->Kill();
    StopMusic(MusicFadeSeconds);
    if (Game_Deprecate::GetDefaultPlayer()->IsNewStage()) {
        LeaveFor(EarlierScene::Title, LoadingWindow::enterTitlePercent, 0);
        Game_Deprecate::GetAccountEntrance().Logout();
    } else {
        LeavePausedFor(EarlierScene::Home, LoadingWindow::enterHomePercent, LoadingSeconds);
    }
}

void BattleGameMode::InvokeHeroBorn(Hero* bornHero) {
    onHeroBorn.Invoke(bornHero);
    onHeroStateChanged.Invoke(bornHero);
}

void BattleGameMode::InvokeHeroDead(Hero* deadHero, Damage* damage) {
    // Listeners run before GameDefeat, so for a death during a fight they still see isBattling as
    // true.
    onHeroDead.Invoke(deadHero, damage);
    GameDefeat();
}

} // namespace Zorvan::Game::Earlier
