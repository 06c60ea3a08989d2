#include "engine/template.h"

#include <filesystem>

#include "base/game.h"
#include "base/log.h"
#include "engine/folders.h"

class TemplateBuilder {
public:
    // Returns an inactive object. Its Parts are looked up within `outermost`, or only within the object.
    static Object& Build(const TemplateNode& node, Object& parent, const Object* outermost = nullptr) {
        Object& object = parent.InScene().CreateAsleep(node.id, parent);
        try {
            Fill(object, node);
            FindParts(object, outermost ? *outermost : object);
        } catch (...) {
            object.Destroy();
            throw;
        }
        Bind(object);
        return object;
    }

private:
    static void Fill(Object& object, const TemplateNode& node) {
        object._source = &node;
        object.SetPosition(node.position);
        object.SetRotation(node.rotation);
        object.SetScale(node.scale);
        for (const TemplateNode::Part& part : node.components) AddComponent(object, part);
        for (const TemplateNode& childNode : node.children) {
            Object& child = object.InScene().CreateAsleep(childNode.id, object);
            child._isTemplatePart = true;
            child._isActiveSelf = childNode.active;
            Fill(child, childNode);
        }
    }

    static void AddComponent(Object& object, const TemplateNode::Part& part) {
        const auto& types = Single<ComponentTypes>()._types;
        auto type = types.find(part.type);
        if (type == types.end()) {
            throw std::runtime_error(
                fmt::format("{}: no component \"{}\" is registered", PlaceOf(object), part.type));
        }
        std::unique_ptr<Component> component = type->second.make();
        WithPlace(object, part, [&] { type->second.read(*component, part.fields); });
        object.TakeIn(std::move(component));
    }

    static void FindParts(Object& object, const Object& outermost) {
        const auto& types = Single<ComponentTypes>()._types;
        for (size_t index = 0; index < object.Source()->components.size(); ++index) {
            const TemplateNode::Part& part = object.Source()->components[index];
            WithPlace(object, part, [&] {
                types.find(part.type)->second.findParts(*object.Components()[index], outermost);
            });
        }
        for (const auto& child : object.Children()) FindParts(*child, outermost);
    }

    // Components and children that a hook adds are bound already: the loops leave them out.
    static void Bind(Object& object) {
        const auto& components = object.Components();
        for (size_t index = 0, count = components.size(); index < count; ++index) {
            components[index]->CallOnce(&Component::Bind);
        }
        const auto& children = object.Children();
        for (size_t index = 0, count = children.size(); index < std::min(count, children.size()); ++index) {
            Bind(*children[index]);
        }
    }

    template <class Call>
    static void WithPlace(const Object& object, const TemplateNode::Part& part, Call call) {
        try {
            call();
        } catch (const RecordError& error) {
            throw std::runtime_error(fmt::format("{}, {}: {}", PlaceOf(object), part.type, error.what()));
        }
    }

    // The path to the object from its template, like "modal_energy/free/claim".
    static std::string PlaceOf(const Object& object) {
        return object._isTemplatePart ? PlaceOf(*object.Parent()) + "/" + object.Name() : object.Name();
    }
};

Object& InstantiateAsleep(const TemplateNode& node, Object* parent) {
    return TemplateBuilder::Build(node, parent ? *parent : Single<Scene>().Root());
}

Object& Instantiate(const TemplateNode& node, Object* parent) {
    Object& object = InstantiateAsleep(node, parent);
    object.SetActive(node.active);
    return object;
}

Object& InstantiateCopy(const Object& original, Object& parent) {
    if (!original.Source()) throw std::logic_error(original.Name() + " was not built from a template");
    Object& object = TemplateBuilder::Build(*original.Source(), parent, &parent.InScene().Root());
    object.SetActive(original.Source()->active);
    return object;
}

