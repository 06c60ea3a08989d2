#pragma once
#include "app/main_menu/tab_sheet.h"
#include "ui/label.h"

// The campaign's home: the island of the chapter that comes next.
class SheetCampaignUI : public TabSheet {
public:
    Part<Label> chapterTxt;
    Part<Label> campaignNameTxt;

    void WillEnter(const Args& args) override;

    template <class F>
    void Fields(F& f) {
        TabSheet::Fields(f);
        f(chapterTxt, "chapterTxt");
        f(campaignNameTxt, "campaignNameTxt");
    }
};
