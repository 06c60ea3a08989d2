#pragma once
#include "engine/atlas.h"

// The pictures and letters that ship with the game, found by key. Templates, tables and skeletons have
// storages of their own: Templates, Tables, Skeletons.
class AssetStorage {
public:
    // Pictures are drawn for full and for half size; the window says how many pixels a unit has.
    void ChooseDensity(float pixelsPerUnit);

    const Atlas* FindAtlas(std::string_view key) { return Index().FindAtlas(key); }
    // "atlas/name"; null, and one line in the log, for a picture that does not exist.
    const Sprite* FindSprite(std::string_view path);
    const Font* FindFont(std::string_view name, float size) { return Index().FindFont(name, size); }
    // The path of a sound or a piece of music; empty, and one line in the log, for one that does not exist.
    const std::string& FindSound(const std::string& name);

    const std::vector<Page>& Pages() { return Index().Pages(); }
    // The window reads the pages of this family while the game goes on, rather than when they are first seen.
    void ReadAhead(std::string_view family);
    std::deque<int>& PagesAhead() { return _ahead; }
    // Pages that cameras draw. One that was given back serves the next camera of its size.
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
