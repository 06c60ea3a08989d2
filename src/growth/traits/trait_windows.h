#pragma once
#include "economy/rewards/item_reward.h"
#include "growth/traits/trait_row_ui.h"
#include "ui/navigation/window_view.h"
#include "windows/widgets/base_toggle_ui.h"

struct ModalTraitAutoChangeData {
    std::function<void(TraitRarity)> onYesClick;
    std::function<void()> onNoClick;
};

// Asks for the rarity at which the automatic draw should stop.
class ModalTraitAutoChangeUI : public ModalView {
public:
    Part<BaseButtonUI> autoChangeTraitBtn;
    Part<BaseToggleUI> ssToggle;   // S or better
    Part<BaseToggleUI> sssToggle;  // SS

    void Created() override;
    Task<> Initialize(const Args& args) override;
    void DidPopExit(const Args& args) override;

    FIELDS(autoChangeTraitBtn, ssToggle, sssToggle)

private:
    void Choose(TraitRarity rarity);

    ModalTraitAutoChangeData _data;
    TraitRarity _rarity = TraitRarity::SS;
    bool _isYes = false;
};

// One rarity of a kind of trait.
class ItemViewTraitTypeRowUI : public Component {
public:
    Part<SpriteView> rarityIconImage;
    Part<SpriteView> rarityPlate;
    Part<Label> description;
    Part<Label> rateTxt;

    void ShowData(const TraitBuffDetailCsv& detail);

    FIELDS(rarityIconImage, rarityPlate, description, rateTxt)
};
class ItemViewTraitTypeUI : public Component {
public:
    Part<Label> typeId;
    std::vector<Part<ItemViewTraitTypeRowUI>> rowUIs;

    void ShowData(const TraitBuffCsv& trait);

    FIELDS(typeId, rowUIs)
};
// All kinds of traits, with their chances.
class ModalTraitInfoUI : public ModalView {
public:
    Part<ItemViewTraitTypeUI> itemView;
    Part<Object> contentRow;

    Task<> Initialize(const Args& args) override;

    FIELDS(itemView, contentRow)

private:
    WidgetList<ItemViewTraitTypeUI> _items;
};

// The additional effects of several traits of one people. The reached step is highlighted.
class ItemViewSetSynergyUI : public Component {
public:
    Part<SpriteView> imageIcon;
    Part<Label> nameSynergy;
    std::vector<Part<Label>> setDescriptions;
    Color normalTextColor;
    Color highlightTextColor{1, 0.92156863f, 0.015686275f, 1};

    void ShowData(const TraitSynergyBuffCsv& set, const OrderedMap<TraitSynergy, int>& counts);

    FIELDS(imageIcon, nameSynergy, setDescriptions, normalTextColor, highlightTextColor)
};
class ModalTraitSynergyUI : public ModalView {
public:
    std::vector<Part<ItemViewSetSynergyUI>> setSynergys;

    Task<> Initialize(const Args& args) override;

    FIELDS(setSynergys)
};

// Shows what the player got for old traits. The player already has it.
class ModalTraitCompensate : public ModalView {
public:
    Part<ItemReward> itemReward;
    Part<Object> posReward;
    Part<BaseButtonUI> btnClaim;

    void Created() override;
    Task<> Initialize(const Args& args) override;

    FIELDS(itemReward, posReward, btnClaim)

private:
    std::vector<ResourceItem> _rewards;
    WidgetList<ItemReward> _cells;
};
