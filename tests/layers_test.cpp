#include <filesystem>
#include <fstream>

namespace {

// A layer includes only from itself and from those before it.
constexpr std::string_view LAYERS[] = {"base", "engine", "ui", "platform", "game", "app"};

int LayerOf(std::string_view path) {
    auto layer = std::ranges::find(LAYERS, path.substr(0, path.find('/')));
    return layer == std::end(LAYERS) ? -1 : static_cast<int>(layer - LAYERS);
}

TEST(Layers, IncludeOnlyFromTheOnesAboveThem) {
    std::filesystem::path source = std::filesystem::path(SOURCE_DIR) / "src";
    int files = 0;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(source)) {
        std::string path = std::filesystem::relative(entry.path(), source).string();
        if (!path.ends_with(".h") && !path.ends_with(".cpp")) continue;
        ++files;
        std::ifstream file(entry.path());
        for (std::string line; std::getline(file, line);) {
            if (!line.starts_with("#include \"")) continue;
            std::string_view included = std::string_view(line).substr(10);
            EXPECT_GE(LayerOf(included), 0) << path << ": " << line;
            EXPECT_LE(LayerOf(included), LayerOf(path)) << path << ": " << line;
            bool isPeer = included.starts_with("ui/") && path.starts_with("platform/");
            EXPECT_FALSE(isPeer) << path << ": " << line;
        }
    }
    EXPECT_GT(files, 40);
}

}
