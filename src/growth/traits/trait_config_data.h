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

// An effect of a trait, or of several traits together.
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

// One kind of trait, with its effect at each rarity.
struct TraitBuffCsv {
    int id = 0;
    std::string localizeKey;
    TableRows<TraitBuffDetailCsv> buffDetails;

    int Key() const { return id; }
    FIELDS(id, localizeKey, buffDetails)
};

// The effects of this many traits of one people.
struct TraitSynergyBuffRequireCsv {
    int setRequired = 0;
    std::vector<TraitEffectCsv> buffDetails;

    FIELDS(setRequired, buffDetails)
};
struct TraitSynergyBuffCsv {
    TraitSynergy traitSynergy = TraitSynergy::Dwarf;
    std::vector<TraitSynergyBuffRequireCsv> buffRequired;  // one for each step

    TraitSynergy Key() const { return traitSynergy; }
    // Returns the highest step that is reached, or null. Only this step counts.
    const TraitSynergyBuffRequireCsv* GetReached(int count) const;
    FIELDS(traitSynergy, buffRequired)
};

struct TraitRarityToEgg {
    TraitRarity traitRarity = TraitRarity::none;
    int valueEgg = 0;

    TraitRarity Key() const { return traitRarity; }
    FIELDS(traitRarity, valueEgg)
};
// What players get for their old traits, which the game no longer has.
struct TraitCompensateCsv {
    std::string packTraitId;  // the product that contained them
    int maxPetEgg = 0;
    float traitToEgg = 0;  // eggs for each crest that the player has left
    TableRows<TraitRarityToEgg> traitRarityToEggs;
    std::vector<ResourceItemCsv> compensateResources;     // the least that a player gets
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
