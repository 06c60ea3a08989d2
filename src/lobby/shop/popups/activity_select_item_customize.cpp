#include "lobby/shop/popups/activity_select_item_customize.h"

#include "lobby/shop/shop_service.h"
#include "windows/service/ui_service.h"

namespace {

void Close() { UIService::HideActivity(ActivityType::activity_select_item_customize).Forget(); }

}

void ShopCustomizeSelect::FillData(const ResourceItemCsv& item, std::function<void()> onSelect) {
    itemReward->SetData(item, false);
    selected->SetActive(false);
    btnSelectItemButton->onClick.Listen(*this, std::move(onSelect));
}

Task<> ActivitySelectItemCustomize::Initialize(const Args& args) {
    std::tie(_packType, _idCustomize, _indexInPack, _currentIdSelect) = args.Read<PackType, int, int, int>();
    closeBtn->onClick.Listen(*this, Close);
    btnSelect->onClick.Listen(*this, [this] { Confirm(); });
    _listItems = &PlayerService::ShopService().Config().customizeRewards.At(_idCustomize).rewards;
    int place = 0;
    _listItemsUI.Fill(*_listItems, *customizeSelect, *content,
                      [&](ShopCustomizeSelect& cell, const ResourceItemCsv& item) {
                          cell.FillData(item, [this, idSelect = place++] { Select(idSelect); });
                      });
    Show(-1);
    btnSelect->SetInteractable(_currentIdSelect >= 0);  // an earlier choice can be kept
    co_return;
}

void ActivitySelectItemCustomize::Select(int idSelect) {
    _currentIdSelect = idSelect;
    Show(idSelect);
}

void ActivitySelectItemCustomize::Show(int idSelect) const {
    bool isChosen = idSelect >= 0 && idSelect < static_cast<int>(_listItems->size());
    for (int place = 0; ShopCustomizeSelect * cell : _listItemsUI.All()) {
        cell->selected->SetActive(place++ == idSelect);
    }
    emptySelected->SetActive(!isChosen);
    itemSelected->GetObject().SetActive(isChosen);
    btnSelect->SetInteractable(isChosen);
    if (isChosen) itemSelected->SetData((*_listItems)[static_cast<size_t>(idSelect)], false);
}

void ActivitySelectItemCustomize::Confirm() const {
    PlayerService::ShopService().ChangeValueCustomizePack(_packType, _indexInPack, _currentIdSelect);
    WorldMessenger::Pub(
        ShopChangeItemCustomizeMessage{_packType, _idCustomize, _indexInPack, _currentIdSelect});
    Close();
}

bool ActivitySelectItemCustomize::GoBack() {
    Close();
    return true;
}
