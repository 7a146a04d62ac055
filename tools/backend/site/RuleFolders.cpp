/*
 * Answers GET requests for the files of two folders, and leaves any other request to the caller by
 * returning nothing. Serve takes the folder and the wanted name from the path and has the folder's
 * one file built first, because the manifest needs its digest too. MakeRules encrypts the whole
 * set of rules, while MakeCalendar merges the holidays of the channels into plain JSON.
 * ServeFolder then sends the file, the manifest, or a 304.
 */
#include "backend/site/RuleFolders.h"

#include <map>
#include <set>

#include "backend/api/ApiCall.h"
#include "engine/core/Text.h"
#include "engine/crypto/Hash.h"
#include "engine/storage/DateTimeOffset.h"
#include "service/common/Crypt.h"
#include "service/common/ServiceSettings.h"
#include "service/common/TimeUtil.h"

namespace Zorvan::Backend {

namespace {

constexpr std::string_view ChannelsMember = "Channel2RealNameConfig";

// MakeRules and MakeCalendar both read through here, so a file whose channels are not a record
// fails before anything is encrypted or merged.
Data ReadRules(const std::string& file) {
    Data rules = Data::ParseFile(file);
    if (!rules[ChannelsMember].IsRecord())
        throw DataError(Concat(file, ": expected a record \"", ChannelsMember, "\""), rules.GetLine());
    return rules;
}

// The error gives the file and the line, so that a mistyped date can be found.
std::int64_t ReadUnixDate(const std::string& file, const Data& date) {
    DateTimeOffset time;
    if (!DateTimeOffset::TryParse(date.AsText(), time))
        throw DataError(Concat(file, ":", date.GetLine(), ": expected a date such as 2027-01-01T00:00:00"),
                        date.GetLine());
    return Quorlimend::Utils::TimeUtil::Unix(time.local);
}

std::string GetMd5(const std::string& bytes) { return ToHex(Hash(HashKind::Md5, AsBytes(bytes))); }

/// Answers for a folder that holds one file and its manifest.
std::optional<Answer> ServeFolder(const Request& request, const std::string& wanted, const std::string& name,
                                  const std::string& bytes) {
    if (wanted == name) return Answer{.body = bytes};
    if (wanted != "manifest.json") return std::nullopt;
    Data files = Data::List();
    files.Append(MakeRecord({{"path", name}, {"md5", GetMd5(bytes)}}));
    const Answer manifest = AnswerJson(MakeRecord({{"files", files}}));
    // The client must send the bare MD5 digest of the manifest it holds, in capitals or not. The
    // manifest contains the file's digest, so a changed file changes this one as well.
    if (ToLower(request.GetHeader("If-None-Match")) == GetMd5(manifest.body)) return Answer{.status = 304};
    return manifest;
}

} // namespace

RuleFolders::RuleFolders(std::string rulesFile)
    : rulesFile(std::move(rulesFile)), key(ServiceSettings::GetKey("realNameKey")),
      vector(ServiceSettings::GetKey("realNameVector")) {}

std::optional<Answer> RuleFolders::Serve(const Request& request) const {
    // The anchors make the pattern cover the whole path, so there is one match at most.
    // "/game-test/abc/RealName/manifest.json" gives "abc/RealName" and "manifest.json". The name
    // before "RealName" does not affect the answer.
    static const Pattern filePath(R"(\A/game(?:-test)?/(RealNameVacation|[\w-]+/RealName)/([^/]+)\z)");
    const std::vector<Pattern::Match> matches = filePath.FindAll(request.GetResource());
    if (request.method != "GET" || matches.empty()) return std::nullopt;
    const std::string &folder = matches[0].groups[1], &wanted = matches[0].groups[2];
    if (folder == "RealNameVacation")
        return ServeFolder(request, wanted, "VacationAndWorkdayConfig.data", MakeCalendar());
    return ServeFolder(request, wanted, "RealNameConfig.data", MakeRules());
}

std::string RuleFolders::MakeRules() const {
    return Quorlimend::Utils::DESCrypt::GetInstance().Encrypt(ReadRules(rulesFile).ToJson(), key, vector);
}

std::string RuleFolders::MakeCalendar() const {
    // The calendar is shared, so it has the days that any channel names.
    std::map<std::int64_t, std::int64_t> holidayLengths;
    std::set<std::int64_t> workingDays;
    const Data rules = ReadRules(rulesFile);
    for (const auto& [name, channel] : rules[ChannelsMember].GetMembers()) {
        // Holidays are keyed by their start. If two channels give the same start with 3 and 5
        // days, the one read later decides.
        for (const Data& holiday : channel["VocationDays"].GetItems())
            holidayLengths[ReadUnixDate(rulesFile, holiday["Item1"])] = holiday["Item2"].AsInteger();
        for (const Data& day : channel["WorkingDays"].GetItems()) workingDays.insert(ReadUnixDate(rulesFile, day));
    }

    Data holidayList = Data::List(), workingList = Data::List();
    // The map and the set are sorted, so both lists run from the earliest date to the latest
    // without duplicates.
    for (const auto& [start, days] : holidayLengths)
        holidayList.Append(MakeRecord({{"Item1", start}, {"Item2", days}}));
    for (const std::int64_t day : workingDays) workingList.Append(day);
    return MakeRecord({{"VacationDays", holidayList}, {"WorkingDays", workingList}}).ToJson();
}

} // namespace Zorvan::Backend
