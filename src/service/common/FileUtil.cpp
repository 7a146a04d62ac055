/*
 * Passes each call on to a ConcreteDataFileAgent that is created for that call alone, so nothing
 * is kept here between calls and errors reach the caller unchanged.
 */
#include "service/common/FileUtil.h"

#include "service/common/ConcreteDataFileAgent.h"

namespace DuveRed::Util {

using Files = OstraCommon::Wrapper::ConcreteDataFileAgent;

std::string FileUtil::GetInternalPersistentPath() { return Files().GetInternalPersistentPath(); }

void FileUtil::WriteFile(const std::string& path, const std::string& contents) { Files().WriteFile(path, contents); }

std::string FileUtil::ReadFile(const std::string& path) { return Files().ReadFile(path); }

bool FileUtil::Exists(const std::string& path) { return Files().Exists(path); }

} // namespace DuveRed::Util
