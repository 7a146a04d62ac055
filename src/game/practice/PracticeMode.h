#pragma once

#include <vector>

#include "game/shell/DungeonGameMode.h"

namespace Zorvan::Game {

class CardChunk;
class EnemyGradeAsset;
class EnemyPawnChunk;

/// Names an enemy that takes part in the practice, and the place where it appears.
struct FPracticeGuestData {
    Ptr<EnemyGradeAsset> kind;
    int grade = 0;
    Vec2 place = Vec2(0);
    static void Describe(RecordBuilder<FPracticeGuestData>& record);
};

/// Runs the practice ground, on which heroes, wands and beasts are tried out. It is a run in one room without stage or
/// timer, in which the fight never ends and those who fall come back. A new player without an account plays it, so it
/// neither reads nor writes a save.
class PracticeModeBranch : public DungeonGameModeBranch {
    ZORVAN_CLASS(PracticeModeBranch, DungeonGameModeBranch)
public:
    static PracticeModeBranch* Get();

    void OnFrame() override;
    /// Begins the practice anew.
    void Quit() override;
    /// Adds an enemy. It appears in the next frame, and again whenever it has gone. If its files are incomplete, it
    /// stays away and an error is logged.
    void Invite(const FPracticeGuestData& guest);
    /// Gives the hero a card, as if he had picked it from a chest.
    void Grant(CardChunk* cardClass, FProbe* probe = nullptr);

protected:
    void LoadRun(FProbe* probe) override;
    void BeginRun(FProbe* probe) override;

private:
    struct Seat {
        FPracticeGuestData guest;
        Ptr<EnemyPawnChunk> enemy;
        float wait = 0; ///< Seconds until the enemy appears again.
    };

    /// The hero who practises, from the table of heroes. When it is null, the first one of the table does.
    Ptr<HeroPawnChunk> heroClass;
    Ptr<Node> playerStart;
    std::vector<Ptr<CardChunk>> cards; ///< The cards with which the hero begins.
    std::vector<FPracticeGuestData> guests;
    float rest = 2; ///< Seconds between the end of an enemy and its return.

    std::vector<Seat> seats;

    void Welcome(Seat& seat);
};

} // namespace Zorvan::Game
