#include "engine/content/FieldReport.h"

#include <algorithm>
#include <cstdlib>

#include "engine/content/Assets.h"
#include "engine/content/TreeReader.h"
#include "engine/core/Log.h"

namespace Zorvan {

namespace {

/// Returns the line of the first member whose name or value is the given text. Skips lines before `from`. Returns 0 if
/// there is none.
int FindLine(const Data& data, std::string_view name, int from) {
    for (const auto& [key, value] : data.GetMembers()) {
        if (value.GetLine() >= from && (key == name || (value.IsText() && value.AsText() == name)))
            return value.GetLine();
        if (const int line = FindLine(value, name, from)) return line;
    }
    for (const Data& item : data.GetItems())
        if (const int line = FindLine(item, name, from)) return line;
    return 0;
}

} // namespace

std::string FindPlace(const Asset& asset, std::string_view written) {
    // The path begins with the name of the file. For an asset that is only a part of the file, the path goes on with a
    // line, with names, or with both: "rat.json:12", "states.json#walker/Idle", "rat.json:12/Idle".
    constexpr std::string_view ending = ".json";
    const std::string& path = asset.GetPath();
    const std::size_t end = path.find(ending);
    if (end == std::string::npos) return path;
    const std::string file = path.substr(0, end + ending.size());
    std::string names = path.substr(file.size());
    int line = 0;
    if (names.starts_with(':')) {
        line = std::atoi(names.c_str() + 1);
        names.erase(0, std::min(names.find_first_of("#/"), names.size()));
    }
    if (!names.empty()) names.erase(0, 1);
    if (Assets::Exists(file)) {
        const Data data = Data::Parse(Assets::ReadText(file));
        for (const std::string& name : Split(Replace(names, "#", "/"), '/'))
            if (const int found = FindLine(data, name, line)) line = found;
        if (const int found = FindLine(data, written, line)) line = found;
    }
    return Concat(file, line > 0 ? ":" + std::to_string(line) : "", names.empty() ? "" : ": ", names);
}

void ReportField(const Asset& asset, std::string_view field, std::string_view problem) {
    Log::Error(FindPlace(asset, field), ": ", field, ": ", problem);
}

void ReportField(const Component& component, std::string_view field, std::string_view problem, std::size_t item) {
    TreeReader::ReportField(component, field, problem, item);
}

} // namespace Zorvan
