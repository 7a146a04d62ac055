#pragma once

#include <string>

#include "tree/store/ArchiveFile.h"

namespace Zorvan::Game {

/// The base of the records that save files hold. The names and the order of their fields are the format of the files.
class GameArchiveStreamLeaf : public ArchiveStream {
    ZORVAN_CLASS(GameArchiveStreamLeaf, ArchiveStream)
public:
    /// Written with every save, and never compared.
    std::string version;

    /// Stamps the version.
    void Construct() override;
};

} // namespace Zorvan::Game
