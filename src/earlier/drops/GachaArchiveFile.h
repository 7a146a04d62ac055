#pragma once

#include "earlier/drops/GachaHistory.h"
#include "earlier/shell/ArchiveFile.h"

namespace Zorvan::Game::Earlier {

class GachaMachine;

/// The save file "Gacha" of an account. It holds the counts and the history of the player's gacha rolls.
class GachaArchiveFile : public ArchiveFile {
    ZORVAN_CLASS(GachaArchiveFile, ArchiveFile)
public:
    int legendRollCount = 0, epicRollCount = 0, totalRollCount = 0, dailyRollCount = 0;
    GachaHistoryArchive history;

    void SetGachaMachine(GachaMachine& value) { machine = &value; }
    void Write() override;
    void Read() override;

private:
    Ptr<GachaMachine> machine;
};

} // namespace Zorvan::Game::Earlier
