#pragma once
#include "engine/skeleton_view.h"
#include "growth/gear/billet_item_ui.h"
#include "growth/gear/gear_item_ui.h"
#include "ui/list_view.h"
#include "ui/navigation/window_view.h"

// One of the things that a merge needs: shows what it asks for until it is filled.
class CombineComponentUI : public Component {
public:
    Part<GearItemUI> gear;
    Part<BilletItemUI> billet;

    // `wanted` stands behind a veil while there is no content.
    void Show(const GearData& wanted, const std::optional<MergeableComponent>& content,
              const std::function<void()>& onClick);

    FIELDS(gear, billet)
};

// Raises gear to its next step: the player chooses a piece and what goes into it, or lets all that there are
// three of be merged at once.
class ModalGearCombine : public ModalView, public ListViewDelegate {
public:
    Part<GearItemUI> result;
    Part<GearItemUI> source;
    std::vector<Part<CombineComponentUI>> components;
    Part<DrawGroup> componentHolder;
    Part<Object> resultInfo;
    Part<Label> nameText;
    Part<Label> statTitle;
    Part<Label> statValue;
    Part<DrawGroup> description;
    Part<ListView> inventory;
    Part<Object> empty;
    Part<Object> billetHolder;
    Part<Object> billetRow;
    Part<BilletItemUI> billet;  // hidden; the others are its copies
    Part<Object> buttons;
    Part<BaseButtonUI> combineBtn;
    Part<BaseButtonUI> quickMergeBtn;
    Part<Object> inputBlocker;  // while icons fly, which it holds
    Part<SpriteView> flyIcon;   // hidden; the others are its copies
    Part<Object> mergeAnim;     // over everything
    Part<SkeletonView> skeletonAnim;

    Task<> Initialize(const Args& args) override;
    int GetNumberOfCells() const override { return GearRowUI::RowsOf(_gears.size()); }
    void GetCellView(Object& row, int dataIndex) override;

    FIELDS(result, source, components, componentHolder, resultInfo, nameText, statTitle, statValue,
           description, inventory, empty, billetHolder, billetRow, billet, buttons, combineBtn, quickMergeBtn,
           inputBlocker, flyIcon, mergeAnim, skeletonAnim)

private:
    void Choose(const OwnedGear& gear);  // null for none
    void Refresh();
    void LoadResult();
    void LoadBillets();
    void LoadButtons();
    void OnItemClicked(const OwnedGear& gear);
    void OnBilletClicked(const PlayerBillet& stack);
    // From the finger to where they will lie.
    void FlyItemToTarget(const Sprite* icon, const std::vector<Object*>& targets,
                         std::function<void()> onLanded);
    // The first free place that takes it; -1 for none.
    int FindPlace(const MergeableComponent& component) const;
    bool IsUsed(const OwnedGear& gear) const;
    int UsedBillets() const;
    bool IsFull() const;
    void Merge(const std::vector<MergeGroup>& groups);
    void ShowMerge(std::vector<ResourceItem> made);

    GearService::Gears _gears;  // as listed
    OwnedGear _source;
    std::vector<GearMergeType> _needed;
    std::vector<std::optional<MergeableComponent>> _contents;  // of the places
    WidgetList<BilletItemUI> _billets;
    WidgetList<SpriteView> _flyingIcons;
};
