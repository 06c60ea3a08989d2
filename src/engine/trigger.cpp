#include "engine/trigger.h"

#include "base/game.h"
#include "base/log.h"

TriggerLayer::TriggerLayer(const char* name) {
    const auto& names = Single<TriggerLayers>()._names;
    auto known = std::ranges::find(names, name);
    if (known == names.end()) throw RecordError(fmt::format("\"{}\" is no registered trigger layer", name));
    _bit = uint64_t{1} << (known - names.begin());
}

bool FromValue(const Value& value, TriggerLayer& layer) {
    const std::string* name = value.As<std::string>();
    if (name) layer = name->c_str();
    return name;
}

void TriggerLayers::Register(std::initializer_list<std::string_view> names) {
    constexpr size_t most = 64;
    for (std::string_view name : names) {
        if (std::ranges::find(_names, name) == _names.end()) _names.emplace_back(name);
    }
    if (_names.size() > most) throw std::logic_error("too many trigger layers");
}

void Body::FixedUpdate(float seconds) {
    if (velocity != Vector2()) GetObject().SetWorldPosition(GetObject().WorldPosition() + velocity * seconds);
}

// Runs at each activation, because a pool may have given the object another parent.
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
    for (TriggerLayer met : meets) _mask |= met._bit;
    _worldVersion = 0;
    Single<Triggers>().Add(*this);
}

void TriggerShape::Disabled() { Single<Triggers>().Remove(*this); }

void TriggerShape::Refresh() {
    uint32_t version = GetObject().WorldVersion();
    bool isSame =
        version == _worldVersion && radius == _knownRadius && size == _knownSize && offset == _knownOffset;
    if (isSame && _way == Vector2()) return;
    Vector2 from = _center;
    bool isNew = _worldVersion == 0;
    _worldVersion = version;
    _knownRadius = radius;
    _knownSize = size;
    _knownOffset = offset;
    Measure();
    _way = isNew ? Vector2() : _center - from;
    _bounds.x -= std::max(_way.x, 0.0f);
    _bounds.y -= std::max(_way.y, 0.0f);
    _bounds.width += std::abs(_way.x);
    _bounds.height += std::abs(_way.y);
}

void TriggerShape::Measure() {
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
Vector2 Upright(Vector2 axis) { return {-axis.y, axis.x}; }

// The square of the shortest distance between a point and a movement that begins at `from`.
float DistanceToWay(Vector2 point, Vector2 from, Vector2 way) {
    float length = Dot(way, way);
    float part = length > 0 ? std::clamp(Dot(point - from, way) / length, 0.0f, 1.0f) : 0;
    Vector2 rest = point - from - way * part;
    return Dot(rest, rest);
}

// The part of a movement, from 0 to 1, during which all distances checked so far are short enough.
struct Stretch {
    float begin = 0;
    float end = 1;
    void Limit(float from, float speed, float reach) {
        if (speed == 0) {
            if (std::abs(from) > reach) end = -1;
            return;
        }
        float first = (-reach - from) / speed, last = (reach - from) / speed;
        begin = std::max(begin, std::min(first, last));
        end = std::min(end, std::max(first, last));
    }
    bool IsLeft() const { return begin <= end; }
};

// Whether a moving circle touches a box. Positions are relative to the middle and the axes of the box.
bool CircleTouchesBox(Vector2 from, Vector2 way, float radius, Vector2 half) {
    Stretch within;
    within.Limit(from.x, way.x, half.x);
    within.Limit(from.y, way.y, half.y);
    if (within.IsLeft()) return true;
    auto isNear = [&](Vector2 end) {
        Vector2 out{std::max(std::abs(end.x) - half.x, 0.0f), std::max(std::abs(end.y) - half.y, 0.0f)};
        return Dot(out, out) <= radius * radius;
    };
    if (isNear(from) || isNear(from + way)) return true;
    return std::ranges::any_of(
        std::array{half, half * -1, Vector2{half.x, -half.y}, Vector2{-half.x, half.y}},
        [&](Vector2 corner) { return DistanceToWay(corner, from, way) <= radius * radius; });
}

}

