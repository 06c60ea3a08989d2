#pragma once
#include "base/table_rows.h"
#include "windows/service/window_types.h"
#include "words/feature_type.h"

// A window that the home screen opens by itself after its feature was unlocked.
struct MainMenuShowConfig {
    FeatureType featureType = FeatureType::coming_soon;
    ModalType targetShow = ModalType::modal_cheat;
    std::string layerUi;
    int target = -1;       // argument of the window; below 0: none
    bool isDaily = false;  // opens again every day

    FeatureType Key() const { return featureType; }
    FIELDS(featureType, targetShow, layerUi, target, isDaily)
};

struct MainMenuShowDataConfig {
    static constexpr std::string_view Key = "MainMenu.Model.DataCsv.MainMenuShowDataConfig";

    TableRows<MainMenuShowConfig> mainMenuShowConfigs;

    FIELDS(mainMenuShowConfigs)
};
