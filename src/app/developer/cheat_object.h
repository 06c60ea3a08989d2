#pragma once
#include "base/messenger.h"
#include "engine/template.h"
#include "player/save/player_service.h"

// Shows its targets only in developer mode.
class CheatObject : public Component {
public:
    std::vector<Part<Object>> targets;

    void OnCheatStatusChange() {
        for (const Handle<Object>& target : _targets) {
            if (target) target->SetActive(PlayerService::IsCheating());
        }
    }

    void Bind() override {
        for (auto& target : targets) _targets.emplace_back(*target);
    }
    void Created() override {
        WorldMessenger::Listen<CheatStatusMessage>(*this, &CheatObject::OnCheatStatusChange);
    }
    void Enabled() override { OnCheatStatusChange(); }

    FIELDS(targets)

private:
    std::vector<Handle<Object>> _targets;
};
