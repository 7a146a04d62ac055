#pragma once

#include <string>

namespace Zorvan {

/// Logs a problem with the field that is being read from a content file at the moment, and names file and line. Returns
/// false and logs nothing if no content file is being read. Use this in functions that get no ReadContext, such as
/// those of RecordBuilder::Short.
bool ReportCurrentField(const std::string& problem);

} // namespace Zorvan
