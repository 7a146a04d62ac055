#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Data.h"
#include "engine/core/Object.h"

namespace Zorvan {

/// Something that a file of the game's content holds and that many objects share: a picture, a sound, a table. Files
/// that end in .json name the class with "type"; the other kinds have loaders of their own.
class Asset : public Object {
    ZORVAN_CLASS(Asset, Object)
public:
    /// Returns the path by which content names the asset.
    const std::string& GetPath() const { return path; }
    /// Returns the name of the file without folder and ending, or for a part of a file, such as "gems.png#ruby", the
    /// name of the part.
    std::string GetName() const;

    /// Is called when the fields have been read.
    virtual void OnLoaded() {}

private:
    friend class Assets;
    std::string path;
};

/// Finds and loads content by its path below the content folders. Each file is loaded once; templates are nodes outside
/// every scene. A file that is missing or broken gives one line in the log, and null.
class Assets {
public:
    /// Folders are searched in the order in which they were added.
    static void AddFolder(std::string folder);
    static const std::vector<std::string>& GetFolders();
    /// Says how files with an ending such as ".png" are loaded. The function may throw; what it throws is logged.
    static void AddLoader(std::string ending, std::function<Asset*(const std::string& file)> loader);
    /// What content shows in place of a file with this ending that is missing or broken.
    static void AddStandIn(std::string ending, std::function<Asset*()> standIn);
    /// Missing files with this ending get no line from now on: somebody has said once why they are missing.
    static void ExcuseMissing(std::string ending);

    /// Returns an asset, the node of a template, or the first component of a class on it, or null.
    template<class T> static T* Load(std::string_view path) { return static_cast<T*>(Load(path, TypeOf<T>)); }
    static Object* Load(std::string_view path, const Type& wanted);

    /// What a path has led to, and else what is wrong with it.
    struct Named {
        Object* object = nullptr;
        std::string problem;
    };
    /// Loads what a content file names. Whoever has read the name there reports the problem. In place of a missing
    /// picture one is returned that can be seen to be missing.
    static Named LoadNamed(std::string_view path, const Type& wanted);

    /// Returns the paths of all files of the game's own content with an ending such as ".json", sorted.
    static std::vector<std::string> List(std::string_view ending);
    /// Loads a template from which another one begins. It may leave required fields to its heirs.
    static Named LoadBase(std::string_view path);

    /// Returns where the file lies, or an empty text.
    static std::string FindFile(std::string_view path);
    static bool Exists(std::string_view path) { return !FindFile(path).empty(); }
    static std::string ReadText(std::string_view path);

    /// Enters an asset that was made in code, under a path of its own.
    static void Add(std::string path, Asset& asset);

    /// Frees all assets. Folders and loaders stay.
    static void Clear();

private:
    friend class TreeReader;
    static Named Find(std::string_view path, const Type& wanted);
    static Named FindComplete(std::string_view path, const Type& wanted);
    static Named LoadFile(const std::string& path);
    static Named LoadPart(const std::string& path, std::size_t sign);
    static Object* GetKnown(std::string_view path);
    static void Remember(const std::string& path, Object& object);
};

/// The scenes of the game in the order of their numbers.
class SceneList : public Asset {
    ZORVAN_CLASS(SceneList, Asset)
public:
    std::vector<std::string> names;
};

} // namespace Zorvan
