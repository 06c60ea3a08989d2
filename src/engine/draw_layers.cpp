#include "engine/draw_layers.h"

void DrawLayers::Bind() {
    if (const TemplateNode* source = GetObject().Source()) Number(*source);
}

void DrawLayers::Number(const TemplateNode& node) const {
    _layers.emplace(&node, static_cast<int>(_layers.size()));
    for (const TemplateNode& child : node.children) Number(child);
}

// Something that was hung on a part lies as far up as that.
int DrawLayers::LayerOf(const Object& part) const {
    for (const Object* object = &part; object; object = object->Parent()) {
        bool isCopy = object->Parent() == &GetObject() && object->Source();
        if (isCopy && !_layers.contains(object->Source())) {
            Number(*object->Source());
            return LayerOf(part);
        }
        auto layer = _layers.find(object->Source());
        if (layer != _layers.end()) return layer->second;
    }
    return 0;
}
