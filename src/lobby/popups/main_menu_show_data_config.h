#pragma once
#include "base/table_rows.h"
#include "windows/service/window_types.h"
#include "words/feature_type.h"

// A window that opens by itself once its feature is open.
struct MainMenuShowConfig {
    FeatureType featureType = FeatureType::coming_soon;
    ModalType targetShow = ModalType::modal_cheat;
    std::string layerUi;
    int target = -1;       // its argument; none below 0
    bool isDaily = false;  // again on each day

    FeatureType Key() const { return featureType; }
    FIELDS(featureType, targetShow, layerUi, target, isDaily)
};

struct MainMenuShowDataConfig {
    static constexpr std::string_view Key = "MainMenu.Model.DataCsv.MainMenuShowDataConfig";

    TableRows<MainMenuShowConfig> mainMenuShowConfigs;

    FIELDS(mainMenuShowConfigs)
};
