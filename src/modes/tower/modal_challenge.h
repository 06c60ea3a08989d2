#pragma once
#include "base/messenger.h"
#include "ui/label.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "words/resource_types.h"

#define CHALLENGE_TYPES(X) X(none, -1) X(tower, 0) X(mine, 1)
DEFINE_ENUM(ChallengeType, CHALLENGE_TYPES)

// An entry of the window with the challenges: what it shows, and what it opens. Each feature joins with its
// own entry; entries of missing features are hidden.
struct Challenge {
    MoneyType ticket = MoneyType::none;
    std::function<std::string()> progress;
    std::function<int()> maxTicket;
    std::function<void()> enter;

    static void Join(ChallengeType type, Challenge challenge);
    static const Challenge* Find(ChallengeType type);
};

class UIChallengeButton : public Component {
public:
    ChallengeType challengeType = ChallengeType::none;
    Part<Label> txtProgress, txtTicket;
    Part<BaseButtonUI> btnEnterChallenge;

    void Created() override;
    void FillData();

    FIELDS(challengeType, txtProgress, txtTicket, btnEnterChallenge)
};

// Lets the player choose between the tower and the mine.
class ModalChallenge : public ModalView {
public:
    std::vector<Part<UIChallengeButton>> challengeButton;

    std::function<void()> OnClose;

    Task<> Initialize(const Args& args) override;
    // The window of a challenge has closed, for example after a new floor of the mine.
    void WillPopEnter(const Args& args) override { ShowChallenges(); }
    void Cleanup() override;

    FIELDS(challengeButton)

private:
    void ShowChallenges() const;
};
