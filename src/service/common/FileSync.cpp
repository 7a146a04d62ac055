#include "service/common/FileSync.h"

#include <atomic>
#include <exception>
#include <filesystem>
#include <mutex>
#include <set>

#include "engine/core/Guid.h"
#include "engine/core/Log.h"
#include "engine/net/HttpClient.h"
#include "engine/net/HttpErrors.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/JsonShape.h"
#include "engine/tasks/ThreadPool.h"
#include "service/common/Hashes.h"

namespace OstraCommon::Utils {

namespace fs = std::filesystem;
using namespace Zorvan;
using Quorlimend::Utils::MD5;

namespace {

/// Returns the HTTP client that all syncs share.
HttpClient& Client() {
    static HttpClient& client = *[] {
        HttpHandler handler;
        handler.unpacking = HttpHandler::Unpacking::Gzip;
        auto* made = new HttpClient(handler);
        made->timeout = {};
        return made;
    }();
    return client;
}

/// Reads the server's list of files. Throws if the file holds anything else, since an empty list would delete all local
/// files.
FileSync::Manifest ReadManifest(const std::string& file) {
    const auto manifest = FromJson<std::shared_ptr<FileSync::Manifest>>(Files::ReadText(file), {.ignoresCase = true});
    if (!manifest) throw JsonShapeError(file, "expected a list of files");
    for (FileSync::FileEntry& entry : manifest->files) entry.path = Replace(entry.path, "\\", "/");
    return *manifest;
}

/// Whether a path from the server's list lies inside the synced folder. The server must not change any files outside of
/// it.
bool StaysInside(const fs::path& path) {
    return path.has_filename() && path.is_relative() && std::find(path.begin(), path.end(), "..") == path.end();
}

void DeleteUnlisted(const std::string& folder, const std::set<std::string>& listed) {
    if (!fs::exists(folder)) return;
    std::vector<fs::path> unlisted;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        const fs::path path = entry.path().lexically_normal();
        const bool isManifest = path.filename() == FileSync::kManifestFile;
        // A folder is deleted only if a listed file has the same path.
        if (entry.is_directory() ? listed.contains(path) : !isManifest && !listed.contains(path))
            unlisted.push_back(path);
    }
    for (const fs::path& path : unlisted) fs::remove_all(path);
}

// The functions below block, so they run on background threads.

bool Fetch(const std::string& url, const std::string& file, bool checkEtag, const CancellationToken& cancellation) {
    fs::create_directories(fs::absolute(file).parent_path());
    try {
        HttpRequest request("GET", url);
        if (checkEtag) request.headers.Set("If-None-Match", ToUpper(MD5::GetHashFromFile(file)));
        const HttpResponse response = Client().Send(request, cancellation).GetResult();
        if (checkEtag && response.status == 304) return true;
        if (!response.IsSuccess()) throw HttpRequestError("the server answers " + response.GetStatusName());
        Files::Write(file, response.ReadBytes().GetResult());
        return true;
    } catch (const std::exception& error) {
        cancellation.ThrowIfCancelled();
        Log::Warning("Download ", url, ":", error.what());
        return false;
    }
}

bool Update(const std::string& url, const std::string& file, std::string md5, const CancellationToken& cancellation) {
    cancellation.ThrowIfCancelled();
    md5 = ToLower(md5);
    if (MD5::GetHashFromFile(file) == md5) return false;
    // A random name, because a file with this name and "_2" at the end may also be in the list.
    const std::string temporary = file + "_2" + Guid::New().ToString().substr(0, 8);
    if (Fetch(url, temporary, false, cancellation) && MD5::GetHashFromFile(temporary) == md5) {
        fs::rename(temporary, file);
        Log::Info("[FileSync]Http Download: ", file);
        return true;
    }
    std::error_code ignored;
    fs::remove(temporary, ignored);
    Log::Warning("[FileSync]download fail : ", temporary);
    return false;
}

/// Downloads the files that differ from the server's files, on several threads. Returns the paths of the local files
/// that were replaced. If a file fails, the others are still updated, and the error is thrown at the end.
std::vector<std::string> UpdateAll(const std::string& url, const std::string& folder,
                                   const std::vector<FileSync::FileEntry>& entries,
                                   const CancellationToken& cancellation) {
    std::atomic<std::size_t> next = 0;
    std::mutex lock;
    std::vector<std::string> replaced;
    std::exception_ptr failure;
    const auto work = [&] {
        for (std::size_t i = next++; i < entries.size(); i = next++) {
            if (!StaysInside(entries[i].path)) continue;
            const std::string file = FileSync::Combine(folder, entries[i].path);
            try {
                if (!Update(FileSync::Combine(url, entries[i].path), file, entries[i].md5, cancellation)) continue;
                const std::lock_guard guard(lock);
                replaced.push_back(file);
            } catch (...) {
                const std::lock_guard guard(lock);
                failure = std::current_exception();
            }
        }
    };
    constexpr int workerCount = 4;
    std::vector<Task<>> workers;
    for (int i = 0; i < workerCount; ++i) workers.push_back(ThreadPool::Run(work));
    for (const Task<>& worker : workers) worker.Wait();
    if (failure) std::rethrow_exception(failure);
    return replaced;
}

} // namespace

void FileSync::FileEntry::Describe(JsonMembers<FileEntry>& json) {
    json.Member("path", &FileEntry::path, JsonRequired).Member("md5", &FileEntry::md5, JsonRequired);
}

void FileSync::Manifest::Describe(JsonMembers<Manifest>& json) { json.Member("files", &Manifest::files, JsonRequired); }

Task<std::vector<std::string>> FileSync::RefreshUseSvrFolder(std::string cdnUrl, std::string remoteFolder,
                                                             std::string syncLocalRoot,
                                                             CancellationToken cancellation) {
    return ThreadPool::Run([=]() -> std::vector<std::string> {
        const std::string url = Combine(cdnUrl, remoteFolder), folder = Combine(syncLocalRoot, remoteFolder);
        const std::string manifestFile = Combine(folder, kManifestFile);
        if (!Fetch(Combine(url, kManifestFile), manifestFile, true, cancellation)) return {};

        const Manifest manifest = ReadManifest(manifestFile);
        std::set<std::string> listed;
        for (const FileEntry& entry : manifest.files)
            listed.insert(fs::path(Combine(folder, entry.path)).lexically_normal());
        DeleteUnlisted(folder, listed);
        return UpdateAll(url, folder, manifest.files, cancellation);
    });
}

Task<bool> FileSync::Download(std::string url, std::string localfile, bool checkEtag, CancellationToken cancellation) {
    return ThreadPool::Run([=] { return Fetch(url, localfile, checkEtag, cancellation); });
}

Task<bool> FileSync::downloadFileIfMD5NotMatch(std::string fileUrl, std::string localName, std::string md5,
                                               CancellationToken cancellation) {
    return ThreadPool::Run([=] { return Update(fileUrl, localName, md5, cancellation); });
}

std::string FileSync::GetClientRootDir() { return Folders::GetPersistent(); }

std::string FileSync::Combine(std::string_view uri1, std::string_view uri2) {
    uri1 = uri1.substr(0, uri1.find_last_not_of('/') + 1);
    uri2.remove_prefix(std::min(uri2.find_first_not_of('/'), uri2.size()));
    return Concat(uri1, "/", uri2);
}

std::string FileSync::Combine(std::string_view uri1, std::string_view uri2, std::string_view uri3) {
    return Combine(uri1, Combine(uri2, uri3));
}

} // namespace OstraCommon::Utils
