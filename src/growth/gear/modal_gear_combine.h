#pragma once
#include "engine/skeleton_view.h"
#include "growth/gear/billet_item_ui.h"
#include "growth/gear/gear_item_ui.h"
#include "ui/list_view.h"
#include "ui/navigation/way_back.h"
#include "ui/navigation/window_view.h"

// A place for one of the things that a merge needs. Shows what is needed until the place is filled.
class CombineComponentUI : public Component {
public:
    Part<GearItemUI> gear;
    Part<BilletItemUI> billet;

    // Without content it shows `wanted`, behind a veil.
    void Show(const GearData& wanted, const std::optional<MergeableComponent>& content,
              const std::function<void()>& onClick);

    FIELDS(gear, billet)
};

// Merges gear. The player chooses a piece and what it consumes, or merges all groups of three equal pieces at
// once.
class ModalGearCombine : public ModalView, public ListViewDelegate, public WayBack {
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
    Part<Object> inputBlocker;  // active while icons fly; their parent
    Part<SpriteView> flyIcon;   // hidden; the others are its copies
    Part<Object> mergeAnim;     // covers the whole window
    Part<SkeletonView> skeletonAnim;

    Task<> Initialize(const Args& args) override;
    int GetNumberOfCells() const override { return GearRowUI::RowsOf(_gears.size()); }
    void GetCellView(Object& row, int dataIndex) override;
    // While the smith works, the window stays open: it shows the result afterwards.
    bool GoBack() override { return mergeAnim->IsActiveSelf(); }

    FIELDS(result, source, components, componentHolder, resultInfo, nameText, statTitle, statValue,
           description, inventory, empty, billetHolder, billetRow, billet, buttons, combineBtn, quickMergeBtn,
           inputBlocker, flyIcon, mergeAnim, skeletonAnim)

private:
    void Choose(const OwnedGear& gear);  // null clears the choice
    void Refresh();
    void LoadResult();
    void LoadBillets();
    void LoadButtons();
    void OnItemClicked(const OwnedGear& gear);
    void OnBilletClicked(const PlayerBillet& stack);
    // Copies of the icon fly from the finger to the targets. Then it calls `onLanded`.
    void FlyItemToTarget(const Sprite* icon, const std::vector<Object*>& targets,
                         std::function<void()> onLanded);
    // Returns the first free place that accepts the component, or -1.
    int FindPlace(const MergeableComponent& component) const;
    bool IsUsed(const OwnedGear& gear) const;
    int UsedBillets() const;
    bool IsFull() const;
    void Merge(const std::vector<MergeGroup>& groups);
    void ShowMerge(std::vector<ResourceItem> made);

    GearService::Gears _gears;  // in the order of the list
    OwnedGear _source;
    std::vector<GearMergeType> _needed;
    std::vector<std::optional<MergeableComponent>> _contents;  // what lies in each place
    WidgetList<BilletItemUI> _billets;
    WidgetList<SpriteView> _flyingIcons;
};
