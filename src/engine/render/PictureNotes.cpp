/*
 * Finds the settings for a picture file and loads its texture with them. LoadTexture asks Of for
 * the settings, which lays the matching entries of the pictures.json files over the defaults,
 * folder by folder. It then opens the file, copies the settings to the texture and registers
 * sprites for the named parts and the grid cells.
 */
#include "engine/render/PictureNotes.h"

#include <filesystem>

#include <SDL_thread.h>

#include "engine/content/Assets.h"
#include "engine/core/Log.h"
#include "engine/render/Texture.h"
#include "engine/render/Window.h"
#include "engine/tasks/Worker.h"

namespace Zorvan {

void PictureNotes::Describe(RecordBuilder<PictureNotes>& record) {
    record.Field("pivot", &PictureNotes::pivot);
    record.Field("pixelsPerUnit", &PictureNotes::pixelsPerUnit);
    record.Field("border", &PictureNotes::border);
    record.Field("grid", &PictureNotes::grid);
    record.Field("parts", &PictureNotes::parts);
}

namespace {

/// The file pictures.json of one content folder. Its entries are sorted by the length of their paths.
struct NotesFile {
    std::string folder;
    Data entries;
};

// Parses the file of each folder once. The list runs parallel to Assets::GetFolders, and a later
// call reads only the folders beyond its own length, so new folders have to be appended at the
// end.
const std::vector<NotesFile>& GetFiles() {
    static std::vector<NotesFile> files;
    const auto& folders = Assets::GetFolders();
    for (std::size_t i = files.size(); i < folders.size(); ++i) {
        // Added before the file is looked for, so that index i exists, and so that a missing or
        // malformed file is not tried again on the next call.
        files.push_back({folders[i], {}});
        const std::string file = folders[i] + "/pictures.json";
        if (!std::filesystem::exists(file)) continue;
        try {
            files[i].entries = Data::ParseFile(file);
            auto& members = files[i].entries.GetMembers();
            // Puts shorter beginnings first, because Of lets later entries override earlier ones:
            // "art/" is applied before "art/panel.png".
            std::stable_sort(members.begin(), members.end(), [](const Data::Member& a, const Data::Member& b) {
                return a.first.size() < b.first.size();
            });
        } catch (const DataError& error) {
            Log::Error(error.what());
        }
    }
    return files;
}

/// Returns the path of a file relative to its content folder.
std::string GetContentPath(const std::string& file) {
    // The slash must follow the folder, or else the folder "data" would also claim
    // "database/a.png". With it, "data/art/a.png" becomes "art/a.png".
    for (const std::string& folder : Assets::GetFolders())
        if (file.starts_with(folder) && file[folder.size()] == '/') return file.substr(folder.size() + 1);
    return file;
}

/// Opens a picture file. If the window is open, another thread decodes the pixels in advance, so that the game does not
/// wait for them.
Texture* OpenTexture(const std::string& file) {
    static Worker decoder;
    const auto source = std::make_shared<PictureFile>(file);
    if (Window::IsOpen()) {
        // The job holds only a weak pointer. If the texture has dropped the file before the job
        // runs, nothing is decoded.
        decoder.Post([wanted = std::weak_ptr(source)] {
            if (const auto picture = wanted.lock()) picture->Decode();
            SDL_TLSCleanup(); // frees the error text that SDL keeps for this thread
        });
    }
    // Take waits if the worker is just decoding, and decodes the pixels itself if the worker has
    // not begun.
    return new Texture(source->GetSize(), [source] { return source->Take(); });
}

} // namespace

PictureNotes PictureNotes::Of(const std::string& file) {
    PictureNotes notes;
    const std::string path = GetContentPath(file);
    for (const NotesFile& notesFile : GetFiles()) {
        ReadContext context(notesFile.folder + "/pictures.json");
        // All matching entries are read into the same notes. The order of the folders counts
        // before the length: a short beginning in a later folder overrides a long one in an
        // earlier folder.
        for (const auto& [beginning, entry] : notesFile.entries.GetMembers()) {
            if (!path.starts_with(beginning)) continue;
            ReadContext::Place place(context, beginning);
            KindOf<PictureNotes>().Read(entry, &notes, context);
        }
    }
    return notes;
}

Texture* PictureNotes::LoadTexture(const std::string& file) {
    const PictureNotes notes = Of(file);
    Texture* texture = OpenTexture(file);
    texture->pivot = notes.pivot;
    texture->pixelsPerUnit = notes.pixelsPerUnit;
    texture->border = notes.border;

    const std::string path = GetContentPath(file);
    const Vec2 size(texture->GetPixelSize());
    auto addPart = [&](const std::string& name, const Rect& fromTop) {
        // Parts are counted from the upper edge, but sprites from the lower one. In a picture 64
        // pixels high, a part with y 0 and height 16 gets y = 64 - 16 = 48.
        const Rect rect{fromTop.x, size.y - fromTop.GetTop(), fromTop.width, fromTop.height};
        if (rect.x < 0 || rect.y < 0 || rect.GetRight() > size.x || rect.GetTop() > size.y)
            return Log::Error(path, "#", name, ": the part reaches beyond the picture, which is ", size.x, " by ",
                              size.y, " pixels");
        Assets::Add(path + "#" + name, *new Sprite(*texture, rect));
    };
    for (const auto& [name, rect] : notes.parts) addPart(name, rect);
    // Without a grid the product is 0, so the division by the grid is not reached. With a grid of
    // 8 by 2 on 256 by 64 pixels, cell 9 is in column 1 and row 1, at (32, 32) from the upper left
    // corner.
    for (int i = 0; i < notes.grid.x * notes.grid.y; ++i) {
        const Vec2 cell = size / Vec2(notes.grid);
        addPart(std::to_string(i), {static_cast<float>(i % notes.grid.x) * cell.x,
                                    static_cast<float>(i / notes.grid.x) * cell.y, cell.x, cell.y});
    }
    return texture;
}

} // namespace Zorvan
