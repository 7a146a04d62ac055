#pragma once

#include <string>
#include <vector>

#include "engine/tasks/Cancellation.h"
#include "engine/tasks/Task.h"

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace OstraCommon::Utils {

/// Keeps a local copy of a folder on a content server. The file "manifest.json" in that folder lists all files with
/// their MD5 hashes. A sync downloads this list if it has changed, deletes local files that are not listed, and
/// downloads the listed files that are missing here or have another hash.
///
/// A local file is replaced only after the new one has arrived and its hash was checked. All work is done on background
/// threads and has no time limit, but can be cancelled. Only one sync of a folder may run at a time.
class FileSync {
public:
    static constexpr const char* kManifestFile = "manifest.json";
    /// Returns the game's persistent folder, in which callers usually keep their synced folders.
    static std::string GetClientRootDir();

    struct FileEntry {
        std::string path, md5;
        static void Describe(Zorvan::JsonMembers<FileEntry>& json);
    };
    struct Manifest {
        std::vector<FileEntry> files;
        static void Describe(Zorvan::JsonMembers<Manifest>& json);
    };

    /// Updates the local folder syncLocalRoot/remoteFolder from the server's folder cdnUrl/remoteFolder. Returns the
    /// paths of the files that were replaced. If the manifest can't be downloaded, changes nothing and returns an empty
    /// list. Fails if the manifest is damaged or the local folder can't be changed.
    static Zorvan::Task<std::vector<std::string>> RefreshUseSvrFolder(std::string cdnUrl, std::string remoteFolder,
                                                                      std::string syncLocalRoot,
                                                                      Zorvan::CancellationToken cancellation = {});

    /// Downloads a file. If checkEtag is true, a local file that is up to date is not downloaded again. Returns false
    /// if the download has failed, and otherwise true. The task fails only if it is cancelled or if the folder of the
    /// local file can't be created.
    static Zorvan::Task<bool> Download(std::string url, std::string localfile, bool checkEtag,
                                       Zorvan::CancellationToken cancellation = {});

    /// Downloads a file, unless the local file has the given MD5 hash already. Returns true if the local file was
    /// replaced. The game never calls this.
    static Zorvan::Task<bool> downloadFileIfMD5NotMatch(std::string fileUrl, std::string localName, std::string md5,
                                                        Zorvan::CancellationToken cancellation = {});

    /// Joins parts of an address or a path with exactly one slash.
    static std::string Combine(std::string_view uri1, std::string_view uri2);
    static std::string Combine(std::string_view uri1, std::string_view uri2, std::string_view uri3);
};

} // namespace OstraCommon::Utils

namespace DuveRed::Util {

/// Repeats the constants of OstraCommon::Utils::FileSync for the native agents. The game never uses this class.
class FileSync {
public:
    static constexpr const char* kManifestFile = OstraCommon::Utils::FileSync::kManifestFile;
    static std::string GetClientRootDir() { return OstraCommon::Utils::FileSync::GetClientRootDir(); }

    struct FileEntry {};
    struct Manifest {};
};

} // namespace DuveRed::Util
