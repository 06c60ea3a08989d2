#include "lines.h"

#include <fmt/format.h>

#include <charconv>
#include <fstream>
#include <sstream>

std::runtime_error Line::Error(const std::string& message) const {
    return std::runtime_error(fmt::format("{}:{}: {}", file.string(), number, message));
}

double Line::Number(const std::string& word) const {
    double value = 0;
    const auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
    if (error != std::errc() || end != word.data() + word.size())
        throw Error(fmt::format("'{}' is no number", word));
    return value;
}

const std::string& Line::Word(size_t index) const {
    if (index >= words.size()) throw Error(fmt::format("something is missing after '{}'", words.back()));
    return words[index];
}

void ReadLines(const std::filesystem::path& file, const std::function<void(const Line&)>& read) {
    std::ifstream in(file);
    if (!in) throw std::runtime_error(fmt::format("{} cannot be read", file.string()));
    std::string text;
    for (int number = 1; std::getline(in, text); number++) {
        Line line{file, number, text.starts_with(' '), {}};
        std::istringstream words(text);
        for (std::string word; words >> word && !word.starts_with('#');) line.words.push_back(word);
        if (line.words.empty()) continue;
        try {
            read(line);
        } catch (const std::invalid_argument& error) {
            throw line.Error(error.what());
        }
    }
}

std::vector<std::string> Split(const std::string& text, char separator) {
    std::vector<std::string> parts;
    std::istringstream in(text);
    for (std::string part; std::getline(in, part, separator);) parts.push_back(part);
    return parts;
}

int PitchOf(const std::string& name) {
    const auto fail = [&] { return std::invalid_argument(fmt::format("'{}' is no note", name)); };
    const size_t letter = std::string("C D EF G A B").find(name.empty() ? ' ' : name[0]);
    if (letter == std::string::npos || name[0] == ' ') throw fail();
    size_t at = 1;
    int pitch = static_cast<int>(letter);
    for (; at < name.size() && (name[at] == '#' || name[at] == 'b'); at++) pitch += name[at] == '#' ? 1 : -1;
    int octave = 0;
    const auto [end, error] = std::from_chars(name.data() + at, name.data() + name.size(), octave);
    if (error != std::errc() || end != name.data() + name.size()) throw fail();
    return pitch + 12 * (octave + 1);
}
