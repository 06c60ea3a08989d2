#pragma once
#include "battle/fighters/actor/bridge.h"
#include "battle/fighters/actor/damage_transfer.h"
#include "engine/delay.h"
#include "words/resource_types.h"
#include "words/weapon_types.h"

// The bonuses of a fighter that are more than a number of his. Running effects write them and take back what
// they wrote; weapons, shots and hits read them.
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
        int numberEnemyKilled = 0;  // since it last healed
    };
    struct ChangeHealRegenToArmor {
        int rateChange = 0;  // percent
        float percentChange = 0;
    };
    struct SkillCounterAttackConfig {
        float rate = 0;
        float percentDame = 0;
        int baseDame = 0;
    };
    struct BonusDameFromMoney {
        int numberMoneyNeed = 0;
        float percentDame = 0;  // for each time that the player has so much
        float maxPercentDame = 0;
    };
    struct Bonuses {
        int NumberBlast = 1;                       // explosions of one shot
        int NumberProjectileLinear = 1;            // straight throws at once, at most
        int NumberTargetWeaponStraightThrow = 1;   // whom one of them hits; -1 for all in its way
        float PercentDameToTargetThrowBehind = 1;  // what those behind the first one take
        float DiscountShopCampaign = 0;
        float PercentHealthToPoisonKill = 0;
        bool IsPoisionSpread = false;
        bool IsCounterStrike = false;                  // who misses him dies
        PoisionAoe SpawnPoisionAoe;                    // the cloud over a poisoned enemy's end
        std::vector<KillEnemyToHeal> killEnemyToHeal;  // each heals by itself
        ChangeHealRegenToArmor changeHealRegenToArmor;
        SkillCounterAttackConfig skillCounterAttack;
        std::map<WeaponSpecial, float> cooldownWeapon;      // he reloads them so much faster
        std::map<WeaponEffectType, float> effectBonusDame;  // who carries the effect takes so much more
        std::map<MoneyType, BonusDameFromMoney> dameFromMoney;
        std::map<MoneyType, int> moneyStartGame;
    };
    Bonuses bonuses;

    void Initialize(::CharacterBridge& characterBridge) override;

    float GetCooldownWeaponBonus(WeaponSpecial special) const {
        return Read(bonuses.cooldownWeapon, special);
    }
    float GetEffectBonusDame(WeaponEffectType type) const { return Read(bonuses.effectBonusDame, type); }
    float GetDameBonusFromMoney() const;  // times his damage
    void CheckMoneyStartGame() const;     // pays what he begins a battle with

    void AddNumberEnemyKill(int kills);  // may heal him
    // The part of his health that a heal brings as armour, if it does so this time.
    std::optional<float> DrawArmorFromHeal() const;
    bool CanActiveSkillCounterAttack() const;
    DamageTransfer LoadDameSkillCounterAttack() const;
    bool CheckCanSpawnPoisionAoe();  // true: a cloud comes now, and the next one has to wait
    void ResetBuffEffect();          // he walks on to the next wave

private:
    template <class Key>
    static float Read(const std::map<Key, float>& values, Key key) {
        auto found = values.find(key);
        return found == values.end() ? 0 : std::max(found->second, 0.0f);
    }

    Delays::Ticket _nextCloud;
};
