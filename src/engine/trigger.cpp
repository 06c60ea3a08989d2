#include "engine/trigger.h"

#include "base/game.h"
#include "base/log.h"

void Body::FixedUpdate(float seconds) {
    if (velocity != Vector2()) GetObject().SetWorldPosition(GetObject().WorldPosition() + velocity * seconds);
}

// At each activation, for a pool may have hung the object somewhere else since the last one.
void TriggerShape::FindListeners() {
    _listeners.clear();
    for (const Object* object = &GetObject(); object; object = object->Parent()) {
        for (const auto& component : object->Components()) {
            auto* listener = dynamic_cast<IContactListener*>(component.get());
            if (listener) _listeners.push_back({component->Life(), listener});
        }
    }
}

void TriggerShape::Enabled() {
    FindListeners();
    _mask = 0;
    for (int met : meets) _mask |= uint64_t{1} << met;
    _worldVersion = 0;
    Single<Triggers>().Add(*this);
}

void TriggerShape::Disabled() { Single<Triggers>().Remove(*this); }

void TriggerShape::Refresh() {
    uint32_t version = GetObject().WorldVersion();
    if (version == _worldVersion && radius == _knownRadius && size == _knownSize && offset == _knownOffset)
        return;
    _worldVersion = version;
    _knownRadius = radius;
    _knownSize = size;
    _knownOffset = offset;
    const Placement& world = GetObject().World();
    _center = world.Apply(offset);
    Vector2 scale = world.Scale();
    Vector2 reach;
    if (radius > 0) {
        _worldRadius = radius * std::max(std::abs(scale.x), std::abs(scale.y));
        reach = {_worldRadius, _worldRadius};
    } else {
        _half = {std::abs(size.x * scale.x) / 2, std::abs(size.y * scale.y) / 2};
        _axis = Vector2{world.xx, world.xy}.Normalized();
        reach = {std::abs(_axis.x) * _half.x + std::abs(_axis.y) * _half.y,
                 std::abs(_axis.y) * _half.x + std::abs(_axis.x) * _half.y};
    }
    _bounds = {_center.x - reach.x, _center.y - reach.y, reach.x * 2, reach.y * 2};
}

namespace {

float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }

bool CircleTouchesBox(Vector2 circle, float radius, Vector2 box, Vector2 half, Vector2 axis) {
    Vector2 way = circle - box;
    Vector2 inside{Dot(way, axis), Dot(way, {-axis.y, axis.x})};
    float outX = std::max(std::abs(inside.x) - half.x, 0.0f);
    float outY = std::max(std::abs(inside.y) - half.y, 0.0f);
    return outX * outX + outY * outY <= radius * radius;
}

// Whether a line across the first box's axes keeps the two apart.
bool IsApart(Vector2 way, Vector2 half, Vector2 axis, Vector2 otherHalf, Vector2 otherAxis) {
    Vector2 up{-axis.y, axis.x};
    Vector2 otherUp{-otherAxis.y, otherAxis.x};
    auto reach = [&](Vector2 line) {
        return std::abs(Dot(line, otherAxis)) * otherHalf.x + std::abs(Dot(line, otherUp)) * otherHalf.y;
    };
    return std::abs(Dot(way, axis)) > half.x + reach(axis) || std::abs(Dot(way, up)) > half.y + reach(up);
}

}

bool TriggerShape::Touches(const TriggerShape& other) const {
    bool isCircle = radius > 0, otherIsCircle = other.radius > 0;
    Vector2 way = other._center - _center;
    if (isCircle && otherIsCircle) {
        float reach = _worldRadius + other._worldRadius;
        return Dot(way, way) <= reach * reach;
    }
    if (isCircle) return CircleTouchesBox(_center, _worldRadius, other._center, other._half, other._axis);
    if (otherIsCircle) return CircleTouchesBox(other._center, other._worldRadius, _center, _half, _axis);
    return !IsApart(way, _half, _axis, other._half, other._axis) &&
           !IsApart(way, other._half, other._axis, _half, _axis);
}

