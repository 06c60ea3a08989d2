#include "engine/particle.h"

#include "base/log.h"
#include "engine/folders.h"
#include "engine/particle_view.h"

bool FromValue(const Value& value, ChanceRange& range) {
    const ValueList* ends = value.As<ValueList>();
    if (!ends) return value.ToNumber(range.from) && value.ToNumber(range.to);
    return ends->size() == 2 && ends->front().ToNumber(range.from) && ends->back().ToNumber(range.to);
}

Value ToValue(const ChanceRange& range) { return ValueList{double{range.from}, double{range.to}}; }

float ParticleEffect::EmissionSeconds() const {
    float seconds = 0;
    for (const Part& part : parts) seconds = std::max(seconds, part.delay + part.seconds);
    return seconds;
}

float ParticleEffect::Seconds() const {
    float seconds = 0;
    for (const Part& part : parts) seconds = std::max(seconds, part.delay + part.seconds + part.life.to);
    return seconds;
}

const ParticleEffect& Particles::Get(const std::string& key) {
    auto known = _effects.find(key);
    if (known != _effects.end() && known->second) return *known->second;
    auto effect = std::make_unique<ParticleEffect>();
    std::string file = fmt::format("{}/particles/{}.json", Single<Folders>().assets, key);
    try {
        RecordReader(RecordForm::Table).Read(ParseJson(ReadFile(file)), *effect);
        for (ParticleEffect::Part& part : effect->parts) {
            if (part.sizes.empty() || part.alphas.empty() || part.colors.empty() || part.tints.empty()) {
                throw RecordError("an empty list");
            }
            part.sprite = Single<AssetStorage>().FindSprite(part.picture);
        }
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("Particles {}: {}", key, error.what()));
    }
    return *_effects.insert_or_assign(key, std::move(effect)).first->second;
}

const ParticleEffect* Particles::Find(std::string_view key) {
    if (auto known = _effects.find(key); known != _effects.end()) return known->second.get();
    std::string name(key);
    if (!Guarded([&] { Get(name); })) _effects[name] = nullptr;
    return _effects[name].get();
}

Particle& Particles::Add(ParticleView& view) {
    auto visibility = [](const Particle& particle) {
        return particle.view ? particle.size * particle.scale * (1 - particle.age / particle.life) : -1;
    };
    Particle& place = *std::ranges::min_element(_all, {}, visibility);
    if (place.view) place.view->Forget(place);
    place = {.view = &view};
    return place;
}
