#pragma once
#include "base/table_rows.h"
#include "battle/bonuses/effect_data.h"
#include "words/resource_item.h"
#include "words/trait_types.h"

struct TraitRarityRateCsv {
    TraitRarity traitRarity = TraitRarity::none;
    float rate = 0;

    TraitRarity Key() const { return traitRarity; }
    FIELDS(traitRarity, rate)
};

// What traits give, alone or together.
struct TraitEffectCsv {
    EffectType effectType = EffectType::None;
    EffectTarget effectTarget = EffectTarget::self;
    float effectValue = 0;
    CalculationType effectCalculation = CalculationType::none;
    int effectTargetId = 0;

    EffectData ToEffect() const {
        return EffectData::Lasting(effectType, effectValue, effectCalculation, effectTargetId, effectTarget);
    }
    FIELDS(effectType, effectTarget, effectValue, effectCalculation, effectTargetId)
};
struct TraitBuffDetailCsv : TraitEffectCsv {
    TraitRarity traitRarity = TraitRarity::none;

    TraitRarity Key() const { return traitRarity; }
    FIELDS_BEYOND(TraitEffectCsv, traitRarity)
};

// One kind of trait, with its strength at each rarity.
struct TraitBuffCsv {
    int id = 0;
    std::string localizeKey;
    TableRows<TraitBuffDetailCsv> buffDetails;

    int Key() const { return id; }
    FIELDS(id, localizeKey, buffDetails)
};

// What so many traits of one people give.
struct TraitSynergyBuffRequireCsv {
    int setRequired = 0;
    std::vector<TraitEffectCsv> buffDetails;

    FIELDS(setRequired, buffDetails)
};
struct TraitSynergyBuffCsv {
    TraitSynergy traitSynergy = TraitSynergy::Dwarf;
    std::vector<TraitSynergyBuffRequireCsv> buffRequired;  // more and more

    TraitSynergy Key() const { return traitSynergy; }
    // Only the highest step counts; null below the first.
    const TraitSynergyBuffRequireCsv* GetReached(int count) const;
    FIELDS(traitSynergy, buffRequired)
};

struct TraitRarityToEgg {
    TraitRarity traitRarity = TraitRarity::none;
    int valueEgg = 0;

    TraitRarity Key() const { return traitRarity; }
    FIELDS(traitRarity, valueEgg)
};
// What players get for traits of the former kind.
struct TraitCompensateCsv {
    std::string packTraitId;  // the product that sold them
    int maxPetEgg = 0;
    float traitToEgg = 0;  // for each crest that is left
    TableRows<TraitRarityToEgg> traitRarityToEggs;
    std::vector<ResourceItemCsv> compensateResources;     // at least
    std::vector<ResourceItemCsv> compensatePackTrait;     // for each pack that was bought
    std::vector<ResourceItemCsv> compensateFundingTrait;  // for the growth fund

    FIELDS(packTraitId, maxPetEgg, traitToEgg, traitRarityToEggs, compensateResources, compensatePackTrait,
           compensateFundingTrait)
};

struct TraitConfigData {
    static constexpr std::string_view Key = "Trait.Model.CsvData.TraitConfigData";
    TableRows<TraitRarityRateCsv> traitRarityRateList;
    TableRows<TraitBuffCsv> traitBuffMap;
    TableRows<TraitSynergyBuffCsv> traitSynergyBuffMap;
    TraitCompensateCsv traitCompensateCsv;

    void Loaded() const;

    FIELDS(traitRarityRateList, traitBuffMap, traitSynergyBuffMap, traitCompensateCsv)
};
