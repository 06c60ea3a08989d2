#include "growth/relics/modal_relic_collection_ui.h"

#include "growth/relics/relic_looks.h"

void ExpandButtonUI::Initialize(bool expand, std::function<void()> callback) {
    _callback = std::move(callback);
    SetIconExpand(expand);
}

void ExpandButtonUI::SetIconExpand(bool expand) {
    closedIcon->SetActive(!expand);
    openIcon->SetActive(expand);
}

void ExpandButtonUI::Press() {
    BaseButtonUI::Press();
    if (_callback) _callback();
}

void RelicCollectionItemUI::Initialize(int relicId, RelicType relicType) {
    const RelicService& relics = PlayerService::RelicService();
    RelicLooks::Show(*relicIcon, relicType, relicId);
    relicNameTxt->SetText(RelicLooks::Name(relicId));
    ownedEffectTxt->SetText(relics.GetOwnedEffect(relicId).GetShortDescription());
    equippedEffectTxt->SetText(relics.GetEquippedEffect(relicId).GetShortDescription());
    equipObj->SetActive(relics.IsRelicEquipped(relicType, relicId));
    unownedBackgroundObj->SetActive(!relics.IsOwnedRelic(relicId));
}

void RelicCollectionUI::Initialize(RelicType relicType) {
    RelicService& relics = PlayerService::RelicService();
    _relicType = relicType;
    relicTypeTxt->SetText(RelicLooks::TypeName(relicType));
    std::vector<int> ids = relics.GetConfigRelicByType(relicType);
    _items.Fill(ids, *relicCollectionItemUI, *contentContainer,
                [&](auto& item, int id) { item.Initialize(id, relicType); });
    expandButtonUI->Initialize(relics.IsCollapse(relicType), [this] {
        bool expand = !PlayerService::RelicService().IsCollapse(_relicType);
        ShowExpanded(expand);
        PlayerService::RelicService().SetCollapse(_relicType, expand);
    });
    ShowExpanded(relics.IsCollapse(relicType));
}

void RelicCollectionUI::ShowExpanded(bool expand) {
    expandButtonUI->SetIconExpand(expand);
    contentContainer->SetActive(expand);
    GetObject().Find<UiRect>()->size = {width, expand ? expandHeight : unExpandHeight};
}

Task<> ModalRelicCollectionUI::Initialize(const Args&) {
    std::vector<RelicType> types;
    for (const auto& [type, name] : EnumList<RelicType>::items) {
        if (type != RelicType::None) types.push_back(type);
    }
    _groups.Fill(types, *relicCollectionUI, *groupContainer,
                 [](auto& group, RelicType type) { group.Initialize(type); });
    co_return;
}
