#include "tools/art/recipes.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "tools/art/replaced.h"

namespace {

constexpr double cell = 120;

struct Atlas {
    std::string key, page, names = "{}", metal;
    double size = 0, outline = -1;
    bool isWhite = false;
};

// Reads "KEY page ui size 140 ...". Everything that the line does not name stays as it is.
void ReadAtlas(std::istringstream& words, Atlas& atlas) {
    words >> atlas.key;
    for (std::string word; words >> word;) {
        if (word == "page")
            words >> atlas.page;
        else if (word == "size")
            words >> atlas.size;
        else if (word == "outline")
            words >> atlas.outline;
        else if (word == "names")
            words >> atlas.names;
        else if (word == "metal")
            words >> atlas.metal;
        else if (word == "white")
            atlas.isWhite = true;
        else
            throw std::runtime_error("an atlas has no \"" + word + "\"");
    }
    if (!words.eof() || atlas.page.empty() || atlas.size <= 0)
        throw std::runtime_error("an atlas needs page and size");
}

struct Name {
    std::string text;
    std::string choice;  // the choice that stands for the braces
};

// "a_{1..3}" gives a_1 a_2 a_3, "{x,y}_b" gives x_b y_b.
std::vector<Name> Names(const std::string& pattern) {
    const size_t open = pattern.find('{'), close = pattern.find('}', open);
    if (open == std::string::npos || close == std::string::npos) return {{pattern, ""}};
    const std::string inside = pattern.substr(open + 1, close - open - 1);
    std::vector<std::string> choices;
    if (const size_t dots = inside.find(".."); dots != std::string::npos) {
        const int last = std::stoi(inside.substr(dots + 2));
        for (int i = std::stoi(inside); i <= last; i++) choices.push_back(std::to_string(i));
    } else {
        std::istringstream list(inside);
        for (std::string choice; std::getline(list, choice, ',');) choices.push_back(choice);
    }
    std::vector<Name> names;
    for (const std::string& choice : choices)
        for (const Name& name : Names(pattern.substr(0, open) + choice + pattern.substr(close + 1)))
            names.push_back({name.text, name.choice.empty() ? choice : name.choice});
    return names;
}

// Draws only the silhouette, for the game to colour.
std::function<void(cairo_t*)> InWhite(std::function<void(cairo_t*)> draw) {
    return [draw = std::move(draw)](cairo_t* target) {
        cairo_push_group(target);
        draw(target);
        cairo_pattern_t* drawn = cairo_pop_group(target);
        cairo_set_source_rgb(target, 1, 1, 1);
        cairo_mask(target, drawn);
        cairo_pattern_destroy(drawn);
    };
}

// Creates a picture in the square of its atlas, or an item that covers its cells of the grid.
Shape MakeShape(const Atlas& atlas, const std::string& text, const IconSource& icons) {
    Shape shape;
    shape.atlas = atlas.key;
    shape.page = atlas.page;
    const size_t place = text.find(" box ");
    const std::string recipe = text.substr(0, place);
    if (place == std::string::npos) {
        shape.width = shape.height = atlas.size;
        shape.overflow = atlas.size / 8;
        shape.draw = [=, &icons](cairo_t* target) {
            icons.DrawIcon(target, recipe, 0, 0, atlas.size, atlas.outline);
        };
        return shape;
    }
    double columns, rows, size, turn, x, y;
    if (sscanf(text.c_str() + place, " box %lfx%lf size %lf turn %lf at %lf,%lf", &columns, &rows, &size,
               &turn, &x, &y) != 6)
        throw std::runtime_error("a place reads \"box 1x3 size 2.16 turn 135 at 0.5,1.46\"");
    shape.width = columns * cell;
    shape.height = rows * cell;
    shape.overflow = size * cell / 2;
    shape.draw = [=, &icons](cairo_t* target) {
        cairo_translate(target, x * cell, y * cell);
        cairo_rotate(target, turn * M_PI / 180);
        icons.DrawIcon(target, recipe, -size * cell / 2, -size * cell / 2, size * cell, atlas.outline);
    };
    if (atlas.isWhite) shape.draw = InWhite(std::move(shape.draw));
    return shape;
}

// Reads one file, line by line.
class RecipeReader {
public:
    RecipeReader(const IconSource& icons, ShapeList& shapes) : _icons(icons), _shapes(shapes) {}

    void Read(const std::string& line) {
        std::istringstream words(line);
        std::string first;
        if (!(words >> first) || first[0] == '#') return;
        if (first == "atlas") {
            _atlas = {};
            _lines.clear();
            return ReadAtlas(words, _atlas);
        }
        if (first == "repeat") {
            Atlas other = _atlas;
            ReadAtlas(words, other);
            for (const auto& [names, recipe] : _lines) AddShapes(other, names, recipe);
            return;
        }
        std::string recipe;
        std::getline(words >> std::ws, recipe);
        recipe.erase(recipe.find_last_not_of(" \t") + 1);
        if (_atlas.key.empty()) throw std::runtime_error("an atlas must come first");
        AddShapes(_atlas, first, recipe);
        _lines.emplace_back(first, recipe);
    }

private:
    void AddShapes(const Atlas& atlas, const std::string& names, std::string recipe) {
        if (!atlas.metal.empty()) recipe.replace(recipe.rfind(' ') + 1, std::string::npos, atlas.metal);
        for (const Name& name : Names(Replaced(atlas.names, "{}", names)))
            _shapes.emplace_back(MakeShape(atlas, Replaced(recipe, "{}", name.choice), _icons)).name =
                name.text;
    }

    const IconSource& _icons;
    ShapeList& _shapes;
    Atlas _atlas;
    std::vector<std::pair<std::string, std::string>> _lines;
};

void ReadFile(const std::filesystem::path& file, const IconSource& icons, ShapeList& shapes) {
    std::ifstream in(file);
    RecipeReader reader(icons, shapes);
    std::string line;
    for (int number = 1; std::getline(in, line); number++) {
        try {
            reader.Read(line);
        } catch (const std::exception& error) {
            throw std::runtime_error(fmt::format("{}:{}: {}", file.string(), number, error.what()));
        }
    }
}

}  // namespace

ShapeList ReadRecipes(const std::filesystem::path& folder, const IconSource& icons) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".txt") files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    ShapeList shapes;
    for (const auto& file : files) ReadFile(file, icons, shapes);
    return shapes;
}
