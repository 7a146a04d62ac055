#pragma once

#include <string>
#include <vector>

#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace OstraCommon::Utils {

/// Keeps a local copy of one folder of a content server. The server lists the folder's files with their MD5 in a
/// "manifest.json" beside them. A sync fetches that list, unless the local one is current, deletes local files that it
/// does not name and downloads those that differ.
///
/// A file is downloaded under another name and takes its place only when its hash is the listed one: whatever the
/// server does, the copy that was there stays whole. All work is done off the main thread. Nothing here has a time
/// limit; whoever needs one cancels the sync, whose task then ends as cancelled. One folder has one sync at a time.
class FileSync {
public:
    static constexpr const char* kManifestFile = "manifest.json";
    /// The folder below which callers usually keep what they sync.
    static std::string GetClientRootDir();

    struct FileEntry {
        std::string path, md5;
        static void Describe(Zorvan::JsonMembers<FileEntry>& json);
    };
    struct Manifest {
        std::vector<FileEntry> files;
        static void Describe(Zorvan::JsonMembers<Manifest>& json);
    };

    /// Returns the local paths of the files that were replaced, in the order in which they arrived. The list is empty
    /// if the manifest could not be fetched. The task fails if the manifest is damaged or the local folder cannot be
    /// changed.
    static Zorvan::Task<std::vector<std::string>> RefreshUseSvrFolder(std::string cdnUrl, std::string remoteFolder,
                                                                      std::string syncLocalRoot,
                                                                      Zorvan::CancellationToken cancellation = {});

    /// Returns true if the file was stored, and with checkEtag also if the server says that the local one is current.
    /// The task fails only if there is no place for the file.
    static Zorvan::Task<bool> Download(std::string url, std::string localfile, bool checkEtag,
                                       Zorvan::CancellationToken cancellation = {});

    /// Returns true if the file was downloaded and replaced the local one.
    static Zorvan::Task<bool> downloadFileIfMD5NotMatch(std::string fileUrl, std::string localName, std::string md5,
                                                        Zorvan::CancellationToken cancellation = {});

    /// Joins parts of an address or a path with exactly one slash.
    static std::string Combine(std::string_view uri1, std::string_view uri2);
    static std::string Combine(std::string_view uri1, std::string_view uri2, std::string_view uri3);
};

} // namespace OstraCommon::Utils

namespace DuveRed::Util {

/// The agents of the phone know where a synced folder lies and how its list is called, but sync nothing themselves.
class FileSync {
public:
    static constexpr const char* kManifestFile = OstraCommon::Utils::FileSync::kManifestFile;
    static std::string GetClientRootDir() { return OstraCommon::Utils::FileSync::GetClientRootDir(); }

    struct FileEntry {};
    struct Manifest {};
};

} // namespace DuveRed::Util
