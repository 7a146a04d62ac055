/*
 * Sets up a practice run and keeps its enemies coming back. LoadRun replaces the player's state
 * with a new one and picks the hero; BeginRun spawns that hero, grants the cards, starts the fight
 * and invites the guests. Each accepted guest gets a seat, and OnFrame watches the seats and fills
 * an empty one when its wait is over.
 */
#include "game/practice/PracticeMode.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "game/accounts/AccountProcessor.h"
#include "game/cultivation/CultivateState.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/dungeon/directors/EnemyDirector.h"
#include "game/dungeon/directors/HeroDirector.h"
#include "game/items/cards/Card.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemyGrade.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FPracticeGuestData, kind, grade, place);
ZORVAN_FIELDS(PracticeModeBranch, heroClass, playerStart, cards, guests, rest);

PracticeModeBranch* PracticeModeBranch::Get() { return Cast<PracticeModeBranch>(GameModeRootBranch::Get()); }

void PracticeModeBranch::LoadRun(FProbe* probe) {
    AccountProcessorLeaf::Get()->DropAccount();
    CultivateStateLeaf* player = CultivateStateLeaf::Get();
    player->UnloadPlayer();
    player->ResetPlayerState();
    player->InitNewPlayer(probe);
    if (!heroClass) return;
    // Only a hero with a cultivation in the new player's state can become active, so InitNewPlayer
    // has to run before this.
    if (player->GetCultivation(heroClass))
        player->SetActiveHeroClass(heroClass);
    else
        Log::Error(GetNode().GetPath(), ": heroClass is not in the table of heroes, whose first plays instead");
}

void PracticeModeBranch::BeginRun(FProbe* probe) {
    // Closed before the hero is looked for, so the window does not stay when there is none.
    GetDungeonHUD()->CloseLoadingWindow();
    HeroDirectorLeaf* director = GetHeroDirector();
    director->SetPlayerStart(playerStart);
    const HeroPawnChunk* pawn = director->GetHeroClass() ? director->Generate() : nullptr;
    if (!pawn) return Log::Error(GetNode().GetPath(), ": there is no hero to practise with");
    HeroBranch* hero = pawn->GetHero();
    // The hero is spawned before the cards are granted and the fight starts, as both work on him.
    hero->Spawned(probe);
    for (CardChunk* card : cards) Grant(card, probe);
    hero->GetHeroFight()->StartFight(probe);
    for (const FPracticeGuestData& guest : guests) Invite(guest);
}

void PracticeModeBranch::Invite(const FPracticeGuestData& guest) {
    // The data is loaded first, since CanSummon is asked of the kind's grade right after.
    if (guest.kind) guest.kind->LoadData();
    // The seat keeps its own copy of the guest, and its wait of 0 lets the enemy appear at the
    // next OnFrame.
    if (guest.kind && guest.kind->grade.CanSummon(guest.grade))
        seats.emplace_back().guest = guest;
    else
        Log::Error(GetNode().GetPath(), ": a guest needs a kind with an enemyClass and a source; it is left out");
}

void PracticeModeBranch::Grant(CardChunk* cardClass, FProbe* probe) {
    if (!cardClass) return;
    cardClass->LoadData();
    CardDirectorLeaf* director = GetCardDirector();
    // No offer means no card, and the run goes on without it.
    if (const auto offer = director->FindOrSpawnItem(cardClass, -1, probe)) director->ExecutePickCard(offer, probe);
}

void PracticeModeBranch::OnFrame() {
    DungeonGameModeBranch::OnFrame();
    // Clears the pointers to all dead enemies first, because the pool may reuse one of these enemies for another seat.
    for (Seat& seat : seats)
        if (!IsLive(seat.enemy)) seat.enemy = nullptr;
    for (Seat& seat : seats)
        if (!seat.enemy && (seat.wait -= GetDeltaTime()) <= 0) Welcome(seat);
}

void PracticeModeBranch::Welcome(Seat& seat) {
    const FPracticeGuestData& guest = seat.guest;
    // Set before the spawn, so a spawn that yields nothing is tried again after the same rest and
    // not in every frame.
    seat.wait = rest;
    seat.enemy = GetEnemyDirector()->SpawnEnemy(nullptr, &guest.kind->grade, guest.grade, 0, nullptr);
    if (seat.enemy) seat.enemy->GetNode().SetPosition(Vec3(guest.place, 0));
}

// Loading the active scene by its own name starts the practice over.
void PracticeModeBranch::Quit() { Scenes::Load(Scenes::GetActive().GetName()); }

} // namespace Zorvan::Game
