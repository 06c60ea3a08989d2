#pragma once
#include "engine/atlas.h"

// Finds the pictures, fonts and sounds that ship with the game. Templates, tables and skeletons have classes
// of their own: Templates, Tables, Skeletons.
class AssetStorage {
public:
    // The build draws all pictures in full and in half size. This chooses one, by the window's pixels per
    // unit. Call it before the first picture is used.
    void ChooseDensity(float pixelsPerUnit);

    const Atlas* FindAtlas(std::string_view key) { return Index().FindAtlas(key); }
    // `path` is "atlas/name". Returns null and logs one line if the picture does not exist.
    const Sprite* FindSprite(std::string_view path);
    const Font* FindFont(std::string_view name, float size) { return Index().FindFont(name, size); }
    // The path of a sound or a piece of music. Returns an empty text and logs one line if it does not exist.
    const std::string& FindSound(const std::string& name);

    const std::vector<Page>& Pages() { return Index().Pages(); }
    // Lets the window load the pages of this family one by one before they are needed.
    void ReadAhead(std::string_view family);
    std::deque<int>& PagesAhead() { return _ahead; }
    // Pages that cameras draw into. A returned page is used again for the next camera of its size.
    int TakeDrawnPage(int width, int height);
    void ReturnDrawnPage(int page) { _returnedPages.push_back(page); }

private:
    AtlasIndex& Index();

    bool _isHalf = false;
    std::unique_ptr<AtlasIndex> _index;
    std::set<std::string, std::less<>> _missing;
    std::map<std::string, std::string> _sounds;
    std::vector<int> _returnedPages;
    std::deque<int> _ahead;  // the next one first
};
