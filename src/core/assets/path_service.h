#pragma once
#include "core/assets/path_constants.h"
#include "words/gear_types.h"
#include "words/weapon_types.h"

// Builds the keys of assets that belong to an id or a slot.
class PathService {
public:
    static std::string GetHeroPath(int heroId) { return Fill(PathConstants::HERO_X, heroId); }
    static std::string GetEnemyPath(int enemyId) { return Fill(PathConstants::ENEMY_X, enemyId); }
    static std::string GetPlayerProjectilePath(int id) { return Fill(PathConstants::PROJECTILE_X, id); }
    static std::string GetEnemyProjectilePath(int id) { return Fill(PathConstants::ENEMY_PROJECTILE_X, id); }
    static std::string GetEffectPath(int effectId) { return Fill(PathConstants::WEAPON_EFFECT_X, effectId); }
    static std::string GetWeaponEffectPath(WeaponEffectType type) {
        return Fill(PathConstants::WEAPON_EFFECT_X, LowerName(type));
    }
    static std::string GetEffectAoePath(WeaponEffectType type) {
        return Fill(PathConstants::EFFECT_AOE, LowerName(type));
    }
    static std::string GetWeaponPath(int weaponId) { return Fill(PathConstants::WEAPON_X, weaponId); }
    static std::string GetItemInventoryPath() { return std::string(PathConstants::ITEM_INVENTORY); }

    // Names of pictures: levels count from 0, the pictures from 1.
    static std::string GetSpriteInventory(int weaponId, int level) {
        return Fill(PathConstants::SPRITE_ITEM_INVENTORY, weaponId, level + 1);
    }
    static std::string GetSpriteBullet(int weaponId, int level) {
        return Fill(PathConstants::SPRITE_BULLET_WEAPON, weaponId, level + 1);
    }

    static std::string GetSpellPath(int spellId) { return Fill(PathConstants::SPELL_X, spellId); }
    static std::string GetSpellProjectile(int spellId) {
        return Fill(PathConstants::SPELL_PROJECTILE_X, spellId);
    }
    static std::string GetSpellBullet(int spellId) { return Fill(PathConstants::SPELL_BULLET_X, spellId); }
    static std::string GetSpellPet(int spellId) { return Fill(PathConstants::SPELL_PET_X, spellId); }

    static std::string GetPetPath(int petId) { return Fill(PathConstants::PET_X, petId); }
    static std::string GetPetSkillEffectPath(int petId) {
        return Fill(PathConstants::PET_SKILL_EFFECT_X, petId);
    }
    static std::string GetPetProjectile(int petId) {
        return Fill(PathConstants::PET_SKILL_PROJECTILE_X, petId);
    }
    static std::string GetPetItemUI() { return std::string(PathConstants::PET_ITEM_UI); }

    static std::string GetGearIconPath(GearType type) {
        return Fill(PathConstants::GEAR_SPRITE_ATLAS, ToText(type));
    }
    static std::string GetBilletIconPath(GearType type) {
        return Fill(PathConstants::BILLET_SPRITE_ATLAS, ToText(type));
    }
    static std::string GetGearRarityPath(GearType type) {
        return Fill(PathConstants::GEAR_RARITY_ATLAS, ToText(type));
    }
    static std::string GetGearStatIconPath() { return std::string(PathConstants::GEAR_STAT_SPRITE_ATLAS); }
    static std::string GetGearBlueprintPath() { return std::string(PathConstants::GEAR_BLUEPRINT_ATLAS); }

    // Puts values into a pattern of PathConstants or LocalizeConstant.
    template <class... Args>
    static std::string Fill(std::string_view pattern, const Args&... args) {
        return fmt::format(fmt::runtime(pattern), args...);
    }
    // "push_back" for PUSH_BACK
    template <ListedEnum E>
    static std::string LowerName(E value) {
        std::string name = ToText(value);
        std::ranges::transform(name, name.begin(), [](char letter) {
            return letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter + 32) : letter;
        });
        return name;
    }
};
