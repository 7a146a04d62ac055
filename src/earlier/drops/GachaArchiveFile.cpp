/*
 * Passes saving and loading on to the GachaMachine, which copies its counts and history into the
 * described fields or back out of them. SetGachaMachine must be called first, since without a
 * machine both directions run only the base class step.
 */
#include "earlier/drops/GachaArchiveFile.h"

#include "earlier/drops/GachaMachine.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(GachaArchiveFile, legendRollCount, epicRollCount, totalRollCount, dailyRollCount, history);

void GachaArchiveFile::Write() {
    ArchiveFile::Write();
    if (machine) machine->Write(*this);
}

void GachaArchiveFile::Read() {
    ArchiveFile::Read();
    if (machine) machine->Read(*this);
}

} // namespace Zorvan::Game::Earlier
