#pragma once

#include <filesystem>
#include <string>

namespace Zorvan {

/// Shows one template by itself, for whoever is authoring it: a window on a canvas, anything else before a camera that
/// sees all of it. When a file of the content changes, everything is read anew.
class Showcase {
public:
    /// The path is one below the content folder.
    explicit Showcase(std::string path);

    /// Once a frame. It looks at the files a few times a second.
    void Watch();

private:
    std::string path;
    std::filesystem::file_time_type newestChange;
    double nextLook = 0;

    void Show();
};

} // namespace Zorvan
