#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>

#include "engine/core/Assert.h"
#include "engine/storage/Files.h"
#include "engine/storage/JsonShape.h"
#include "engine/tasks/MainThread.h"
#include "service/common/DataHelper.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/records/RealNameConst.h"

namespace Quorlimend::RealName {

/// A JSON file with records, each of which has a key. The file is read on first use and always written as a whole. Disk
/// errors are only logged, and the records in memory can still be used. Other users of the computer can't open the
/// file's folder.
template<class Record> class RecordFile {
public:
    using Shared = typename Record::Shared;
    using Dictionary = typename Record::Dictionary;
    using Tidy = void (*)(Record&);

    /// findFolder returns the folder of the file and is called once. tidy is called for each record after it was read
    /// from the file.
    RecordFile(std::string (*findFolder)(), const char* name, Tidy tidy)
        : findFolder(findFolder), name(name), tidy(tidy) {}

    const std::string& GetFolder() {
        if (folder.empty()) folder = findFolder();
        return folder;
    }
    std::string GetPath() { return GetFolder() + "/" + name + "s" + RealNameConst::JSONSUFFIX; }

    /// Returns all records. If there is no file, creates an empty record for the current player.
    Dictionary& GetAll() {
        ZORVAN_ASSERT(Zorvan::MainThread::IsCurrent());
        if (!all) all = Read();
        if (!all) {
            all.emplace();
            Get(Record::GetDataKey());
        }
        return *all;
    }
    void SetAll(Dictionary records) {
        all = std::move(records);
        Save();
    }

    /// Returns the record with this key, which is created and saved if there is none.
    Shared Get(const std::string& key) {
        if (!GetAll()[key]) Set(key, std::make_shared<Record>());
        return GetAll()[key];
    }
    void Set(const std::string& key, Shared record) {
        GetAll()[key] = std::move(record);
        Save();
    }

    void Save() {
        const std::string text = Zorvan::ToJson(GetAll(), {.isIndented = true, .writesNull = true});
        Guard([&] {
            std::filesystem::create_directories(GetFolder());
            Zorvan::Files::MakePrivate(GetFolder());
            Data::DataHelper::GetInstance().WriteFile(GetPath(), text);
        });
    }
    void Clear() {
        all.reset();
        if (Exists()) Guard([&] { Data::DataHelper::GetInstance().DeleteFile(GetPath()); });
    }
    /// Forgets everything in memory, but keeps the file on the disk.
    void ResetForTests() {
        all.reset();
        folder.clear();
    }

private:
    std::string (*findFolder)();
    const char* name;
    Tidy tidy;
    std::string folder;
    std::optional<Dictionary> all;

    bool Exists() { return Data::DataHelper::GetInstance().Exists(GetPath()); }

    std::optional<Dictionary> Read() {
        if (!Exists()) return {};
        Zorvan::Files::MakePrivate(GetFolder());
        try {
            auto records = Data::DataHelper::GetInstance().template ReadObject<std::optional<Dictionary>>(GetPath());
            if (!records) return {};
            std::erase_if(*records, [](const auto& entry) { return !entry.second; });
            for (const auto& [key, record] : *records) tidy(*record);
            return records;
        } catch (const std::exception&) {
            // The text of the error is not logged, since it names the place in the file and so contains an account id.
            const std::string kept = GetPath() + ".broken";
            LogFileFault(GetPath(), "expected records in JSON; they start anew, the old file is now " + kept);
            Guard([&] { std::filesystem::rename(GetPath(), kept); });
            return {};
        }
    }

    template<class Step> void Guard(Step step) {
        try {
            step();
        } catch (const std::system_error& error) {
            LogFileFault(GetPath(), error.code().message());
        }
    }
};

} // namespace Quorlimend::RealName
