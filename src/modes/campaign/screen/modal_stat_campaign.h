#pragma once
#include "growth/heroes/stat_info_ui.h"
#include "modes/campaign/player_campaign_collection.h"
#include "modes/waves/pause_window.h"
#include "ui/scroll_view.h"
#include "ui/widget_list.h"

// One stat of the hero, with the part that the merchants have added.
class StatInfoCampaign : public StatInfoUI {
public:
    void FillData(StatType type, float valueInfo, float valueIncrease);
};

// An item bought from a merchant, with a star for each level. A tap shows its effect.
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

// The pause window of a run: stats, purchases and the way out.
class ModalStatCampaign : public PauseWindow {
public:
    int numberShopLarge = 4;  // the list scrolls if there are more purchases
    Part<ScrollView> scrollRectShopCampaignInfo;
    Part<BaseButtonUI> btnExitCampaign;
    Part<Object> rotStatInfo;
    Part<Object> rotShopCampaignInfo;
    Part<ShopCampaignInfoUI> shopCampaignInfoUI;  // hidden template for the cells
    Part<StatInfoCampaign> statInfoUI;            // hidden template for the rows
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
