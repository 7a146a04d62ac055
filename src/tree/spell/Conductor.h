#pragma once

#include <map>
#include <string>
#include <vector>

#include "tree/base/Procedure.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Base class for components that hold procedures and play them when other code asks for it.
class ConductorBranch : public SpellBranch {
    ZORVAN_CLASS(ConductorBranch, SpellBranch)
};

/// A procedure with a name.
struct ProcedureTrack {
    std::string name;
    FProcedure* action = New<FProcedure>();
    static void Describe(RecordBuilder<ProcedureTrack>& record);
};

/// Holds a list of named procedures. Events in content files can play a procedure by its index or its name.
class TrackConductorBranch : public ConductorBranch {
    ZORVAN_CLASS(TrackConductorBranch, ConductorBranch)
public:
    void Construct() override;
    /// Plays the procedure at the given index. Logs an error if there is none.
    void ExecuteTrack(int index, FProbe* probe = nullptr);
    /// Plays the procedure with the given name. Does nothing if there is none.
    void ExecuteTrack(const std::string& name, FProbe* probe = nullptr);

private:
    std::vector<ProcedureTrack> tracks;
    std::vector<FProcedure*> trackList;
    std::map<std::string, FProcedure*, std::less<>> trackDict;

    void ExecuteTrackNumber(int index) { ExecuteTrack(index); }
    void ExecuteTrackName(const std::string& name) { ExecuteTrack(name); }
};

} // namespace Zorvan::Game
