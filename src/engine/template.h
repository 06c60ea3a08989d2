#pragma once
#include "base/class_name.h"
#include "base/record.h"
#include "engine/scene.h"

// One object of a template file. Battle objects and windows are written the same way.
//
//   "enemy_1": {
//       "extends": "enemy",                     takes over everything that is not written here
//       "position": [0, 40], "active": false,   also "rotation", "scale"
//       "Sprite": { "picture": "actors/enemy_1_body" },         a component: its name has a capital letter
//       "children": [ { "id": "bar", "HealthBar": { … } } ]
//   }
//
// A template can have parameters, written as "$color". It lists all of them with their default values in
// "defaults"; a template that extends it sets them: "with": { "color": "gold" }. The name of a component can
// be a parameter, too: "$component": { … } takes any component with the same fields. "Name": null removes an
// inherited component.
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

// A field of a component that points to another object of the same template, or to a component on it. The
// template names the object; the nearest one of that name counts, so that a shared piece finds its own
// objects. Without a name in the template it is an object below the component's own, called like the field.
template <class T>
class Part {
public:
    static constexpr bool IS_OPTIONAL = false;
    std::string id;
    T* operator->() const { return _target; }
    T& operator*() const { return *_target; }
    explicit operator bool() const { return _target; }
    T* Get() const { return _target; }

    // Returns false if `branch` has no such object or component.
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
// A Part that a template may leave out: test it before use.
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

// The components that templates can use. Each feature registers its own in its registration function.
class ComponentTypes {
public:
    // Registers components under the names of their classes.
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

// All templates by key. A file holds one or more of them.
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

// Creates the objects of a template. When this returns Bind has run, and if the template is active also
// Created and Enabled. Throws std::runtime_error with object, component and field if there is a mistake.
Object& Instantiate(const TemplateNode& node, Object* parent = nullptr);
// The same, but the object stays inactive, so that it can be put in place first.
Object& InstantiateAsleep(const TemplateNode& node, Object* parent = nullptr);
// Creates another copy of an object inside a template, like a cell of a list. Parts outside of it are looked
// up around the new parent.
Object& InstantiateCopy(const Object& original, Object& parent);
