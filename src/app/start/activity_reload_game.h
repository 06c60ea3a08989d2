#pragma once
#include "app/start/loading_view.h"

// Reloads the running game with another language. If the argument is true, also with another save.
class ActivityReloadGame : public LoadingView {
public:
    static constexpr float DURATION = 4;  // seconds; the shortest time it takes

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;

private:
    Task<> OnLoad(bool reloadData);
    static Task<> ReloadData(bool reloadData);
};
