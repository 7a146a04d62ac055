#pragma once

#include <string>

namespace Zorvan {

/// Logs a problem with the content field that is being read at the moment, with its file and line. Returns false and
/// logs nothing if no field is being read, or if it is read from a save. Use this in functions that get no ReadContext,
/// such as those of RecordBuilder::Short.
bool ReportCurrentField(const std::string& problem);

} // namespace Zorvan
