#pragma once
#include "battle/fighters/actor/bridge.h"
#include "battle/fighters/actor/damage_transfer.h"
#include "engine/delay.h"
#include "words/resource_types.h"
#include "words/weapon_types.h"

// The bonuses of a fighter that are not simple stats. Running effects set them and undo them again. Weapons,
// shots and hits read them.
class CharacterBuffSpecialStatsBridge : public Bridge {
public:
    struct PoisionAoe {
        bool isActive = false;
        float damePoisionAoe = 0;
        float timeCooldown = 0;  // seconds
    };
    struct KillEnemyToHeal {
        int numberEnemyNeedKill = 0;
        float percentHeal = 0;
        int numberEnemyKilled = 0;  // since the last heal
    };
    struct ChangeHealRegenToArmor {
        int rateChange = 0;  // chance in percent
        float percentChange = 0;
    };
    struct SkillCounterAttackConfig {
        float rate = 0;
        float percentDame = 0;
        int baseDame = 0;
    };
    struct BonusDameFromMoney {
        int numberMoneyNeed = 0;
        float percentDame = 0;  // for every `numberMoneyNeed` that the player owns
        float maxPercentDame = 0;
    };
    struct Bonuses {
        int NumberBlast = 1;                       // explosions of one shot
        int NumberProjectileLinear = 1;            // most straight throws in one attack
        int NumberTargetWeaponStraightThrow = 1;   // enemies that one of them can hit; -1: all in its way
        float PercentDameToTargetThrowBehind = 1;  // factor for the damage to enemies after the first
        float DiscountShopCampaign = 0;
        float PercentHealthToPoisonKill = 0;
        bool IsPoisionSpread = false;
        bool IsCounterStrike = false;                  // dodging kills the attacker, except bosses
        PoisionAoe SpawnPoisionAoe;                    // poison cloud where a poisoned enemy dies
        std::vector<KillEnemyToHeal> killEnemyToHeal;  // each rule counts its own kills
        ChangeHealRegenToArmor changeHealRegenToArmor;
        SkillCounterAttackConfig skillCounterAttack;
        std::map<WeaponSpecial, float> cooldownWeapon;      // added to the speed of their reloading
        std::map<WeaponEffectType, float> effectBonusDame;  // extra damage to enemies with the effect
        std::map<MoneyType, BonusDameFromMoney> dameFromMoney;
        std::map<MoneyType, int> moneyStartGame;
    };
    Bonuses bonuses;

    void Initialize(::CharacterBridge& characterBridge) override;

    float GetCooldownWeaponBonus(WeaponSpecial special) const {
        return Read(bonuses.cooldownWeapon, special);
    }
    float GetEffectBonusDame(WeaponEffectType type) const { return Read(bonuses.effectBonusDame, type); }
    float GetDameBonusFromMoney() const;  // factor for the damage
    void CheckMoneyStartGame() const;     // pays the bonus money at the start of a battle

    void AddNumberEnemyKill(int kills);  // may heal the fighter
    // Draws whether a heal also gives armour. Returns the armour as a share of the maximum health, or
    // nothing.
    std::optional<float> DrawArmorFromHeal() const;
    bool CanActiveSkillCounterAttack() const;
    DamageTransfer LoadDameSkillCounterAttack() const;
    bool CheckCanSpawnPoisionAoe();  // true: create a cloud now; also starts the wait for the next one
    void ResetBuffEffect();          // ends the wait for the next poison cloud

private:
    template <class Key>
    static float Read(const std::map<Key, float>& values, Key key) {
        auto found = values.find(key);
        return found == values.end() ? 0 : std::max(found->second, 0.0f);
    }

    Delays::Ticket _nextCloud;
};
