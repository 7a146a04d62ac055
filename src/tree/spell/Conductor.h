#pragma once

#include <map>
#include <string>
#include <vector>

#include "tree/base/Procedure.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// The base of branches that perform procedures when they are told to.
class ConductorBranch : public SpellBranch {
    ZORVAN_CLASS(ConductorBranch, SpellBranch)
};

/// A procedure with a name.
struct ProcedureTrack {
    std::string name;
    FProcedure* action = New<FProcedure>();
    static void Describe(RecordBuilder<ProcedureTrack>& record);
};

/// Holds named procedures that authored events call by number or by name.
class TrackConductorBranch : public ConductorBranch {
    ZORVAN_CLASS(TrackConductorBranch, ConductorBranch)
public:
    void Construct() override;
    /// Performs the track with a number. One that does not exist is reported.
    void ExecuteTrack(int index, FProbe* probe = nullptr);
    /// Performs the track with a name, if there is one.
    void ExecuteTrack(const std::string& name, FProbe* probe = nullptr);

private:
    std::vector<ProcedureTrack> tracks;
    std::vector<FProcedure*> trackList;
    std::map<std::string, FProcedure*, std::less<>> trackDict;

    void ExecuteTrackNumber(int index) { ExecuteTrack(index); }
    void ExecuteTrackName(const std::string& name) { ExecuteTrack(name); }
};

} // namespace Zorvan::Game