namespace {

const std::string* IdOf(const Value& node) {
    const ValueMap* fields = node.As<ValueMap>();
    const Value* id = fields ? fields->Find("id") : nullptr;
    return id ? id->As<std::string>() : nullptr;
}

// A child whose id exists in `base` changes that child. All others are added.
void MergeChildren(ValueList& base, ValueList changes);

void MergeNode(Value& base, Value changes) {
    ValueMap* fields = base.As<ValueMap>();
    ValueMap* changed = changes.As<ValueMap>();
    if (!fields || !changed) {
        base = std::move(changes);
        return;
    }
    for (auto& [name, value] : *changed) {
        Value* known = fields->Find(name);
        if (!known) {
            fields->Append(name, std::move(value));
        } else if (name == "children" && known->As<ValueList>() && value.As<ValueList>()) {
            MergeChildren(*known->As<ValueList>(), std::move(*value.As<ValueList>()));
        } else {
            MergeNode(*known, std::move(value));
        }
    }
}

void MergeChildren(ValueList& base, ValueList changes) {
    for (Value& change : changes) {
        const std::string* id = IdOf(change);
        auto known = std::ranges::find_if(base, [&](const Value& child) {
            const std::string* childId = IdOf(child);
            return id && childId && *id == *childId;
        });
        if (known == base.end()) {
            base.push_back(std::move(change));
        } else {
            MergeNode(*known, std::move(change));
        }
    }
}

// The fields of a node except its components, which are read when the object is created.
struct NodeFields {
    TemplateNode& node;
    ValueList children;
    template <class F>
    void Fields(F& f) {
        f(node.id, "id");
        f(node.active, "active");
        f(node.position, "position");
        f(node.rotation, "rotation");
        f(node.scale, "scale");
        f(children, "children");
    }
};

void Fill(TemplateNode& node, const Value& value) {
    ValueMap own;
    const ValueMap* all = value.As<ValueMap>();
    if (!all) throw RecordError("expected a map in \"children\"");
    for (const auto& [name, part] : *all) {
        if (!std::isupper(static_cast<unsigned char>(name.front()))) {
            own.Append(name, part);
        } else if (const ValueMap* map = part.As<ValueMap>()) {
            node.components.push_back({name, *map});
        } else if (!part.IsNull()) {
            throw RecordError(fmt::format("expected the fields of {}", name));
        }
    }
    NodeFields fields{node, {}};
    RecordReader(RecordForm::Table).Read(Value(std::move(own)), fields);
    node.children.resize(fields.children.size());
    for (size_t index = 0; index < fields.children.size(); ++index)
        Fill(node.children[index], fields.children[index]);
}

// A text that is only "$name" takes any type of value; a longer text takes only texts and whole numbers.
Value Filled(std::string text, const ValueMap& given) {
    for (size_t at = text.find('$'); at != text.npos; at = text.find('$', at + 1)) {
        size_t end = at + 1;
        while (end < text.size() && std::isalpha(static_cast<unsigned char>(text[end]))) ++end;
        const Value* gift = given.Find(std::string_view(text).substr(at + 1, end - at - 1));
        if (!gift) continue;
        if (at == 0 && end == text.size()) return *gift;
        if (const std::string* word = gift->As<std::string>()) {
            text.replace(at, end - at, *word);
        } else if (const int64_t* number = gift->As<int64_t>()) {
            text.replace(at, end - at, std::to_string(*number));
        } else {
            throw RecordError(fmt::format("\"{}\" takes a text", text));
        }
    }
    return Value(std::move(text));
}

// Replaces the parameters of a template by their values, also in the names of components.
void PutIn(Value& value, const ValueMap& given) {
    if (ValueList* list = value.As<ValueList>()) {
        for (Value& item : *list) PutIn(item, given);
    } else if (ValueMap* map = value.As<ValueMap>()) {
        for (auto& [name, item] : *map) {
            const Value* gift = name.starts_with('$') ? given.Find(name.substr(1)) : nullptr;
            if (const std::string* word = gift ? gift->As<std::string>() : nullptr) name = *word;
            PutIn(item, given);
        }
    } else if (const std::string* text = value.As<std::string>(); text && text->find('$') != text->npos) {
        value = Filled(*text, given);
    }
}

// Fills in the parameters of a template: the values from `with`, else the defaults.
void Complete(Value& piece, std::string_view key, const Value* with) {
    ValueMap& fields = *piece.As<ValueMap>();
    ValueMap given;
    if (const Value* defaults = fields.Find("defaults")) {
        if (!defaults->As<ValueMap>()) throw RecordError("\"defaults\" is no map");
        given = *defaults->As<ValueMap>();
    }
    fields.Remove("defaults");
    if (with) {
        if (!with->As<ValueMap>()) throw RecordError("\"with\" is no map");
        for (const auto& [name, value] : *with->As<ValueMap>()) {
            if (!given.Find(name)) throw RecordError(fmt::format("{} takes no \"{}\"", key, name));
            given.Set(name, value);
        }
    }
    if (!given.empty()) PutIn(piece, given);
}

}

