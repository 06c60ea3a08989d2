#include "growth/traits/trait_config_data.h"

void TraitConfigData::Loaded() const {
    if (traitRarityRateList.empty() || traitBuffMap.empty()) throw RecordError("there is nothing to draw");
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

float TraitConfigData::GetTotalRate() const {
    float total = 0;
    for (const TraitRarityRateCsv& row : traitRarityRateList) total += row.rate;
    return total;
}

// A border belongs to the row before it, so that a rate of 0 is never drawn.
TraitRarity TraitConfigData::GetRarityAt(float drawn) const {
    float upper = 0;
    for (const TraitRarityRateCsv& row : traitRarityRateList) {
        upper += row.rate;
        if (drawn <= upper) return row.traitRarity;
    }
    return traitRarityRateList.begin()->traitRarity;
}
