/*
 * Converts records by walking the fields that their type describes. Exceptions end here: they are
 * logged, and the caller gets nothing or false.
 */
#include "tree/store/JsonSerializer.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(JsonSerializer);

std::optional<std::string> JsonSerializer::Serialize(const Typed& value) {
#ifdef NDEBUG
    constexpr bool isIndented = false;
#else
    constexpr bool isIndented = true;
#endif
    try {
        return WriteFields(value.GetType().GetFields(), &value).ToJson(isIndented);
    } catch (const std::exception& error) {
        Log::Exception(error);
        return std::nullopt;
    }
}

bool JsonSerializer::Deserialize(const std::string& json, Typed& value) {
    // Reset first, so that a text that fails to parse does not keep the count of the previous one.
    skippedCount = 0;
    try {
        ReadContext context;
        context.ignoresUnknown = context.reportsUnknown = true;
        const Data data = Data::Parse(json, Data::Quoting::Forbidden);
        // Text such as `[1]` can be parsed but has no members to match with fields, so it is
        // refused before the record is touched.
        if (!data.IsRecord()) throw std::runtime_error("a save holds one record, not a list or a single value");
        ReadFields(value.GetType().GetFields(), data, &value, context);
        skippedCount = context.GetProblemCount(); // each problem has already been logged
        // True does not mean that everything was read; ArchiveJsonFileLeaf::LoadFile also checks
        // skippedCount.
        return true;
    } catch (const DataError& error) {
        Log::Write(LogLevel::Exception, Concat("line ", error.GetLine(), ": ", error.what()));
        return false;
    } catch (const std::exception& error) {
        Log::Exception(error);
        return false;
    }
}

} // namespace Zorvan::Game
