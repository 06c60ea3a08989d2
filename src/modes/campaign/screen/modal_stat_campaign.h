#pragma once
#include "growth/heroes/stat_info_ui.h"
#include "modes/campaign/player_campaign_collection.h"
#include "modes/waves/pause_window.h"
#include "ui/scroll_view.h"
#include "ui/widget_list.h"

// One stat of the hero, and what the merchants have added to it.
class StatInfoCampaign : public StatInfoUI {
public:
    void FillData(StatType type, float valueInfo, float valueIncrease);
};

// Something that a merchant has sold, with a star for each of its levels. A tap tells what it does.
class ShopCampaignInfoUI : public Component {
public:
    Part<SpriteView> iconShopCampaign;
    std::vector<Part<SpriteView>> starLevel;
    Part<BaseButtonUI> infoBtn;

    void FillData(int id, int level);

    FIELDS(iconShopCampaign, starLevel, infoBtn)

private:
    void ShowInfo(int id, int level) const;
};

// What the player sees when he pauses a run, and his way out of it.
class ModalStatCampaign : public PauseWindow {
public:
    int numberShopLarge = 4;  // purchases; more of them scroll
    Part<ScrollView> scrollRectShopCampaignInfo;
    Part<BaseButtonUI> btnExitCampaign;
    Part<Object> rotStatInfo;
    Part<Object> rotShopCampaignInfo;
    Part<ShopCampaignInfoUI> shopCampaignInfoUI;  // hidden; the cells are its copies
    Part<StatInfoCampaign> statInfoUI;            // and the rows copies of this
    Part<Object> emptyShopCampaign;
    Part<Object> contentShopCampaign;

    Task<> Initialize(const Args& args) override;

    FIELDS_BEYOND(PauseWindow, numberShopLarge, scrollRectShopCampaignInfo, btnExitCampaign, rotStatInfo,
                  rotShopCampaignInfo, shopCampaignInfoUI, statInfoUI, emptyShopCampaign, contentShopCampaign)

private:
    void ShowPurchases(const std::vector<ShopCampaignData>& bought);
    void ShowStats(const std::vector<ShopCampaignData>& bought);
    void Quit() override;

    WidgetList<ShopCampaignInfoUI> _purchases;
    WidgetList<StatInfoCampaign> _stats;
};
