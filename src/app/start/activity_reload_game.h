#pragma once
#include "app/start/loading_view.h"

// Builds the running game anew around another language or, when its argument is true, around another save.
class ActivityReloadGame : public LoadingView {
public:
    static constexpr float DURATION = 4;  // seconds; it never takes less

    Task<> Initialize(const Args& args) override;
    void DidEnter(const Args& args) override;

private:
    Task<> OnLoad(bool reloadData);
    static Task<> ReloadData(bool reloadData);
};
