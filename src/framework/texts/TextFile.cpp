#include "framework/texts/TextFile.h"

#include <fstream>
#include <sstream>

#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace Zorvan::Runtime {

bool ReadTextFile(const std::string& path, std::string& text) {
    std::ifstream file(path, std::ios::binary);
    std::ostringstream content;
    if (!file || !(content << file.rdbuf())) {
        Log::Error(path, ": there is no text that can be read");
        return false;
    }
    text = std::move(content).str();
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3); // a mark that some editors put in front
    return true;
}

bool ReadTextFile(const std::string& path, std::vector<std::string>& lines) {
    std::string text;
    if (!ReadTextFile(path, text)) return false;
    lines = Split(Replace(Replace(std::move(text), "\r\n", "\n"), "\r", "\n"), '\n');
    return true;
}

} // namespace Zorvan::Runtime
