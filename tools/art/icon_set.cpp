#include "tools/art/icon_set.h"

#include <fmt/format.h>

#include <fstream>
#include <nlohmann/json.hpp>
#include <stdexcept>

std::string Mirrored(const std::string& svg) {
    return fmt::format("<g transform='translate({} 0) scale(-1 1)'>{}</g>", iconBox, svg);
}

std::string IconSet::Body(std::string_view name) {
    std::call_once(_read, [this] { Read(); });
    const auto found = _entries.find(name);
    if (found == _entries.end())
        throw std::runtime_error(fmt::format("{} has no icon \"{}\"", _file.string(), name));
    const size_t start = _text.find('{', found->second), end = _text.find("\n\t\t}", start);
    const auto entry = nlohmann::json::parse(_text.substr(start, end + 4 - start));
    if (entry.contains("parent")) {
        const std::string parent = Body(entry["parent"].get<std::string>());
        return entry.value("hFlip", false) ? Mirrored(parent) : parent;
    }
    const double width = entry.value("width", _size), height = entry.value("height", _size);
    return fmt::format("<g transform='scale({})'>{}</g>", iconBox / std::max(width, height),
                       entry["body"].get<std::string>());
}

void IconSet::Read() {
    std::ifstream in(_file, std::ios::binary);
    if (!in) throw std::runtime_error("cannot read " + _file.string());
    _text.resize(std::filesystem::file_size(_file));
    in.read(_text.data(), std::streamsize(_text.size()));
    for (size_t line = 0; line != std::string::npos && line + 1 < _text.size();
         line = _text.find('\n', line + 1)) {
        if (_text.compare(line + 1, 3, "\t\t\"") != 0) continue;
        const size_t start = line + 4, end = _text.find('"', start);
        _entries.emplace(std::string_view(_text).substr(start, end - start), end);
    }
    // The size of all icons that name none of their own.
    const size_t size = _text.rfind("\"height\": ");
    _size = std::stod(_text.substr(size + 10, 8));
}
