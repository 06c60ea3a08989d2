#include "lobby/endless_sale/endless_unlock_condition.h"

#include "growth/pets/pet_messages.h"
#include "words/shop_messages.h"

namespace {

using Row = EndlessUnlockConditionCsv;

template <class Message, int (*COUNT)(const Message&, const Row&)>
class CountedCondition : public BaseEndlessUnlockCondition {
public:
    void RegisterEvent() override {
        subscription = WorldMessenger::Sub<Message>([this](const Message& message) {
            _count += COUNT(message, data);
            if (IsMeetCondition()) callback();
        });
    }
};

int CountChests(const ShopOpenChestMessage& message, const Row& row) {
    return row.targetId == -1 || row.targetId == ToNumber(message.chestType) ? message.numberOpen : 0;
}
int CountSpecialChests(const ShopOpenSpecialChestMessage& message, const Row&) { return message.numberOpen; }
int CountSummons(const SummonPetMessage& message, const Row&) { return message.summonCount; }
int CountUpgrades(const UpgradePetMessage&, const Row&) { return 1; }

}

std::unique_ptr<BaseEndlessUnlockCondition> BaseEndlessUnlockCondition::Make(
    EndlessUnlockConditionType kind) {
    switch (kind) {
        using enum EndlessUnlockConditionType;
        case open_chest: return std::make_unique<CountedCondition<ShopOpenChestMessage, CountChests>>();
        case open_special_chest:
            return std::make_unique<CountedCondition<ShopOpenSpecialChestMessage, CountSpecialChests>>();
        case pet_summon: return std::make_unique<CountedCondition<SummonPetMessage, CountSummons>>();
        case pet_upgrade: return std::make_unique<CountedCondition<UpgradePetMessage, CountUpgrades>>();
    }
    return nullptr;
}
