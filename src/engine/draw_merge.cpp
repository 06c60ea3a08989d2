#include "engine/draw_merge.h"

void DrawMerge::Cover::Use(int from, int to) {
    if (last < first) first = from, last = from - 1;
    while (first > from) rows[--first] = 0;
    while (last < to) rows[++last] = 0;
}

void DrawMerge::Cover::Add(const Rect& place, Vector2 cell) {
    auto index = [](float position, float size, int count) {
        return static_cast<int>(std::clamp(position / size, 0.0f, static_cast<float>(count - 1)));
    };
    int left = index(place.x, cell.x, COLUMNS), right = index(place.Right(), cell.x, COLUMNS);
    int top = index(place.y, cell.y, ROWS), bottom = index(place.Top(), cell.y, ROWS);
    Row columns = ~Row{} >> (COLUMNS - 1 - (right - left)) << left;
    Use(top, bottom);
    for (int row = top; row <= bottom; ++row) rows[row] |= columns;
}

void DrawMerge::Cover::Add(const Cover& other) {
    if (other.last < other.first) return;
    Use(other.first, other.last);
    for (int row = other.first; row <= other.last; ++row) rows[row] |= other.rows[row];
}

bool DrawMerge::Cover::Meets(const Cover& other) const {
    for (int row = std::max(first, other.first); row <= std::min(last, other.last); ++row) {
        if (rows[row] & other.rows[row]) return true;
    }
    return false;
}

void DrawMerge::Fill(Cover& cover, const DrawList& list, const DrawList::Batch& batch) const {
    for (size_t first = batch.first; first < batch.first + batch.count; first += 4) {
        const DrawVertex* quad = &list.vertices[first];
        auto [left, right] = std::minmax({quad[0].x, quad[1].x, quad[2].x, quad[3].x});
        auto [top, bottom] = std::minmax({quad[0].y, quad[1].y, quad[2].y, quad[3].y});
        if (batch.clip >= 0) {
            const Rect& clip = list.clips[batch.clip];
            left = std::max(left, clip.x), right = std::min(right, clip.Right());
            top = std::max(top, clip.y), bottom = std::min(bottom, clip.Top());
            if (left >= right || top >= bottom) continue;
        }
        cover.Add({left, top, right - left, bottom - top}, _cell);
    }
}

// The earliest batch that this one can join: a cell's frame joins the last cell's frame, not its number.
size_t DrawMerge::FindBatch(const DrawList::Batch& batch, const Cover& cover) const {
    size_t found = _batches.size();
    for (size_t index = _batches.size(); index-- > 0;) {
        const DrawList::Batch& earlier = _batches[index];
        if (earlier.target != batch.target) break;  // it may draw the page that this batch shows
        if (earlier.page == batch.page && earlier.blend == batch.blend && earlier.clip == batch.clip)
            found = index;
        if (_covers[index].Meets(cover)) break;
    }
    return found;
}

// Cuts batches into single pictures. The number of one cell and the frame of the next may share a batch, but
// belong into different ones.
void DrawMerge::CutIntoPictures(const DrawList& list) {
    _pieces.clear();
    auto picture = list.pictures.begin();
    for (const DrawList::Batch& batch : list.batches) {
        size_t end = batch.first + batch.count;
        for (size_t first = batch.first; first < end;) {
            picture = std::find_if(picture, list.pictures.end(), [=](size_t start) { return start > first; });
            size_t next = picture == list.pictures.end() ? end : std::min(*picture, end);
            DrawList::Batch& piece = _pieces.emplace_back(batch);
            piece.first = first;
            piece.count = next - first;
            first = next;
        }
    }
}

void DrawMerge::Apply(DrawList& list) {
    constexpr size_t few = 4;  // not worth the search
    if (list.batches.size() <= few) return;
    const Screen& screen = Single<Screen>();
    _cell = {static_cast<float>(screen.PixelWidth()) / Cover::COLUMNS,
             static_cast<float>(screen.PixelHeight()) / Cover::ROWS};
    CutIntoPictures(list);
    _batches.clear();
    _covers.clear();
    _joined.clear();
    for (const DrawList::Batch& piece : _pieces) {
        Cover& cover = _covers.emplace_back();
        Fill(cover, list, piece);
        size_t index = FindBatch(piece, cover);
        _joined.push_back(index);
        if (index < _batches.size()) {
            _batches[index].count += piece.count;
            _covers[index].Add(cover);
            _covers.pop_back();
        } else {
            _batches.push_back(piece);
        }
    }
    if (_batches.size() >= list.batches.size()) return;

    size_t end = 0;
    for (DrawList::Batch& batch : _batches) {
        batch.first = end;
        end += std::exchange(batch.count, 0);
    }
    _vertices.resize(end);
    for (size_t index = 0; index < _pieces.size(); ++index) {
        const DrawList::Batch& from = _pieces[index];
        DrawList::Batch& into = _batches[_joined[index]];
        std::copy_n(&list.vertices[from.first], from.count, &_vertices[into.first + into.count]);
        into.count += from.count;
    }
    std::swap(list.vertices, _vertices);
    std::swap(list.batches, _batches);
}
