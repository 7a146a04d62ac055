#pragma once

#include "TemporaryFolder.h"
#include "engine/content/Assets.h"
#include "engine/content/TreeReader.h"

namespace Zorvan::Game {

/// A content folder of a test's own, in which scenes are found too.
class ContentFolder {
public:
    ContentFolder() {
        Assets::AddFolder(folder.GetPath());
        Scenes::SetLoader(&TreeReader::FillScene);
    }
    ~ContentFolder() { Assets::Clear(); }
    ContentFolder(const ContentFolder&) = delete;

    void Write(const std::string& path, const std::string& text) const { folder.Write(path, text); }

private:
    TemporaryFolder folder;
};

} // namespace Zorvan::Game
