#pragma once

#include <vector>

#include "game/shell/DungeonGameMode.h"

namespace Zorvan::Game {

class CardChunk;
class EnemyGradeAsset;
class EnemyPawnChunk;

/// An enemy in the practice, and the position where it appears.
struct FPracticeGuestData {
    Ptr<EnemyGradeAsset> kind;
    int grade = 0;
    Vec2 place = Vec2(0);
    static void Describe(RecordBuilder<FPracticeGuestData>& record);
};

/// The game mode for trying out heroes, wands and beasts. It is a run in a single room. The fight never ends, and dead
/// enemies appear again. The player is a new player without an account, so nothing is loaded or saved.
class PracticeModeBranch : public DungeonGameModeBranch {
    ZORVAN_CLASS(PracticeModeBranch, DungeonGameModeBranch)
public:
    static PracticeModeBranch* Get();

    void OnFrame() override;
    /// Does not leave the practice, but restarts it.
    void Quit() override;
    /// Adds an enemy. It appears in the next frame, and again some time after each death. If its files are incomplete,
    /// logs an error and adds nothing.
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

    /// The hero who practises. Must be in the table of heroes. If null, the first hero of the table is used.
    Ptr<HeroPawnChunk> heroClass;
    Ptr<Node> playerStart;
    std::vector<Ptr<CardChunk>> cards; ///< The cards with which the hero begins.
    std::vector<FPracticeGuestData> guests;
    float rest = 2; ///< Seconds between the death of an enemy and its return.

    std::vector<Seat> seats;

    void Welcome(Seat& seat);
};

} // namespace Zorvan::Game