void Templates::LoadFolder(const std::string& path) {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(path)) {
        if (entry.path().extension() == ".json") files.push_back(entry.path());
    }
    std::ranges::sort(files);
    for (const auto& file : files) LoadFile(file);
}

void Templates::LoadFile(const std::string& path) {
    Load(ReadFile(path), std::filesystem::path(path).filename().string());
}

void Templates::Load(std::string_view json, const std::string& file) {
    Value content;
    try {
        content = ParseJson(json);
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("{}: {}", file, error.what()));
    }
    ValueMap* templates = content.As<ValueMap>();
    if (!templates) throw std::runtime_error(file + ": expected a map of templates");
    for (auto& [key, value] : *templates) {
        ValueMap* fields = value.As<ValueMap>();
        if (!fields) throw std::runtime_error(fmt::format("{}, {}: expected a map", file, key));
        auto [place, isNew] = _raw.try_emplace(key, Raw{std::move(*fields), file});
        if (!isNew)
            throw std::runtime_error(fmt::format("{}, {}: {} has it too", file, key, place->second.file));
    }
}

// The template merged with everything that it and its children extend.
Value Templates::Merged(const std::string& key, std::vector<std::string>& path) {
    auto raw = _raw.find(key);
    if (raw == _raw.end()) throw std::runtime_error(fmt::format("extends \"{}\", which does not exist", key));
    if (std::ranges::find(path, key) != path.end()) throw std::runtime_error(key + " extends itself");
    path.push_back(key);

    auto expand = [&](auto& self, Value& node) -> void {
        ValueMap* fields = node.As<ValueMap>();
        if (!fields) return;
        if (Value* children = fields->Find("children"); children && children->As<ValueList>()) {
            for (Value& child : *children->As<ValueList>()) self(self, child);
        }
        const Value* extends = fields->Find("extends");
        if (!extends) return;
        const std::string* base = extends->As<std::string>();
        if (!base) throw std::runtime_error("\"extends\" names no template");
        Value merged = Merged(*base, path);
        Complete(merged, *base, fields->Find("with"));
        fields->Remove("extends");
        fields->Remove("with");
        MergeNode(merged, std::move(node));
        node = std::move(merged);
    };
    Value node = raw->second.fields;
    expand(expand, node);
    path.pop_back();
    return node;
}

const TemplateNode* Templates::Find(const std::string& key) {
    if (auto ready = _ready.find(key); ready != _ready.end()) return &ready->second;
    auto raw = _raw.find(key);
    if (raw == _raw.end()) return nullptr;
    TemplateNode node;
    try {
        std::vector<std::string> path;
        Value merged = Merged(key, path);
        Complete(merged, key, nullptr);
        merged.As<ValueMap>()->Set("id", key);
        Fill(node, merged);
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("{}, {}: {}", raw->second.file, key, error.what()));
    }
    return &_ready.emplace(key, std::move(node)).first->second;
}

std::vector<std::string> Templates::Keys() const {
    std::vector<std::string> keys;
    for (const auto& [key, raw] : _raw) keys.push_back(key);
    return keys;
}
