#include "modes/tower/modal_challenge.h"

#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "economy/money/money_service.h"

namespace {
struct Joined {
    std::map<ChallengeType, Challenge> challenges;
};
}

void Challenge::Join(ChallengeType type, Challenge challenge) {
    Single<Joined>().challenges[type] = std::move(challenge);
}
const Challenge* Challenge::Find(ChallengeType type) {
    const auto& challenges = Single<Joined>().challenges;
    auto found = challenges.find(type);
    return found == challenges.end() ? nullptr : &found->second;
}

void UIChallengeButton::Created() {
    btnEnterChallenge->onClick.Listen(*this, [this] { Challenge::Find(challengeType)->enter(); });
    WorldMessenger::Listen<MoneyChange>(*this, [this](const MoneyChange& change) {
        const Challenge* challenge = Challenge::Find(challengeType);
        if (challenge && change.Type == challenge->ticket) FillData();
    });
}

void UIChallengeButton::FillData() {
    const Challenge* challenge = Challenge::Find(challengeType);
    GetObject().SetActive(challenge);
    if (!challenge) return;
    int tickets = PlayerService::MoneyService().GetMoney(challenge->ticket);
    txtProgress->SetText(fmt::format("{} {}", Localized("progress"), challenge->progress()));
    txtTicket->SetText(
        fmt::format("{}/{}", UtilityGame::ToSuffixString(tickets, true), challenge->maxTicket()));
}

Task<> ModalChallenge::Initialize(const Args&) {
    ShowChallenges();
    co_return;
}

void ModalChallenge::ShowChallenges() const {
    for (const auto& button : challengeButton) button->FillData();
}

void ModalChallenge::Cleanup() {
    if (OnClose) OnClose();
}
