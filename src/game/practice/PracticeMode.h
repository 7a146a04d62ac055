#pragma once

#include <vector>

#include "game/shell/DungeonGameMode.h"

namespace Zorvan::Game {

class CardChunk;
class EnemyGradeAsset;
class EnemyPawnChunk;

/// An enemy that takes part in the practice, and where it appears.
struct FPracticeGuestData {
    Ptr<EnemyGradeAsset> kind;
    int grade = 0;
    Vec2 place = Vec2(0);
    static void Describe(RecordBuilder<FPracticeGuestData>& record);
};

/// The practice ground: a run in one room, without stage or timer, in which the fight never ends and those who fall
/// come back. A new player plays it, whom no account keeps, so it neither reads nor writes a save.
class PracticeModeBranch : public DungeonGameModeBranch {
    ZORVAN_CLASS(PracticeModeBranch, DungeonGameModeBranch)
public:
    static PracticeModeBranch* Get();

    void OnFrame() override;
    /// Begins the practice anew.
    void Quit() override;
    /// It appears with the next frame, and again whenever it has gone. One whose files are not whole stays away, with
    /// an error.
    void Invite(const FPracticeGuestData& guest);
    /// The hero picks it as from a chest.
    void Grant(CardChunk* cardClass, FProbe* probe = nullptr);

protected:
    void LoadRun(FProbe* probe) override;
    void BeginRun(FProbe* probe) override;

private:
    struct Seat {
        FPracticeGuestData guest;
        Ptr<EnemyPawnChunk> enemy;
        /// Seconds until it is taken, while it is empty.
        float wait = 0;
    };

    /// One of the table of heroes; without one, its first.
    Ptr<HeroPawnChunk> heroClass;
    Ptr<Node> playerStart;
    /// What the hero begins with.
    std::vector<Ptr<CardChunk>> cards;
    std::vector<FPracticeGuestData> guests;
    /// Seconds between the end of a guest and its return.
    float rest = 2;

    std::vector<Seat> seats;

    void Welcome(Seat& seat);
};

} // namespace Zorvan::Game
