/*
 * Expands a comma-separated list of pictures into single paths. ListPictures cuts the text at
 * commas outside brackets and passes each piece to Add, which replaces the first bracket with each
 * of its values in turn and calls itself for the brackets that remain. WriteOut supplies these
 * values. A range that cannot be read is kept as a word, and an unclosed bracket stays in the
 * path.
 */
#include "engine/animation/PictureList.h"

#include <charconv>

#include "engine/core/Text.h"

namespace Zorvan {

namespace {

bool ReadNumber(std::string_view text, int& number) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size();
}

/// Returns the numbers that an item such as "2", "1~4" or "08~11" stands for. If the first one has a leading zero, all
/// get the same number of digits.
std::vector<std::string> WriteOut(const std::string& item) {
    const std::size_t tilde = item.find('~');
    int first = 0, last = 0;
    if (tilde == std::string::npos || !ReadNumber(std::string_view(item).substr(0, tilde), first) ||
        !ReadNumber(std::string_view(item).substr(tilde + 1), last))
        return {item};
    // The width is that of the first number: "08~11" has its tilde at index 2, so 8 becomes "08".
    // A width of 0 turns the padding off.
    const std::size_t digits = item.front() == '0' ? tilde : 0;
    std::vector<std::string> numbers;
    const int step = first <= last ? 1 : -1;
    // Stopping at last + step includes `last` in both directions: "3~1" gives 3, 2, 1, and "2~2"
    // gives 2.
    for (int number = first; number != last + step; number += step) {
        std::string text = std::to_string(number);
        if (text.size() < digits) text.insert(0, digits - text.size(), '0');
        numbers.push_back(std::move(text));
    }
    return numbers;
}

void Add(const std::string& path, std::vector<std::string>& paths) {
    const std::size_t open = path.find('['), close = path.find(']', open);
    if (open == std::string::npos || close == std::string::npos) {
        paths.push_back(path);
        return;
    }
    for (const std::string& item : Split(std::string_view(path).substr(open + 1, close - open - 1), ','))
        for (const std::string& number : WriteOut(std::string(Trim(item))))
            Add(path.substr(0, open) + number + path.substr(close + 1), paths);
}

} // namespace

std::vector<std::string> ListPictures(std::string_view text) {
    std::vector<std::string> paths;
    bool isInBrackets = false;
    std::size_t begin = 0;
    // The extra round at text.size() acts as a final comma, without which the last path would be
    // lost.
    for (std::size_t i = 0; i <= text.size(); ++i) {
        if (i < text.size() && text[i] == '[') isInBrackets = true;
        if (i < text.size() && text[i] == ']') isInBrackets = false;
        if (i < text.size() && (text[i] != ',' || isInBrackets)) continue;
        const std::string_view path = Trim(text.substr(begin, i - begin));
        if (!path.empty()) Add(std::string(path), paths);
        begin = i + 1;
    }
    return paths;
}

} // namespace Zorvan
