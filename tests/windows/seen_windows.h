#pragma once
#include "engine/engine.h"
#include "engine/folders.h"
#include "ui/components.h"
#include "windows/service/register_windows.h"
#include "windows/service/ui_service.h"

// Replaces all windows with empty ones, which only note how they were opened. For tests of services, which do
// not need the real windows.
class SeenWindows {
public:
    struct Opened {
        std::string key;
        Args args;
    };

    explicit SeenWindows(const std::vector<std::string>& keys) {
        RegisterEngineComponents();
        RegisterUiComponents();
        RegisterWindows();
        Single<ComponentTypes>().Register<Seen<ModalView>>("SeenModal");
        Single<ComponentTypes>().Register<Seen<ActivityView>>("SeenActivity");
        Templates& templates = Single<Templates>();
        templates.LoadFile(Single<Folders>().assets + "/windows/ui.json");
        for (const std::string& key : keys) {
            const char* kind = key.starts_with("activity_") ? "SeenActivity" : "SeenModal";
            templates.Load(fmt::format(R"({{"{}": {{"{}": {{}}}}}})", key, kind), "seen windows");
        }
        UIController::Open();
    }

    const std::vector<Opened>& All() const { return Single<Notes>().opened; }
    std::vector<std::string> Keys() const {
        std::vector<std::string> keys;
        for (const Opened& opened : All()) keys.push_back(opened.key);
        return keys;
    }

private:
    struct Notes {
        std::vector<Opened> opened;
    };
    template <class View>
    struct Seen : View {
        Task<> Initialize(const Args& args) override {
            Single<Notes>().opened.push_back({View::Key(), args});
            co_return;
        }
    };
};
