#pragma once

#include <string>

#include "tree/store/ArchiveStream.h"

namespace Zorvan::Game {

/// The base of the contents of save files. The names and the order of the fields are the format of the files.
class GameArchiveStreamLeaf : public ArchiveStream {
    ZORVAN_CLASS(GameArchiveStreamLeaf, ArchiveStream)
public:
    /// The version of the game that wrote the file. It is for people who look at the file, and the game doesn't read
    /// it.
    std::string version;

    /// Sets the version to that of this game.
    void Construct() override;
};

} // namespace Zorvan::Game
