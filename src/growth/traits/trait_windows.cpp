#include "growth/traits/trait_windows.h"

#include "core/assets/load_sprite_service.h"
#include "core/text/localize_service.h"
#include "core/text/utility_game.h"
#include "windows/service/ui_service.h"

void ModalTraitAutoChangeUI::Created() {
    ssToggle->onValueChanged.Listen(*this, [this](bool isOn) {
        if (isOn) Choose(TraitRarity::S);
    });
    sssToggle->onValueChanged.Listen(*this, [this](bool isOn) {
        if (isOn) Choose(TraitRarity::SS);
    });
    autoChangeTraitBtn->onClick.Listen(*this, [this] {
        _isYes = true;
        UIService::CloseModal(GetObject());
    });
}

Task<> ModalTraitAutoChangeUI::Initialize(const Args& args) {
    TraitService& traits = PlayerService::TraitService();
    traits.AutoChange = false;
    if (const auto* data = args.Find<ModalTraitAutoChangeData>(0)) _data = *data;
    sssToggle->SetIsOn(traits.GetTraitRarityAutoChange() == TraitRarity::SS);
    ssToggle->SetIsOn(traits.GetTraitRarityAutoChange() == TraitRarity::S);
    co_return;
}

void ModalTraitAutoChangeUI::Choose(TraitRarity rarity) {
    _rarity = rarity;
    TraitService& traits = PlayerService::TraitService();
    if (traits.GetTraitRarityAutoChange() != rarity) traits.ChangeRarityAutoChange(rarity);
}

void ModalTraitAutoChangeUI::DidPopExit(const Args&) {
    if (_isYes && _data.onYesClick) _data.onYesClick(_rarity);
    if (!_isYes && _data.onNoClick) _data.onNoClick();
}

void ItemViewTraitTypeRowUI::ShowData(const TraitBuffDetailCsv& detail) {
    TraitLooks::ShowRarity(*rarityIconImage, *rarityPlate, detail.traitRarity);
    description->SetText(detail.ToEffect().GetDescription());
    rateTxt->SetText(UtilityGame::ToStatString(PlayerService::TraitService().GetRate(detail.traitRarity)));
}

void ItemViewTraitTypeUI::ShowData(const TraitBuffCsv& trait) {
    typeId->SetText(Localized(trait.localizeKey));
    bool isFitting = rowUIs.size() == trait.buffDetails.size();
    if (!isFitting) LogHelper::LogError("Row count not equal to data csv count");
    for (size_t index = 0; auto& row : rowUIs) {
        row->GetObject().SetActive(isFitting);
        if (isFitting) row->ShowData(*(trait.buffDetails.begin() + static_cast<std::ptrdiff_t>(index++)));
    }
}

Task<> ModalTraitInfoUI::Initialize(const Args&) {
    const auto& traits = PlayerService::TraitService().GetTraitBuffCsv();
    _items.Fill(traits, *itemView, *contentRow,
                [](auto& item, const TraitBuffCsv& trait) { item.ShowData(trait); });
    co_return;
}

void ItemViewSetSynergyUI::ShowData(const TraitSynergyBuffCsv& set,
                                    const OrderedMap<TraitSynergy, int>& counts) {
    const int* count = counts.Find(set.traitSynergy);
    const TraitSynergyBuffRequireCsv* reached = set.GetReached(count ? *count : -1);
    nameSynergy->SetText(Localized("trait_" + PathService::LowerName(set.traitSynergy) + "_name") + " - " +
                         Localized(LocalizeConstant::LV_X, reached ? reached->setRequired : 0));
    imageIcon->sprite = LoadSpriteService::LoadTraitSynergyEffectIcon(set.traitSynergy);
    for (size_t index = 0; index < setDescriptions.size(); ++index) {
        Label& line = *setDescriptions[index];
        bool isUsed = index < set.buffRequired.size();
        line.GetObject().SetActive(isUsed);
        if (!isUsed) continue;
        const TraitSynergyBuffRequireCsv& step = set.buffRequired[index];
        std::vector<std::string> effects;
        for (const TraitEffectCsv& effect : step.buffDetails) {
            effects.push_back(effect.ToEffect().GetDescription());
        }
        line.SetText(fmt::format("({}) {}", step.setRequired, fmt::join(effects, ", ")));
        line.color = &step == reached ? highlightTextColor : normalTextColor;
    }
}

Task<> ModalTraitSynergyUI::Initialize(const Args&) {
    const TraitService& traits = PlayerService::TraitService();
    const auto& sets = traits.GetTraitSynergyBuffCsv();
    auto counts = traits.GetActiveTraitSynergy();
    for (size_t index = 0; const TraitSynergyBuffCsv& set : sets) {
        if (index < setSynergys.size()) setSynergys[index++]->ShowData(set, counts);
    }
    co_return;
}

void ModalTraitCompensate::Created() {
    btnClaim->onClick.Listen(*this, [this] {
        UIService::CloseModal(GetObject());
        UIService::ShowRewards(_rewards).Forget();
    });
}

Task<> ModalTraitCompensate::Initialize(const Args& args) {
    std::tie(_rewards) = args.Read<std::vector<ResourceItem>>();
    _cells.Fill(_rewards, *itemReward, *posReward,
                [](ItemReward& cell, ResourceItem& reward) { cell.SetData(reward, {}); });
    co_return;
}
