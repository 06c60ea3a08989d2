#pragma once

#include <filesystem>
#include <mutex>
#include <string>
#include <string_view>
#include <unordered_map>

// Icons are SVG bodies in a box of this size.
inline constexpr double iconBox = 512;

std::string Mirrored(const std::string& svg);

// One icon set of a package. Its file is pretty-printed and large: the entries are found by their
// indentation, and only the wanted ones are parsed.
class IconSet {
public:
    explicit IconSet(std::filesystem::path file) : _file(std::move(file)) {}

    // Callable from any thread.
    std::string Body(std::string_view name);

private:
    void Read();

    std::filesystem::path _file;
    std::once_flag _read;
    std::string _text;
    std::unordered_map<std::string_view, size_t> _entries;
    double _size = 0;
};
