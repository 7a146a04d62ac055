#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Data.h"
#include "engine/core/Object.h"

namespace Zorvan {

/// Data from a content file that many objects share, such as a picture, a sound or a table. A .json file names the
/// class of its asset in "type". For all other files, Assets::AddLoader sets how they are loaded.
class Asset : public Object {
    ZORVAN_CLASS(Asset, Object)
public:
    /// Returns the path by which content names the asset.
    const std::string& GetPath() const { return path; }
    /// Returns the name of the file without folder and ending. For a part of a file, such as "gems.png#ruby", returns
    /// the name of the part.
    std::string GetName() const;

    /// Is called after the fields of the asset were read from a content file.
    virtual void OnLoaded() {}

private:
    friend class Assets;
    std::string path;
};

/// Loads assets and templates by their paths below the content folders. Each file is loaded only once. If a file is
/// missing or invalid, this is logged once, and the result is null.
class Assets {
public:
    /// Adds a content folder. If several folders have a file with the same path, the file in the folder that was added
    /// first is used.
    static void AddFolder(std::string folder);
    static const std::vector<std::string>& GetFolders();
    /// Sets the function that loads files with the given ending, such as ".png". If the function throws, the error is
    /// logged.
    static void AddLoader(std::string ending, std::function<Asset*(const std::string& file)> loader);
    /// Sets the function that returns a substitute for missing and invalid files with the given ending. References in
    /// content files get the substitute, but Load returns null.
    static void AddStandIn(std::string ending, std::function<Asset*()> standIn);
    /// From now on, missing files with the given ending are not logged. Call this after one message has explained why
    /// they are missing.
    static void ExcuseMissing(std::string ending);

    /// Loads a file, unless it is loaded already. Depending on T, returns the asset, the root node of the template, or
    /// the first T among the components of this node. Logs an error and returns null if there is none.
    template<class T> static T* Load(std::string_view path) { return static_cast<T*>(Load(path, TypeOf<T>)); }
    static Object* Load(std::string_view path, const Type& wanted);

    /// The object that was found for a path, or null. `problem` describes an error that the caller must log. It is
    /// empty if there was no error, or if the error was already logged.
    struct Named {
        Object* object = nullptr;
        std::string problem;
    };
    /// Loads an object that a content file refers to. Logs no error, so that the caller can log it with the line of the
    /// reference. If the file is missing or invalid, returns the substitute that AddStandIn has set, if any.
    static Named LoadNamed(std::string_view path, const Type& wanted);

    /// Returns the sorted paths of all files with the given ending, such as ".json", in the first content folder.
    static std::vector<std::string> List(std::string_view ending);
    /// Loads a template for another template that copies it. Required fields may still be empty, since the copy can set
    /// them.
    static Named LoadBase(std::string_view path);

    /// Returns the location of a content file on the disk, or an empty text if there is no such file.
    static std::string FindFile(std::string_view path);
    static bool Exists(std::string_view path) { return !FindFile(path).empty(); }
    static std::string ReadText(std::string_view path);

    /// Adds an asset that was created in code. Load then finds it by the given path.
    static void Add(std::string path, Asset& asset);

    /// Deletes all assets. Folders and loaders stay.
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

/// The names of all scenes. Other code refers to a scene by its index in this list.
class SceneList : public Asset {
    ZORVAN_CLASS(SceneList, Asset)
public:
    std::vector<std::string> names;
};

} // namespace Zorvan
