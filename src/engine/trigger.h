#pragma once
#include "engine/object.h"
#include "engine/template.h"

class TriggerShape;

// The kind of a trigger shape, by name. Names must be registered; an unknown one throws an error, in
// templates and in code.
//
//   Single<TriggerLayers>().Register({"hero", "enemy"});
//   "TriggerShape": { "radius": 0.5, "layer": "enemy", "meets": ["hero"] }
class TriggerLayer {
public:
    TriggerLayer() = default;  // a kind that no shape looks for
    TriggerLayer(const char* name);
    bool operator==(const TriggerLayer&) const = default;

private:
    friend class TriggerShape;
    uint64_t _bit = 0;
};
bool FromValue(const Value& value, TriggerLayer& layer);

class TriggerLayers {
public:
    void Register(std::initializer_list<std::string_view> names);

private:
    friend class TriggerLayer;
    std::vector<std::string> _names;
};

// Hears about contacts of the trigger shapes on its own object and below it.
class IContactListener {
public:
    virtual ~IContactListener() = default;
    virtual void ContactBegan(TriggerShape& mine, TriggerShape& other) {}
    virtual void ContactEnded(TriggerShape& mine, TriggerShape& other) {}
};

// Moves its object by `velocity`, in units of the world a second.
class Body : public Component {
public:
    Vector2 velocity;
    void FixedUpdate(float seconds) override;
    FIELDS(velocity)
};

// A circle or a box that notices contact with others. It scales with its object. Two shapes have contact if
// one of them looks for the layer of the other. That includes shapes that fly past each other between two
// steps. To put a shape somewhere else without touching anything on the way, switch it off meanwhile.
class TriggerShape : public Component {
public:
    float radius = 0;  // of a circle; 0 makes it a box
    Vector2 size{1, 1};
    Vector2 offset;
    TriggerLayer layer;
    std::vector<TriggerLayer> meets;

    void Enabled() override;
    void Disabled() override;

    // The nearest one on the object or its ancestors, or null.
    Body* GetBody() const { return GetObject().FindInParents<Body>(); }

    FIELDS(radius, size, offset, layer, meets)

private:
    friend class Triggers;
    struct Listener {
        LifeHandle life;
        IContactListener* target;
    };
    void FindListeners();
    bool LooksFor(const TriggerShape& other) const { return _mask & other.layer._bit; }
    void Refresh();
    void Measure();
    bool Touches(const TriggerShape& other) const { return Meets(other, {}); }
    // Whether the two touched at any time since the last step.
    bool HasTouched(const TriggerShape& other) const { return Meets(other, _way - other._way); }
    bool Meets(const TriggerShape& other, Vector2 way) const;

    int _number = 0;  // new at each activation
    std::vector<Listener> _listeners;
    uint64_t _mask = 0;
    uint32_t _worldVersion = 0;
    float _knownRadius = -1;
    Vector2 _knownSize;
    Vector2 _knownOffset;
    // In the world: a circle, or a box with half extents along its own axes.
    Vector2 _center;
    Vector2 _way;  // moved since the last step
    float _worldRadius = 0;
    Vector2 _half;
    Vector2 _axis{1, 0};
    Rect _bounds;  // around the whole movement
};

// Finds shapes that touch and tells the listeners of both sides when a contact begins and ends.
class Triggers {
public:
    void Step();

private:
    friend class TriggerShape;
    struct Contact {
        TriggerShape* first;  // switched on earlier than the second; null once one of them is gone
        TriggerShape* second;
        std::pair<int, int> numbers;
        bool isNew = true;
    };
    enum class News { Began, Ended };

    void Add(TriggerShape& shape);
    void Remove(TriggerShape& shape);
    void SortShapes();
    void FindOverlaps();
    bool DidTouch(const std::pair<int, int>& numbers) const;
    void TellEnded();
    void TellBegan();
    static void Tell(TriggerShape& mine, TriggerShape& other, News news);

    int _lastNumber = 0;
    std::vector<TriggerShape*> _shapes;  // by the left end of their bounds
    std::vector<Contact> _contacts;      // sorted by their numbers
    std::vector<Contact> _previous;
};
