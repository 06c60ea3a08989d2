#include "lobby/quests/base_quest.h"

#include "core/text/localize_service.h"
#include "lobby/quests/quest_kinds.h"
#include "player/tracking/firebase_tracker.h"

BaseQuest::BaseQuest(PlayerQuests& records, int questId, const ::QuestData& data, OnQuestUpdate onQuestUpdate)
    : _records(records), _questId(questId), _data(data), _onQuestUpdate(std::move(onQuestUpdate)) {
    PlayerQuest().QuestId = questId;
    const QuestKind& kind = QuestKind::Get(data.questType);
    kind.RegisterEvents(*this);
    kind.TriggerAfterInitData(*this);
    WorldMessenger::Listen<CheatQuestMessage>(*this, &BaseQuest::CheatUpdateQuest);
}

// ---- texts ----

namespace {

// A floor of the tower is one number: 203 is floor 3 of level 2, and shown as "2-3".
std::string NumberText(const QuestData& data, int number) {
    return data.questType == QuestType::clear_tower ? fmt::format("{}-{}", number / 100, number % 100)
                                                    : std::to_string(number);
}

// Returns how much of the bar a number fills. In the tower each floor counts as one: 203 is the 13th.
float Amount(const QuestData& data, int number) {
    constexpr int floorsOfLevel = 10;
    if (data.questType == QuestType::clear_tower) number = (number / 100 - 1) * floorsOfLevel + number % 100;
    return static_cast<float>(number);
}

}

float BaseQuest::GetQuestProgress() const {
    float whole = std::max(Amount(_data, _data.requireNumber), 1.0f);
    return std::clamp(Amount(_data, QuestProgress()) / whole, 0.0f, 1.0f);
}

std::string BaseQuest::GetProgressText() const {
    return fmt::format("{}/{}", NumberText(_data, std::max(QuestProgress(), 0)),
                       NumberText(_data, _data.requireNumber));
}

std::string BaseQuest::GetDescription(bool showProgress) const {
    return Localized(_data.LocalizeKey(),
                     showProgress ? GetProgressText() : NumberText(_data, _data.requireNumber));
}

// ---- progress ----

void BaseQuest::UpdateProgress(int64_t number, bool notify, bool isOverride) {
    PlayerQuestBase& record = PlayerQuest();
    int64_t progress = isOverride ? number : record.QuestProgress + number;
    record.QuestProgress =
        static_cast<int>(std::clamp<int64_t>(progress, std::numeric_limits<int>::min(), _data.requireNumber));
    bool isReached = record.QuestProgress >= _data.requireNumber;
    if (isReached && record.QuestState != ::QuestState::done)
        record.QuestState = ::QuestState::done_not_claim;
    if (notify) Notify();
}

// Copies the callback: during the call, the owner may destroy this quest.
void BaseQuest::Notify() {
    if (OnQuestUpdate onQuestUpdate = _onQuestUpdate) onQuestUpdate(_questId);
}

void BaseQuest::ToQuestState(::QuestState state) {
    PlayerQuest().QuestState = state;
    if (state != ::QuestState::done) return;
    FirebaseTracker::LogQuestClaim(_questId, ToText(_data.questType), GetDescription(true));
}

void BaseQuest::SetDoneQuest() {
    PlayerQuest().QuestProgress = _data.requireNumber;
    PlayerQuest().QuestState = ::QuestState::done_not_claim;
    Notify();
}

void BaseQuest::CheatUpdateQuest(const CheatQuestMessage& message) {
    bool isMeant = QuestState() == ::QuestState::doing && message.questType == _data.questType &&
                   (_data.questTarget == QuestTarget::none || _data.questTarget == message.questTarget) &&
                   (_data.targetId < 0 || _data.targetId == message.targetId);
    if (isMeant) UpdateProgress(message.valueQuest, true, false);
}
