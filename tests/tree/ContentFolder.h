#pragma once

#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/content/Assets.h"
#include "engine/content/TreeReader.h"

namespace Zorvan::Game {

/// A content folder of a test's own, in which scenes are found too.
class ContentFolder {
public:
    ContentFolder() {
        std::filesystem::create_directories(folder / "scenes");
        Assets::AddFolder(folder.string());
        Scenes::SetLoader(&TreeReader::FillScene);
    }
    ~ContentFolder() {
        Assets::Clear();
        std::filesystem::remove_all(folder);
    }
    ContentFolder(const ContentFolder&) = delete;

    void Write(const char* path, const char* text) const { std::ofstream(folder / path) << text; }

private:
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("zorvan-tree-content-" + std::to_string(getpid()));
};

} // namespace Zorvan::Game
