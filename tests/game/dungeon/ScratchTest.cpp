/*
 * Two long runs for use by hand: one prints figures about how a simulated player fares, the other
 * resumes a randomly played run again and again and compares it. GoogleTest skips tests whose
 * names begin with DISABLED_ unless it is told to run them too. Environment variables choose the
 * seed, the level and the output.
 */
#include <chrono>
#include "game/dungeon/DungeonTest.h"
#include "journey/SimplePlayer.h"
#include "engine/core/Random.h"
namespace Zorvan::Game {
// An unset variable gives the default, but text that is no number gives 0, so a mistyped RUNS
// plays nothing.
static int Env(const char* n, int d) { const char* v = getenv(n); return v ? atoi(v) : d; }
TEST_F(DungeonTest, DISABLED_Stats) {
  for (int run = 0; run < Env("RUNS", 1); ++run) {
    // SEED 2 and run 3 give 203; from run 100 on, the seeds repeat those of the next SEED.
    nextSeed = Env("SEED", 1) * 100 + run;
    ReachHome();
    StageDirectorLeaf::SetDungeonMainLevel(Env("MAIN", 0));
    StageDirectorLeaf::SetDungeonSubLevel(Env("SUB", 0));
    EnterDungeon();
    SimplePlayer player(Env("BEGINNER", 0) ? SimplePlayer::Beginner : SimplePlayer::Good);
    GameConfigAsset::Get()->debug.hero.autoRevive = Env("REVIVE", 0);
    std::string line, last; float lost = 0, hp = 0, alive = 0, score = 0, need = 0; int frames = 0, total = 0, shot = 0;
    for (;; ++total) {
      // Stops after 45000 frames, 25 minutes at 30 per second. The last arena is still printed
      // before the loop ends.
      const bool over = SimplePlayer::IsRunOver() || total > 30 * 60 * 25;
      const std::string now = Stage().GetArenaTitle().substr(0, 1) + KindOf(&Arena());
      if (now != last || over) {
        // Prints arenas that had enemies: seconds, average number of enemies, score, score needed,
        // health lost, stones. 900 frames with a sum of 2700 enemies give 30 and 3.0.
        if (alive > 0) printf("FIGHT %s %.0f %.1f %.0f %.0f %.0f %d\n", line.c_str(), frames / 30.0, alive / frames, score, need, lost, (int)Purse().GetStone());
        last = now; line = Stage().GetArenaTitle() + " " + KindOf(&Arena()); lost = alive = frames = score = need = 0;
      }
      if (over) break;
      const float h = HeroBranch::Get()->GetHeroState()->GetHealth();
      // Adds up losses alone, so healing hides nothing: 80, 60, 90, 70 counts 40.
      if (h < hp) lost += hp - h;
      hp = h; alive += Enemies().size(); ++frames;
      if (auto* c = Cast<CombatArenaLeaf>(&Arena())) score = c->GetBattleScoreboard()->GetScore(), need = c->GetBattleScoreboard()->GetArenaExcellentScore();
      const auto t0 = std::chrono::steady_clock::now();
      player.PlayFrame();
      const double ms = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - t0).count();
      if (ms > Env("SLOW", 9999)) printf("SLOW %.0f %s frame %d\n", ms, line.c_str(), frames);
      // Films the start of an arena densely, at frames 1, 13, 25 and so on, then every 150th.
      // Counting from 10000 keeps the file names in order.
      if (getenv("FILM") && (frames < 100 ? frames % 12 == 1 : frames % 150 == 0)) Driver::SavePicture(Concat(getenv("FILM"), "/", 10000 + shot++, "_", KindOf(&Arena()), ".png"));
    }
    printf("END %s %s %.1f\n", HeroBranch::Get()->IsAlive() ? "won" : "lost", line.c_str(), total / 1800.0);
    QuitDungeon();
  }
}
TEST_F(DungeonTest, DISABLED_ResumeAlways) {
  nextSeed = Env("SEED", 1) * 100;
  ReachHome();
  StageDirectorLeaf::SetDungeonMainLevel(Env("MAIN", 0));
  EnterDungeon();
  Settle();
  GameConfigAsset::Get()->debug.hero.autoRevive = true;
  unsigned r = nextSeed;
  // A generator of its own, so the choices repeat with the seed. The upper bits are used because
  // the low bits of such a generator repeat quickly.
  auto rnd = [&](std::size_t n) { r = r * 1103515245 + 12345; return (r >> 16) % n; };
  auto describe = [] {
    const HeroRoleStateLeaf& hero = *HeroBranch::Get()->GetHeroState();
    std::string t = Concat(Stage().GetStageData()->stageName, Stage().GetArenaTitle(), " hp ", std::lround(hero.GetHealth()), "/", std::lround(hero.GetHealthMax()), " mana ", std::lround(hero.GetManaMax()), " st ", Purse().GetStone(), " ", NameOf(&Arena()), " ", ListChests(), " g", Gates().size());
    for (auto* n : Arena().GetNextArenas()) t += " " + NameOf(n);
    t += Concat(" cards ", HeroInventoryLeaf::Get()->GetCardArchives().size());
    return t;
  };
  while (!(Gates().size() == 1 && !Gates().front()->GetGate()->GetDestArena())) {
    if (Arena().Is<FightArenaLeaf>()) {
      if (Arena().Is<CombatArenaLeaf>() && rnd(3)) Combat().ExcellentAchieved(nullptr);
      HeroBranch::Get()->GetHeroState()->AddHealth(-17); Purse().AddStone(80); EndFight();
    } else if (!Chests().empty()) {
      ChestChunk* c = Chests()[rnd(Chests().size())];
      if (c->GetCategory() == EChestCategory::Regen) c = Chests()[0];
      // The reload below builds new chests, so the chosen one is found again by its index.
      const int index = std::ranges::find(Chests(), Ptr<ChestChunk>(c)) - Chests().begin();
      Open(*c);
      const std::string offer = ListOffer();
      if (rnd(2)) { Driver::Load("dungeon"); Begin(); c = Chests()[index]; Open(*c); EXPECT_EQ(ListOffer(), offer) << describe(); }
      if (c->GetCategory() == EChestCategory::Shop) { Purse().AddStone(100); Pick(rnd(3)); Driver::Play(1, 30); Canvas().GetDropItemWindow()->CancelRoot(); Driver::Play(2, 30); Settle(); }
      else FinishRound();
    } else TakeGate({"Lobby", rnd(2) ? "Rest" : "Elite"});
    // A run killed in a fight resumes in front of it, so the descriptions would differ.
    if (Arena().Is<FightArenaLeaf>()) continue;
    const std::string before = describe();
    if (rnd(2)) continue;
    Restart(); Begin();
    EXPECT_EQ(describe(), before);
  }
}
}
