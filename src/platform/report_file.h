#pragma once
#include <fstream>

#include "base/value.h"

// A file of dated lines in the data folder, for a person to read. Past MAX_SIZE it starts anew and keeps one
// predecessor.
class ReportFile {
public:
    static constexpr int64_t MAX_SIZE = 4 << 20;

    explicit ReportFile(std::string name) : _name(std::move(name)) {}

    // Throws std::runtime_error when it cannot be written.
    void Add(std::string_view what, const ValueMap& values);

private:
    void Open();

    std::string _name;
    std::ofstream _file;
};
