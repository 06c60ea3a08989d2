#include "growth/traits/trait_config_data.h"

void TraitConfigData::Loaded() const {
    bool hasRate = std::ranges::any_of(traitRarityRateList, [](const auto& row) { return row.rate > 0; });
    if (!hasRate || traitBuffMap.empty()) throw RecordError("there is nothing to draw");
    for (const TraitBuffCsv& trait : traitBuffMap) {
        if (trait.buffDetails.empty()) throw RecordError(fmt::format("trait {} gives nothing", trait.id));
    }
}

const TraitSynergyBuffRequireCsv* TraitSynergyBuffCsv::GetReached(int count) const {
    const TraitSynergyBuffRequireCsv* reached = nullptr;
    for (const TraitSynergyBuffRequireCsv& step : buffRequired) {
        if (step.setRequired <= count && (!reached || step.setRequired >= reached->setRequired))
            reached = &step;
    }
    return reached;
}
