#pragma once

#include <string>

#include "tree/store/ArchiveStream.h"

namespace Zorvan::Game {

/// Base class for the contents of save files. The names and the order of the fields are the file format.
class GameArchiveStreamLeaf : public ArchiveStream {
    ZORVAN_CLASS(GameArchiveStreamLeaf, ArchiveStream)
public:
    /// The version of the game that created the file. The game does not read it. It is meant for people who look at the
    /// file.
    std::string version;

    /// Sets the version to the version of this game.
    void Construct() override;
};

} // namespace Zorvan::Game
