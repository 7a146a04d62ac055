#pragma once

#include <string>

#include "backend/store/Database.h"

namespace Zorvan::Backend {

/// Opens the back end's database. Makes its tables at the first start, and brings a database of an earlier version up
/// to date. A file that is damaged, or was written by a later version, throws a DatabaseError and stays as it is.
Database OpenDatabase(const std::string& path);

} // namespace Zorvan::Backend
