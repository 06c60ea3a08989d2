#pragma once
#include "base/class_name.h"
#include "base/record.h"
#include "engine/scene.h"

// What a template file says about one object: battle objects and windows are written the same way.
//
//   "enemy_1": {
//       "extends": "enemy",                     only what differs from it follows
//       "position": [0, 40], "active": false,   also "rotation", "scale"
//       "Sprite": { "picture": "actors/enemy_1_body" },         a component, written with a capital;
//       "children": [ { "id": "bar", "HealthBar": { … } } ]
//   }
//
// A shared piece leaves places open, "$color", for whoever extends it: "with": { "color": "gold" }. It names
// them all in its "defaults". Where it leaves open a component, "$component": { … }, another one with the
// same fields can take its place. A component that is null leaves out an inherited one.
struct TemplateNode {
    struct Part {
        std::string type;
        ValueMap fields;
    };
    std::string id;
    bool active = true;
    Vector2 position;
    float rotation = 0;
    Vector2 scale{1, 1};
    std::vector<Part> components;
    std::vector<TemplateNode> children;
};

// A field of a component that names an object of the same template, or a component on it: the nearest one of
// that name, so that shared pieces keep to themselves. A template that does not name it means the one below
// the component's own object that is called like the field.
template <class T>
class Part {
public:
    static constexpr bool IS_OPTIONAL = false;
    std::string id;
    T* operator->() const { return _target; }
    T& operator*() const { return *_target; }
    explicit operator bool() const { return _target; }
    T* Get() const { return _target; }

    // False when the branch holds no such part.
    bool Resolve(Object& branch) {
        Object* object = branch.Name() == id ? &branch : branch.FindObject(id);
        if constexpr (std::same_as<T, Object>) {
            _target = object;
        } else {
            _target = object ? object->Find<T>() : nullptr;
        }
        return _target;
    }

private:
    T* _target = nullptr;
};
// One that a template may leave out: test it before use.
template <class T>
class OptionalPart : public Part<T> {
public:
    static constexpr bool IS_OPTIONAL = true;
};
template <class T>
bool FromValue(const Value& value, Part<T>& part) {
    const std::string* id = value.As<std::string>();
    if (id) part.id = *id;
    return id;
}
template <class T>
Value ToValue(const Part<T>& part) {
    return part.id;
}

// The components that templates may name. A feature registers its own in its registration function.
class ComponentTypes {
public:
    // Under the names of their classes.
    template <class... T>
        requires(sizeof...(T) > 0)
    void Register() {
        (Register<T>(std::string(ClassName<T>())), ...);
    }
    template <class T>
    void Register(std::string name) {
        Type type{[]() -> std::unique_ptr<Component> { return MakeComponent<T>(); },
                  [](Component& component, const Value& fields) {
                      if constexpr (Record<T>) {
                          RecordReader(RecordForm::Table).Read(fields, static_cast<T&>(component));
                      } else if (!fields.As<ValueMap>()->empty()) {
                          throw RecordError("has no fields");
                      }
                  },
                  [](Component& component, const Object& outermost) {
                      if constexpr (Record<T>) {
                          PartFinder finder{component.GetObject(), outermost};
                          static_cast<T&>(component).Fields(finder);
                      }
                  }};
        _types[std::move(name)] = std::move(type);
    }

private:
    friend class TemplateBuilder;

    struct PartFinder {
        Object& object;
        const Object& outermost;
        template <class Member, class... More>
        void operator()(Member& member, std::string_view name, More&&...) {
            if constexpr (requires { member.Resolve(object); }) {
                bool isNamed = !member.id.empty();
                if (!isNamed) member.id = name;
                Object* branch = &object;
                while (!member.Resolve(*branch)) {
                    if (!isNamed && member.IS_OPTIONAL) return;
                    if (!isNamed || branch == &outermost) {
                        throw RecordError(fmt::format("{}: \"{}\" is not in this template", name, member.id));
                    }
                    branch = branch->Parent();
                }
            } else if constexpr (requires { member.begin()->Resolve(object); }) {
                for (auto& part : member) (*this)(part, name);
            }
        }
        void Id(int) {}
        void Refers(std::string_view, std::string_view, int) {}
    };
    struct Type {
        std::function<std::unique_ptr<Component>()> make;
        std::function<void(Component&, const Value& fields)> read;
        std::function<void(Component&, const Object& outermost)> findParts;
    };
    std::map<std::string, Type, std::less<>> _types;
};

// All templates of the folder, by key. A file holds one or more of them.
class Templates {
public:
    void LoadFolder(const std::string& path);
    void LoadFile(const std::string& path);
    // Adds the templates of one text; `file` names it in errors.
    void Load(std::string_view json, const std::string& file);
    const TemplateNode* Find(const std::string& key);
    std::vector<std::string> Keys() const;

private:
    struct Raw {
        ValueMap fields;
        std::string file;
    };
    Value Merged(const std::string& key, std::vector<std::string>& path);

    std::map<std::string, Raw, std::less<>> _raw;
    std::map<std::string, TemplateNode, std::less<>> _ready;
};

// Builds the objects of a template: parts are bound when this returns, hooks have run if it is active.
// Throws std::runtime_error, naming node, component and field, for what cannot be built.
Object& Instantiate(const TemplateNode& node, Object* parent = nullptr);
// The same, for whoever puts the object in its place before he switches it on.
Object& InstantiateAsleep(const TemplateNode& node, Object* parent = nullptr);
// Another copy of an inner object of a template, like the cells of a list. Parts that lie outside of it are
// looked up around the new parent.
Object& InstantiateCopy(const Object& original, Object& parent);
