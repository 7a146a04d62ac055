/*
 * Implements storage for two families of interfaces with one template, which differ in the agent
 * interface D and the JSON helper J. Small values go to Preferences and files to Files. Objects
 * are turned into JSON text and then take the same path as plain texts. Writing is limited by
 * folder, and reading treats a missing file differently depending on the function and the folder.
 */
#include "service/common/ConcreteDataFileAgent.h"

#include <cerrno>
#include <filesystem>

#include "engine/core/Log.h"
#include "engine/platform/Java.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/Preferences.h"

namespace OstraCommon::Wrapper {

namespace fs = std::filesystem;
using namespace Zorvan;

namespace {

/// Calls the function `read` with the path and returns the result. Returns an empty value if the file is missing.
template<class Read> auto ReadOrNothing(Read read, const std::string& path) {
    try {
        return read(path);
    } catch (const FileError& error) {
        // Only a missing file counts as empty. Other errors go on to the caller, so an unreadable
        // file is not mistaken for an absent one.
        if (!error.IsMissing()) throw;
        return decltype(read(path))();
    }
}

// Asks the Android activity for the app's private folder. A missing activity or folder becomes a
// JavaError, which GetInternalPersistentPath catches.
std::string AskForFilesFolder() {
    const JavaRef activity = Java::GetActivity();
    const JavaRef folder = activity ? activity->Call<JavaRef>("getFilesDir") : nullptr;
    if (!folder) throw JavaError("the application has no activity, or the activity no folder for its files");
    return folder->Call<std::string>("toString");
}

} // namespace

template<class D, class J> bool DataFileAgent<D, J>::HasKey(const std::string& key) {
    return Preferences::Get().Has(key);
}

template<class D, class J> void DataFileAgent<D, J>::SetInt(const std::string& key, std::int32_t value) {
    Preferences::Get().SetInt(key, value);
}

template<class D, class J>
std::int32_t DataFileAgent<D, J>::GetInt(const std::string& key, std::int32_t default_value) {
    return Preferences::Get().GetInt(key, default_value);
}

template<class D, class J> void DataFileAgent<D, J>::SetString(const std::string& key, const std::string& value) {
    Preferences::Get().SetText(key, value);
}

template<class D, class J>
std::string DataFileAgent<D, J>::GetString(const std::string& key, const std::string& default_value) {
    return Preferences::Get().GetText(key, default_value);
}

template<class D, class J> void DataFileAgent<D, J>::SetFloat(const std::string& key, float value) {
    Preferences::Get().SetFloat(key, value);
}

template<class D, class J> float DataFileAgent<D, J>::GetFloat(const std::string& key, float default_value) {
    return Preferences::Get().GetFloat(key, default_value);
}

template<class D, class J> void DataFileAgent<D, J>::GetObject(const std::string& key, JsonTarget into) {
    const std::string text = GetString(key, "");
    // An empty text is not valid JSON. Skipping it leaves the object as it was when the key is
    // missing.
    if (!text.empty()) J::GetInstance().ParseJson(text, into);
}

template<class D, class J> void DataFileAgent<D, J>::SetObject(const std::string& key, JsonSource t) {
    SetString(key, J::GetInstance().ToJson(t, true));
}

template<class D, class J> void DataFileAgent<D, J>::Save() { Preferences::Get().Flush(); }

template<class D, class J> void DataFileAgent<D, J>::DeleteData() {
    Preferences::Get().DeleteAll();
    Preferences::Get().Flush();
}

template<class D, class J> std::string DataFileAgent<D, J>::GetInternalPersistentPath() {
    if (!Java::IsPresent()) return Folders::GetInternal();
    try {
        return AskForFilesFolder();
    } catch (const JavaError& error) {
        // The persistent folder stands in if Java can't name the private one, so the caller still
        // gets a path.
        Log::Exception(error);
        return Folders::GetPersistent();
    }
}

template<class D, class J> void DataFileAgent<D, J>::WriteFile(const std::string& path, const std::string& contents) {
    // Checked before SolvePath, so a refused path doesn't leave a new folder behind.
    if (Folders::Contains(Folders::GetAssets(), path))
        return Log::Error("非编辑器平台无法将数据写入只读资源目录：", path);
    SolvePath(path);
    Files::Write(path, contents);
}

template<class D, class J> std::string DataFileAgent<D, J>::ReadFile(const std::string& path) {
    if (Folders::Contains(Folders::GetAssets(), path)) return ReadOrNothing(&Files::ReadText, path);
    return Files::ReadText(path);
}

template<class D, class J> void DataFileAgent<D, J>::WriteByte(const std::string& path, const Bytes& contents) {
    // Stricter than WriteFile: a path outside both the assets and the persistent folder is refused
    // here but accepted there.
    if (!Folders::Contains(Folders::GetPersistent(), path))
        return Log::Error("非编辑器平台无法将数据写入持久化目录以外的路径：", path);
    SolvePath(path);
    Files::Write(path, contents);
}

template<class D, class J> Bytes DataFileAgent<D, J>::ReadByte(const std::string& path) {
    return ReadOrNothing(&Files::ReadBytes, path);
}

template<class D, class J> void DataFileAgent<D, J>::WriteObject(JsonSource obj, const std::string& path) {
    WriteFile(path, J::GetInstance().ToJson(obj, true));
}

template<class D, class J> void DataFileAgent<D, J>::ReadObject(const std::string& path, JsonTarget into) {
    const std::string text = ReadFile(path);
    // A missing asset gives an empty text and leaves the object unchanged. For any other missing
    // file, ReadFile has already thrown.
    if (!text.empty()) J::GetInstance().ParseJson(text, into);
}

template<class D, class J> bool DataFileAgent<D, J>::Exists(const std::string& path) {
    // With an error code, the check returns false for a path that can't be examined, instead of
    // throwing. A folder also gives false.
    std::error_code unreachable;
    return fs::is_regular_file(path, unreachable);
}

template<class D, class J> void DataFileAgent<D, J>::DeleteFile(const std::string& path) {
    // fs::remove doesn't fail when the folder is missing, so that case needs its own check.
    if (!fs::exists(fs::absolute(path).parent_path())) throw FileError(path, ENOENT);
    fs::remove(path);
}

template<class D, class J> void DataFileAgent<D, J>::SolvePath(const std::string& path) {
    // A bare name such as "save.json" has an empty parent path. Making it absolute first gives the
    // current folder.
    fs::create_directories(fs::absolute(path).parent_path());
}

// The template's bodies are in this source file, so each pair of interface and JSON helper must be
// instantiated here, or its users won't link.
template class DataFileAgent<Quorlimend::Data::IDataAgent, Quorlimend::Utils::JsonHelper>;
template class DataFileAgent<Quorlimend::Services::Core::Libs::IDataAgent,
                             Quorlimend::Services::Core::Libs::JsonHelper>;

} // namespace OstraCommon::Wrapper

namespace Quorlimend::Services::Core::Libs {

void ConcreteDataFileAgent::DeleteKey(const std::string& key) { Zorvan::Preferences::Get().Delete(key); }

void ConcreteDataFileAgent::ReadObject(const std::string& path, Zorvan::JsonTarget into) {
    // The qualified name calls the base version. A plain ReadObject would call this override again
    // without end.
    if (Exists(path)) DataFileAgent::ReadObject(path, into);
}

} // namespace Quorlimend::Services::Core::Libs
