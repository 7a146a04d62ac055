/*
 * Carries out the developers' typed commands in a battle and shows stage, play time and enemy
 * count, for the live game as well as the earlier one. A command line passes through a chain of
 * handlers, each of which returns false for a name it does not take, so that the next one can try.
 * A handler that takes the name but finds no hero in a room throws CommandError, which ends the
 * chain. Each frame the texts are filled from the game that GameConfigAsset selects; in the
 * earlier game the frame also applies the debug attack power and, once, the debug inventory.
 */
#include "console/BattleDebugWindow.h"

#include "console/DebugBuildTree.h"
#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/buildings/PickupType.h"
#include "earlier/damage/Damage.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/EnemyGenerator.h"
#include "earlier/dungeon/Room.h"
#include "earlier/dungeon/RoomEnemySpawnArea.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/ItemGenerator.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "engine/ui/AnyLabel.h"
#include "game/ammo/AmmoTarget.h"
#include "game/debug/GameDebug.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/items/cards/Card.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroState.h"
#include "game/roles/heroes/HeroSurviveBehavior.h"
#include "game/screens/UserGuideWindow.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/GameSystem.h"
#include "game/spells/HurtProvider.h"

namespace Zorvan::Game::Console {

ZORVAN_DESCRIBE(BattleDebugWindow) {
    // The command "enemy" of the earlier game dereferences the field enemy without a test, so it
    // has to be among the required ones.
    ZORVAN_REQUIRED(stageText, playTimeText, enemyCountText, enemy, _userGuideMaskPanel);
    // The code copes with missing references here: without a room source the generator's own room
    // is entered, and without userInventory or buildTree SetInventory turns to its other sources.
    ZORVAN_OPTIONAL(testStageId, battleRoom, midBossRoom, bossRoom, fps, superHeroAttackPower);
    ZORVAN_OPTIONAL(useDebugInventory, userInventory, buildTree);
    ZORVAN_METHODS(Load, OpenPanel, ApplyFps, SetInventory);
}

namespace {

/// A command that opens an offer of cards or items, and the function that it calls in each game.
struct OfferCommand {
    std::string_view name;
    EChestCategory liveCategory; ///< None if the live game has no such chest.
    void (Earlier::ItemGenerator::*offer)(Earlier::Pickup*);
};

// The names must differ from those in RunLive and RunEarlier, because RunOffer is asked first and
// would hide them. An entry with None goes to the generator of the earlier game whatever the
// settings say.
constexpr OfferCommand offerCommands[] = {
    {"equip", EChestCategory::Jade, &Earlier::ItemGenerator::Equip},
    {"spell", EChestCategory::Feat, &Earlier::ItemGenerator::Spell},
    {"amulet", EChestCategory::Amulet, &Earlier::ItemGenerator::Amulet},
    {"element", EChestCategory::Elemental, &Earlier::ItemGenerator::Element},
    {"crystal", EChestCategory::Crystal, &Earlier::ItemGenerator::Crystal},
    {"stele", EChestCategory::Stele, &Earlier::ItemGenerator::Stele},
    {"plant", EChestCategory::Plant, &Earlier::ItemGenerator::Plant},
    {"rune", EChestCategory::Talisman, &Earlier::ItemGenerator::Rune},
    {"elixir", EChestCategory::Elixir, &Earlier::ItemGenerator::Elixir},
    {"stone", EChestCategory::Stone, &Earlier::ItemGenerator::Stone},
    {"shop", EChestCategory::Shop, &Earlier::ItemGenerator::Shop},
    {"enter", EChestCategory::None, &Earlier::ItemGenerator::Enter},
};

/// Returns true if the commands of the live game are used. In the live game, the debug settings can still select those
/// of the earlier game.
bool UsesLiveCommands() { return GameConfigAsset::IsRootFramework() && GameConfigAsset::Get()->debug._rootFramework; }

// Some callers use only the check and drop the result, so that a command fails with a message
// before it touches a director.
HeroBranch& RequireLiveHero() {
    HeroBranch* hero = HeroBranch::Get();
    if (!hero) throw CommandError("expected the hero to be in a room");
    return *hero;
}

} // namespace

void BattleDebugWindow::OnCreate() {
    DebugWindow::OnCreate();
    _instance = this;
}

void BattleDebugWindow::OnStart() {
    DebugWindow::OnStart();
    Load();
}

void BattleDebugWindow::Load() {
    if (Earlier::BattleGameMode::GetMain()) Earlier::Game_Deprecate::LoadUserSetting();
}

// The window passes itself to both Pause and Resume, so the two calls name the same holder.
// Without a GameSystem the panel still opens and closes, but nothing is paused.
void BattleDebugWindow::ShowDebugPanel(bool value) {
    DebugWindow::ShowDebugPanel(value);
    GameSystem* game = GameSystem::Get();
    if (game && value) game->Pause(this);
    if (game && !value) game->Resume(this);
}

// A negative fps counts as 0.
void BattleDebugWindow::ApplyFps() { Time::SetTargetFrameRate(std::max(fps, 0)); }

void BattleDebugWindow::OnFrame() {
    if (GameConfigAsset::IsRootFramework()) return ShowLiveState();
    const Earlier::BattleGameMode* battle = Earlier::BattleGameMode::GetMain();
    if (!battle) return;
    if (battle->hero) {
        // Set anew in each frame while the hero exists. A power of 50 gives a scale of 150; 1 or
        // less leaves the scale alone.
        if (superHeroAttackPower > 1)
            battle->hero->GetProxy()->GetHeroProp().attackScale->Set(superHeroAttackPower + 100);
        // The flag is set before the call and only once a hero exists, so this happens in the
        // first frame with a hero and not again, even if SetInventory finds nothing to change.
        if (!std::exchange(hasSetInventory, true)) SetInventory();
    }
    if (battle->GetRoom()) ShowEarlierState(*battle);
}

// Without a hero the texts keep what they showed last. With one, the directors, the current stage
// and the game mode are taken to exist and are not tested.
void BattleDebugWindow::ShowLiveState() {
    if (!HeroBranch::Get()) return;
    const EnemyDirectorLeaf& enemies = *EnemyDirectorLeaf::Get();
    enemyCountText->SetText(Format("{0:0.#}/{1:0.#}", enemies.GetEnemySupply(), enemies.GetEnemySupplyMax()));
    stageText->SetText(StageDirectorLeaf::Get()->GetCurrentStage()->GetArenaTitle());
    ShowPlayTime(DungeonGameModeBranch::Get()->GetPlayedTime());
}

void BattleDebugWindow::ShowEarlierState(const Earlier::BattleGameMode& battle) {
    // The stage is shown counted from 1, but commands count it from 0: what reads "1-3" here is
    // opened with "open 0 3".
    stageText->SetText(Format("{0}-{1}", battle.roomGenerator->stageId + 1, battle.roomGenerator->roomId));
    if (battle.hero) ShowPlayTime(battle.GetGamePlayedTime());
    const Earlier::RoomEnemySpawnArea* area = battle.enemyGenerator ? battle.enemyGenerator->spawnArea.Get() : nullptr;
    enemyCountText->SetText(area ? Format("{0}/{1}", area->CountLivingSupply(), area->maxLivingSupply) : "");
}

// Fractions of a second are cut off, and the hours start again at 0 after a day: 3725.9 s gives
// 01:02:05, and 90000 s gives 01:00:00.
void BattleDebugWindow::ShowPlayTime(float seconds) {
    const int whole = static_cast<int>(seconds);
    playTimeText->SetText(Format("{0:D2}:{1:D2}:{2:D2}", whole / 3600 % 24, whole / 60 % 60, whole % 60));
}

void BattleDebugWindow::Run(const CommandLine& line) {
    if (line.GetCommand() == "userGuide") {
        RequireBattle().canvas->userGuideWindow->ShowGuide(_userGuideMaskPanel)->PlayNext();
        return;
    }
    // The order decides who gets a name that both games know. "clear" ends the arena of the live
    // game if that is running, and reaches RunEarlier only if RunLive has returned false.
    // ExecuteDone is left out if no handler takes the command.
    if (RunItemCommand(line) || RunOffer(line) || RunLive(line) || RunEarlier(line)) ExecuteDone();
}

// Callers may use the hero and the room without a test. A battle that is being left is refused
// too, even though both may still exist.
Earlier::BattleGameMode& BattleDebugWindow::RequireBattle() {
    auto& battle = RequireEarlier<Earlier::BattleGameMode>();
    if (!battle.hero || !battle.GetRoom() || battle.IsLeaving())
        throw CommandError("expected the hero to be in a room");
    return battle;
}

bool BattleDebugWindow::RunOffer(const CommandLine& line) {
    const auto* command = std::ranges::find(offerCommands, line.GetCommand(), &OfferCommand::name);
    if (command == std::end(offerCommands)) return false;
    if (UsesLiveCommands() && command->liveCategory != EChestCategory::None) {
        RequireLiveHero();
        GameDebugLeaf::Get()->GenerateCard(command->liveCategory);
    } else {
        (*RequireBattle().itemGenerator.*command->offer)(nullptr);
    }
    return true;
}

// "clear", "open" and "midBoss" need only the live game. "user", "enemy" and "suicide" also need
// UsesLiveCommands; otherwise they fall through to RunEarlier, as "final" and "boss" do in any
// case.
bool BattleDebugWindow::RunLive(const CommandLine& line) {
    if (!GameConfigAsset::IsRootFramework()) return false;
    const std::string_view command = line.GetCommand();
    const FGameDebugSetting& setting = GameConfigAsset::Get()->debug;
    if (command == "clear") {
        RequireLiveHero();
        StageDirectorLeaf::Get()->GetCurrentStage()->FinishArena();
    } else if (command == "open") {
        // Stage and arena come from the debug settings; numbers typed after the command are not
        // read here.
        GameDebugLeaf::Get()->JumpCombatArea(setting.dungeon.stageId, setting.dungeon.arenaId);
    } else if (command == "midBoss") {
        GameDebugLeaf::Get()->JumpMiddleBossArea();
    } else if (command == "user" && UsesLiveCommands()) {
        RequireLiveHero();
        for (CardChunk* card : setting._chest.cardClasses) card->LoadData();
        CardDirectorLeaf::Get()->Generate(setting._chest.cardClasses, nullptr);
    } else if (command == "enemy" && UsesLiveCommands()) {
        GameDebugLeaf::Get()->SpawnDebugEnemy();
    } else if (command == "suicide" && UsesLiveCommands()) {
        HeroBranch& hero = RequireLiveHero();
        // One point more than full health, such as 81 for a maximum of 80, so that the amount does
        // not depend on how much is left.
        const float points = hero.GetHeroState()->GetHealthMax() + 1;
        hero.GetHeroSurvive()->Hurt(HurtProviderSourceBranch::CreateHurtContext(&hero, points));
    } else {
        return false;
    }
    return true;
}

bool BattleDebugWindow::RunEarlier(const CommandLine& line) {
    const std::string_view command = line.GetCommand();
    // Takes the stage from the first word after the command, or the usual one if nothing follows.
    const auto getStage = [&](int usual) { return line.HasWord(1) ? line.GetNumber(1, "a stage") : usual; };
    if (command == "user") {
        RequireBattle().itemGenerator->User(nullptr);
    } else if (command == "final") {
        OfferFinal(line.GetWord(1, "Weapon, Suite, Plant or Exp"));
    } else if (command == "clear") {
        RequireBattle().roomGenerator->KillStage();
    } else if (command == "enemy") {
        RequireBattle().enemyGenerator->SummonSpawn(*enemy, Vec3(0));
    } else if (command == "open") {
        const int stage = getStage(testStageId.x);
        // A typed stage asks for a typed room as well, so that a typed stage is never combined
        // with the room of testStageId.
        OpenRoom(battleRoom, stage, line.HasWord(1) ? line.GetNumber(2, "a room") : testStageId.y);
    } else if (command == "midBoss") {
        OpenBossRoom(midBossRoom, getStage(0));
    } else if (command == "boss") {
        // The usual stage is the last: with 5 stages, number 4.
        OpenBossRoom(bossRoom, getStage(RequireBattle().roomGenerator->GetStageCount() - 1));
    } else if (command == "suicide") {
        Earlier::HeroProxySkill& body = *RequireBattle().hero->GetProxy();
        body.Hurt(*MakeRef<Earlier::Damage>(body.health.max + 1));
    } else {
        return false;
    }
    return true;
}

void BattleDebugWindow::OfferFinal(const std::string& kind) {
    using enum Earlier::PickupType;
    constexpr std::pair<std::string_view, Earlier::PickupType> kinds[] = {
        {"Weapon", finalWeapon}, {"Suite", finalSuite}, {"Plant", finalPlant}, {"Exp", finalExp}};
    Earlier::ItemGenerator& generator = *RequireBattle().itemGenerator;
    for (const auto& [name, pickupType] : kinds)
        if (name == kind) generator.Final(pickupType);
}

void BattleDebugWindow::OpenRoom(Earlier::Room* roomSource, int stageId, int roomId) {
    const Earlier::BattleGameMode& battle = RequireBattle();
    Earlier::RoomGenerator& rooms = *battle.roomGenerator;
    // Checked before anything changes, so a wrong number leaves the hero visible and the current
    // room as it is.
    if (!rooms.GetRoomScene(stageId, roomId)) throw CommandError("expected a stage and a room of this run");
    battle.hero->SetModelVisible(false);
    // Starts at the lower of the current and the wanted stage, so going back is covered too: from
    // stage 2 to stage 1 of 4, stages 1, 2 and 3 are preloaded.
    for (int stage = std::min(rooms.stageId, stageId); stage < rooms.GetStageCount(); ++stage)
        rooms.PreloadStageRooms(stage);
    // A given source is entered at once under the wanted numbers. Without one, EnterRoom is a
    // routine and does its work only when started.
    if (roomSource)
        rooms.EnterRoom(*roomSource, stageId, roomId);
    else
        StartRoutine(rooms.EnterRoom(stageId, roomId));
}

void BattleDebugWindow::OpenBossRoom(Earlier::Room* roomSource, int stageId) {
    OpenRoom(roomSource, stageId, RequireBattle().roomGenerator->GetBossRoomId(stageId));
}

// Without useDebugInventory the generator gets the hero's own inventory back. Otherwise buildTree
// comes before userInventory, and that before a HeroInventory found through Get. The last two are
// applied only while the generator still uses the hero's inventory.
void BattleDebugWindow::SetInventory() {
    const Earlier::BattleGameMode* battle = Earlier::BattleGameMode::GetMain();
    if (!battle || !battle->hero) return;
    Earlier::ItemGenerator& generator = *battle->itemGenerator;
    const bool usesHeroInventory = generator.inventory == battle->hero->inventory;
    auto* debugInventory = userInventory ? userInventory.Get() : Get<Earlier::HeroInventory>();
    if (!useDebugInventory) {
        if (!usesHeroInventory) generator.SetInventory(battle->hero->inventory);
    } else if (buildTree) {
        BuildTree();
    } else if (usesHeroInventory && debugInventory) {
        generator.SetItemList(*debugInventory);
    }
}

// Relies on SetInventory having found a battle. The inventory is a component and needs a node, so
// a holder is made for it and destroyed after the generator has received the items.
void BattleDebugWindow::BuildTree() {
    Node& holder = Node::Make("Build Tree");
    auto& inventory = holder.Add<Earlier::HeroInventory>();
    buildTree->Fill(inventory);
    Earlier::BattleGameMode::GetMain()->itemGenerator->SetItemList(inventory);
    holder.Destroy();
}

} // namespace Zorvan::Game::Console
