#include "service/common/FileSync.h"

#include <exception>
#include <filesystem>
#include <mutex>
#include <set>

#include "engine/core/Log.h"
#include "engine/net/HttpClient.h"
#include "engine/net/HttpErrors.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/JsonShape.h"
#include "service/common/Hashes.h"

namespace OstraCommon::Utils {

namespace fs = std::filesystem;
using namespace Zorvan;
using Quorlimend::Utils::MD5;

namespace {

/// Serves all syncs, for as long as the program runs.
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

/// Anything but a list throws: what is no list must not count as one that names no files.
FileSync::Manifest ReadManifest(const std::string& file) {
    const auto manifest = FromJson<std::shared_ptr<FileSync::Manifest>>(Files::ReadText(file), {.ignoresCase = true});
    if (!manifest) throw JsonShapeError(file, "expected a list of files");
    for (FileSync::FileEntry& entry : manifest->files) entry.path = Replace(entry.path, "\\", "/");
    return *manifest;
}

/// The list comes from a server: it may name nothing outside the folder.
bool StaysInside(const fs::path& path) {
    return path.has_filename() && path.is_relative() && std::find(path.begin(), path.end(), "..") == path.end();
}

void DeleteUnlisted(const std::string& folder, const std::set<std::string>& listed) {
    if (!fs::exists(folder)) return;
    std::vector<fs::path> unlisted;
    for (const auto& entry : fs::recursive_directory_iterator(folder)) {
        const fs::path path = entry.path().lexically_normal();
        const bool isManifest = path.filename() == FileSync::kManifestFile;
        if (!entry.is_directory() && !isManifest && !listed.contains(path)) unlisted.push_back(path);
    }
    for (const fs::path& path : unlisted) fs::remove(path);
}

/// The replaced files of one run; its downloads may end on several threads.
struct Updates {
    std::mutex lock;
    std::vector<std::string> files;
};

Task<> Update(std::string url, std::string localName, std::string md5, std::shared_ptr<Updates> updates) {
    if (!co_await FileSync::downloadFileIfMD5NotMatch(url, localName, md5)) co_return;
    std::lock_guard guard(updates->lock);
    updates->files.push_back(localName);
}

} // namespace

void FileSync::FileEntry::Describe(JsonMembers<FileEntry>& json) {
    json.Member("path", &FileEntry::path, JsonRequired).Member("md5", &FileEntry::md5, JsonRequired);
}

void FileSync::Manifest::Describe(JsonMembers<Manifest>& json) { json.Member("files", &Manifest::files, JsonRequired); }

Task<std::vector<std::string>> FileSync::RefreshUseSvrFolder(std::string cdnUrl, std::string remoteFolder,
                                                             std::string syncLocalRoot) {
    const std::string url = Combine(cdnUrl, remoteFolder), folder = Combine(syncLocalRoot, remoteFolder);
    const std::string manifestFile = Combine(folder, kManifestFile);
    if (!co_await Download(Combine(url, kManifestFile), manifestFile, true)) co_return std::vector<std::string>();

    const Manifest manifest = ReadManifest(manifestFile);
    std::set<std::string> listed;
    for (const FileEntry& entry : manifest.files)
        listed.insert(fs::path(Combine(folder, entry.path)).lexically_normal());
    DeleteUnlisted(folder, listed);

    const auto updates = std::make_shared<Updates>();
    std::vector<Task<>> tasks;
    for (const FileEntry& entry : manifest.files) {
        if (!StaysInside(entry.path)) continue;
        tasks.push_back(Update(Combine(url, entry.path), Combine(folder, entry.path), entry.md5, updates));
    }
    std::exception_ptr failure;
    for (const Task<>& task : tasks) {
        try {
            co_await task;
        } catch (...) {
            failure = std::current_exception();
        }
    }
    if (failure) std::rethrow_exception(failure);
    co_return updates->files;
}

Task<bool> FileSync::Download(std::string url, std::string localfile, bool checkEtag) {
    fs::create_directories(fs::absolute(localfile).parent_path());
    try {
        HttpRequest request("GET", url);
        if (checkEtag) request.headers.Set("If-None-Match", ToUpper(MD5::GetHashFromFile(localfile)));
        const HttpResponse response = co_await Client().Send(request);
        if (checkEtag && response.status == 304) co_return true;
        if (!response.IsSuccess()) throw HttpRequestError("the server answers " + response.GetStatusName());
        Files::Write(localfile, co_await response.ReadBytes());
        co_return true;
    } catch (const std::exception& error) {
        Log::Warning("Download ", url, ":", error.what());
        co_return false;
    }
}

Task<bool> FileSync::downloadFileIfMD5NotMatch(std::string fileUrl, std::string localName, std::string md5) {
    md5 = ToLower(md5);
    if (MD5::GetHashFromFile(localName) == md5) co_return false;
    const std::string temporary = localName + "_2";
    const bool isThere = co_await Download(fileUrl, temporary, false);
    if (isThere && MD5::GetHashFromFile(temporary) == md5) {
        fs::rename(temporary, localName);
        Log::Info("[FileSync]Http Download: ", localName);
        co_return true;
    }
    std::error_code ignored;
    fs::remove(temporary, ignored);
    Log::Warning("[FileSync]download fail : ", temporary);
    co_return false;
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
