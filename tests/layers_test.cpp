#include <filesystem>
#include <fstream>

#include "engine/folders.h"
#include "tests/test.h"

namespace {

// The folders of src by layer, the lowest first. Folders of one layer must not include each other.
const std::vector<std::vector<std::string>> LAYERS = {{"base"},
                                                      {"engine"},
                                                      {"ui", "platform", "words"},
                                                      {"core"},
                                                      {"windows", "battle"},
                                                      {"player"},
                                                      {"economy"},
                                                      {"growth"},
                                                      {"modes"},
                                                      {"lobby"},
                                                      {"app"}};
const int FIRST_WITH_FEATURES = 3;

int LayerOf(const std::string& folder) {
    auto layer =
        std::ranges::find_if(LAYERS, [&](const auto& line) { return std::ranges::count(line, folder) > 0; });
    return layer == LAYERS.end() ? -1 : static_cast<int>(layer - LAYERS.begin());
}

struct Include {
    std::string path;  // of the file that includes the other
    std::string line;
    // "economy" and "money" for economy/money/money_service.h
    std::string fromLayer, fromFeature, toLayer, toFeature;
};

std::pair<std::string, std::string> PlaceOf(const std::string& path) {
    size_t layer = path.find('/'), feature = path.find('/', layer + 1);
    return {path.substr(0, layer),
            feature == std::string::npos ? std::string() : path.substr(layer + 1, feature - layer - 1)};
}

std::vector<Include> AllIncludes() {
    std::filesystem::path source = std::filesystem::path(SOURCE_DIR) / "src";
    std::vector<Include> includes;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(source)) {
        std::string path = std::filesystem::relative(entry.path(), source).string();
        if (!path.ends_with(".h") && !path.ends_with(".cpp")) continue;
        auto [fromLayer, fromFeature] = PlaceOf(path);
        EXPECT_TRUE(LayerOf(fromLayer) < FIRST_WITH_FEATURES || !fromFeature.empty() ||
                    path == "app/main.cpp")
            << path << " is in no feature folder";
        std::ifstream file(entry.path());
        for (std::string line; std::getline(file, line);) {
            if (!line.starts_with("#include \"")) continue;
            auto [toLayer, toFeature] = PlaceOf(line.substr(10));
            includes.push_back({path, line, fromLayer, fromFeature, toLayer, toFeature});
        }
    }
    return includes;
}

TEST(Layers, IncludeOnlyFromLowerLayers) {
    std::vector<Include> includes = AllIncludes();
    EXPECT_GT(includes.size(), 500);
    for (const Include& include : includes) {
        int from = LayerOf(include.fromLayer), to = LayerOf(include.toLayer);
        EXPECT_TRUE(from >= 0 && to >= 0 && (to < from || include.toLayer == include.fromLayer))
            << include.path << ": " << include.line;
    }
}

// Features of one layer may include each other as long as they form no circle.
TEST(Layers, FeaturesFormNoCircle) {
    std::map<std::string, std::map<std::string, std::string>> uses;  // feature, included feature, where
    for (const Include& include : AllIncludes()) {
        bool isNeighbour = include.toLayer == include.fromLayer && include.toFeature != include.fromFeature &&
                           LayerOf(include.fromLayer) >= FIRST_WITH_FEATURES && !include.fromFeature.empty();
        if (!isNeighbour) continue;
        uses[include.fromLayer + "/" + include.fromFeature].emplace(include.toLayer + "/" + include.toFeature,
                                                                    include.path + ": " + include.line);
    }
    // Removes features that include no other feature, again and again. The features that remain are part of a
    // circle or include one that is.
    for (bool isChanged = true; std::exchange(isChanged, false);) {
        for (auto& [feature, others] : uses) {
            isChanged |= std::erase_if(others, [&](const auto& other) {
                             auto found = uses.find(other.first);
                             return found == uses.end() || found->second.empty();
                         }) > 0;
        }
    }
    for (const auto& [feature, others] : uses) {
        for (const auto& [other, where] : others)
            ADD_FAILURE() << feature << " and " << other << ": " << where;
    }
}

// ---- paths ----

const std::vector<std::string> FOLDERS = {"src/",     "tests/",  "benchmarks/", "tools/",
                                          "scripts/", "assets/", "docs/"};

// Returns all paths that this text names, for example src/base/log.h.
std::vector<std::string> PathsIn(const std::string& text) {
    auto isPartOfPath = [](char letter) { return std::isalnum(letter) || std::strchr("_-./", letter); };
    std::vector<std::string> paths;
    for (const std::string& folder : FOLDERS) {
        for (size_t at = text.find(folder); at != text.npos; at = text.find(folder, at + 1)) {
            if (at > 0 && isPartOfPath(text[at - 1])) continue;
            paths.emplace_back(text.begin() + at,
                               std::find_if_not(text.begin() + at, text.end(), isPartOfPath));
            while (paths.back().ends_with('.')) paths.back().pop_back();
        }
    }
    return paths;
}

TEST(Paths, InGuidesAndCommentsExist) {
    const std::filesystem::path root = SOURCE_DIR;
    std::vector<std::filesystem::path> files = {root / "README.md"};
    for (const std::string& folder : FOLDERS) {
        for (const auto& file : std::filesystem::recursive_directory_iterator(root / folder)) {
            static const std::set<std::string> kinds = {".h", ".cpp", ".py", ".txt", ".md"};
            if (kinds.contains(file.path().extension())) files.push_back(file.path());
        }
    }
    for (const std::filesystem::path& file : files) {
        for (const std::string& path : PathsIn(ReadFile(file))) {
            // A name in capitals, as in assets/text/CODE.json, stands for several files.
            bool isForSeveral = std::ranges::all_of(std::filesystem::path(path).stem().string(), isupper);
            EXPECT_TRUE(isForSeveral || std::filesystem::exists(root / path)) << file << " names " << path;
        }
    }
}

}