void Triggers::Add(TriggerShape& shape) {
    shape._number = ++_lastNumber;
    _shapes.push_back(&shape);
}

void Triggers::Remove(TriggerShape& shape) {
    std::erase(_shapes, &shape);
    // What this shape touches hears at once that it is gone; switched on again it enters anew.
    for (size_t index = 0; index < _contacts.size(); ++index) {
        Contact& contact = _contacts[index];
        if (contact.first != &shape && contact.second != &shape) continue;
        TriggerShape& other = contact.first == &shape ? *contact.second : *contact.first;
        contact.first = contact.second = nullptr;
        if (!contact.isNew) Tell(other, shape, News::Ended);
    }
}

void Triggers::SortShapes() {
    // Nearly sorted since the last step, so inserting is quicker than sorting anew.
    for (size_t index = 1; index < _shapes.size(); ++index) {
        TriggerShape* shape = _shapes[index];
        size_t place = index;
        for (; place > 0 && _shapes[place - 1]->_bounds.x > shape->_bounds.x; --place) {
            _shapes[place] = _shapes[place - 1];
        }
        _shapes[place] = shape;
    }
}

void Triggers::FindOverlaps() {
    for (size_t index = 0; index < _shapes.size(); ++index) {
        TriggerShape& shape = *_shapes[index];
        float right = shape._bounds.Right();
        for (size_t next = index + 1; next < _shapes.size() && _shapes[next]->_bounds.x <= right; ++next) {
            TriggerShape& other = *_shapes[next];
            bool doMeet = (shape._mask >> other.layer & 1) || (other._mask >> shape.layer & 1);
            if (!doMeet || other._bounds.y > shape._bounds.Top() || shape._bounds.y > other._bounds.Top())
                continue;
            if (!shape.Touches(other)) continue;
            TriggerShape* first = &shape;
            TriggerShape* second = &other;
            if (first->_number > second->_number) std::swap(first, second);
            _contacts.push_back({first, second, {first->_number, second->_number}});
        }
    }
    std::ranges::sort(_contacts, {}, &Contact::numbers);
}

void Triggers::Tell(TriggerShape& mine, TriggerShape& other, News news) {
    // A listener may switch off either of the two: the next ones then hear no more than that it ended.
    for (size_t index = 0; index < mine._listeners.size(); ++index) {
        if (!mine.IsRunning() || (news != News::Ended && !other.IsRunning())) return;
        auto [life, listener] = mine._listeners[index];
        if (!life.Exists()) continue;
        Guarded([&] {
            switch (news) {
                case News::Began: return listener->ContactBegan(mine, other);
                case News::Stayed: return listener->ContactStayed(mine, other);
                case News::Ended: return listener->ContactEnded(mine, other);
            }
        });
    }
}

// Both lists are sorted: what stands only in the old one has ended, what stands in both is not new.
void Triggers::TellEnded() {
    auto current = _contacts.begin();
    std::erase_if(_previous, [&](const Contact& contact) {
        if (!contact.first) return true;
        while (current != _contacts.end() && current->numbers < contact.numbers) ++current;
        if (current == _contacts.end() || current->numbers != contact.numbers) return false;
        current->isNew = false;
        return true;
    });
    for (const Contact& contact : _previous) {
        Tell(*contact.first, *contact.second, News::Ended);
        Tell(*contact.second, *contact.first, News::Ended);
    }
}

void Triggers::TellCurrent() {
    // A listener may switch shapes off: their contacts then read as gone.
    for (size_t index = 0; index < _contacts.size(); ++index) {
        auto [first, second, numbers, isNew] = _contacts[index];
        if (!first) continue;
        _contacts[index].isNew = false;
        News news = isNew ? News::Began : News::Stayed;
        Tell(*first, *second, news);
        if (_contacts[index].first) Tell(*second, *first, news);
    }
}

void Triggers::Step() {
    for (TriggerShape* shape : _shapes) shape->Refresh();
    SortShapes();
    std::swap(_previous, _contacts);
    _contacts.clear();
    FindOverlaps();
    TellEnded();
    TellCurrent();
}