// Whether this shape touches `other` while it moves by `way` to its present position. `other` stands still.
bool TriggerShape::Meets(const TriggerShape& other, Vector2 way) const {
    bool isCircle = radius > 0, otherIsCircle = other.radius > 0;
    if (isCircle && !otherIsCircle) return other.Meets(*this, way * -1);
    Vector2 from = other._center - _center + way;  // of `other`, relative to this shape
    way = way * -1;
    if (isCircle) {
        float reach = _worldRadius + other._worldRadius;
        return DistanceToWay({}, from, way) <= reach * reach;
    }
    auto along = [&](Vector2 vector) { return Vector2{Dot(vector, _axis), Dot(vector, Upright(_axis))}; };
    if (otherIsCircle) return CircleTouchesBox(along(from), along(way), other._worldRadius, _half);
    Stretch together;
    for (Vector2 line : {_axis, Upright(_axis), other._axis, Upright(other._axis)}) {
        auto reach = [&](const TriggerShape& box) {
            return std::abs(Dot(line, box._axis)) * box._half.x +
                   std::abs(Dot(line, Upright(box._axis))) * box._half.y;
        };
        together.Limit(Dot(from, line), Dot(way, line), reach(*this) + reach(other));
    }
    return together.IsLeft();
}

void Triggers::Add(TriggerShape& shape) {
    shape._number = ++_lastNumber;
    _shapes.push_back(&shape);
}

void Triggers::Remove(TriggerShape& shape) {
    std::erase(_shapes, &shape);
    // Shapes that touch this one hear at once that the contact has ended. If it is switched on again,
    // contacts begin anew.
    for (size_t index = 0; index < _contacts.size(); ++index) {
        Contact& contact = _contacts[index];
        if (contact.first != &shape && contact.second != &shape) continue;
        TriggerShape& other = contact.first == &shape ? *contact.second : *contact.first;
        contact.first = contact.second = nullptr;
        if (!contact.isNew) Tell(other, shape, News::Ended);
    }
}

void Triggers::SortShapes() {
    // The list is nearly sorted since the last step, so inserting is faster than sorting it again.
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
            bool doMeet = shape.LooksFor(other) || other.LooksFor(shape);
            if (!doMeet || other._bounds.y > shape._bounds.Top() || shape._bounds.y > other._bounds.Top())
                continue;
            TriggerShape* first = &shape;
            TriggerShape* second = &other;
            if (first->_number > second->_number) std::swap(first, second);
            std::pair numbers{first->_number, second->_number};
            // Shapes that have just parted touched on their way, too. That is no new contact.
            if (shape.Touches(other) || (shape.HasTouched(other) && !DidTouch(numbers)))
                _contacts.push_back({first, second, numbers});
        }
    }
    std::ranges::sort(_contacts, {}, &Contact::numbers);
}

bool Triggers::DidTouch(const std::pair<int, int>& numbers) const {
    return std::ranges::binary_search(_previous, numbers, {}, &Contact::numbers);
}

void Triggers::Tell(TriggerShape& mine, TriggerShape& other, News news) {
    // A listener may switch off one of the shapes. Further listeners then only hear that the contact ended.
    for (size_t index = 0; index < mine._listeners.size(); ++index) {
        if (!mine.IsRunning() || (news != News::Ended && !other.IsRunning())) return;
        auto [life, listener] = mine._listeners[index];
        if (!life.Exists()) continue;
        Guarded([&] {
            switch (news) {
                case News::Began: return listener->ContactBegan(mine, other);
                case News::Ended: return listener->ContactEnded(mine, other);
            }
        });
    }
}

// Both lists are sorted. A contact that is only in the old one has ended; one that is in both is not new.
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

void Triggers::TellBegan() {
    // A listener may switch off shapes, whose contacts then hold null.
    for (size_t index = 0; index < _contacts.size(); ++index) {
        auto [first, second, numbers, isNew] = _contacts[index];
        if (!first || !isNew) continue;
        _contacts[index].isNew = false;
        Tell(*first, *second, News::Began);
        if (_contacts[index].first) Tell(*second, *first, News::Began);
    }
}

void Triggers::Step() {
    for (TriggerShape* shape : _shapes) shape->Refresh();
    SortShapes();
    std::swap(_previous, _contacts);
    _contacts.clear();
    FindOverlaps();
    TellEnded();
    TellBegan();
}
