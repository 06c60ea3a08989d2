#include "growth/gear/modal_gear_combine.h"

#include "base/collection_extension.h"
#include "core/assets/load_sprite_service.h"
#include "core/assets/path_service.h"
#include "core/text/gear_utils.h"
#include "core/text/localize_service.h"
#include "core/text/stat_utils.h"
#include "engine/input.h"
#include "growth/gear/billet_service.h"
#include "windows/behaviours/ui_utils.h"
#include "windows/service/ui_service.h"

void CombineComponentUI::Show(const GearData& wanted, const std::optional<MergeableComponent>& content,
                              const std::function<void()>& onClick) {
    const auto* stack = content ? std::get_if<PlayerBillet>(&*content) : nullptr;
    const auto* piece = content ? std::get_if<OwnedGear>(&*content) : nullptr;
    gear->GetObject().SetActive(!stack);
    billet->GetObject().SetActive(stack);
    if (stack) billet->Init(*stack).SetBilletAmount("").SetClickedCallback(onClick);
    piece ? gear->Init(*piece) : gear->Init(wanted).Hide(true);
    if (!piece && wanted.id == 0) {
        gear->gearIcon->sprite =
            LoadSpriteService::LoadGearRarityDefaultIcon(wanted.gearRarity, wanted.gearType);
    }
    gear->SetClickedCallback(piece ? onClick : [] {});
}

Task<> ModalGearCombine::Initialize(const Args&) {
    inventory->SetDelegate(*this);
    combineBtn->onClick.Listen(*this, [this] {
        if (!IsFull()) return;
        MergeGroup group{_source, {}};
        for (const auto& content : _contents) group.mergeableComponents.push_back(*content);
        Merge({group});
    });
    quickMergeBtn->onClick.Listen(*this, [this] {
        Merge(GearService::FindMergeableGroups(PlayerService::GearService().GetOwnedGears()));
    });
    skeletonAnim->onEvent = [](std::string_view, std::string_view) {
        AudioUtils::PlaySound(AudioClipName::hammer_merge_item).Forget();
    };
    Choose(nullptr);
    constexpr float seconds = 1, way = -100;
    UIUtils::FadeIn(*description, *description->GetObject().Find<UiRect>(), FadeDirection::Up, seconds, way);
    co_return;
}

void ModalGearCombine::Choose(const OwnedGear& gear) {
    const GearService& service = PlayerService::GearService();
    _source = gear;
    OwnedGear next = gear ? service.GetNextRarityGear(*gear) : nullptr;
    _needed =
        next ? service.GetMergeCsv(next->GetGearRarityInfo())->mergeTypes : std::vector<GearMergeType>();
    _needed.resize(std::min(_needed.size(), components.size()));
    _contents.assign(_needed.size(), std::nullopt);
    _gears = service.GetOwnedGears();
    std::erase_if(_gears, [&](const OwnedGear& other) {
        return !service.GetNextRarityGear(*other) || (gear && other->GearType != gear->GearType);
    });
    CollectionExtension::SortBy(_gears, [](const OwnedGear& other) {
        return std::tuple(-ToNumber(other->GearRarity), -other->GearRarityValue, other->GearType,
                          other->GearId);
    });
    Refresh();
    inventory->SetScrollPosition(0);
}

void ModalGearCombine::Refresh() {
    inventory->Reload(inventory->ScrollPosition());
    empty->SetActive(_gears.empty());
    LoadResult();
    LoadBillets();
    LoadButtons();
}

// Before the player has chosen a piece, the buttons are only there if groups can be merged; otherwise the
// list uses their space. After that they stay, so that nothing moves while the player chooses.
void ModalGearCombine::LoadButtons() {
    Object& combine = combineBtn->GetObject();
    bool isNew = IsFull() && !combine.IsActiveSelf();
    combine.SetActive(IsFull());
    constexpr float seconds = 0.15f, way = 50;
    if (isNew) {
        UIUtils::FadeIn(*combine.Find<DrawGroup>(), *combine.Find<UiRect>(), FadeDirection::Down, seconds,
                        way);
    }
    bool hasGroups = !GearService::FindMergeableGroups(PlayerService::GearService().GetOwnedGears()).empty();
    quickMergeBtn->GetObject().SetActive(hasGroups);
    buttons->SetActive(_source || hasGroups);
}

void ModalGearCombine::LoadResult() {
    const GearService& service = PlayerService::GearService();
    OwnedGear next = _source ? service.GetNextRarityGear(*_source) : nullptr;
    resultInfo->SetActive(next != nullptr);
    description->GetObject().SetActive(!next);
    result->Init(next).SetClickedCallback([next] {
        if (next) UIService::OpenModalAsync(ModalType::modal_gear_info, Args(next->ToGearData())).Forget();
    });
    source->Init(_source).SetClickedCallback([this] { Choose(nullptr); });
    for (size_t place = 0; place < components.size(); ++place) {
        bool isNeeded = place < _needed.size();
        components[place]->GetObject().SetActive(isNeeded);
        if (!isNeeded) continue;
        GearData wanted = _source->ToGearData();
        if (_needed[place] == GearMergeType::gear_rarity) wanted.id = wanted.gearRarityValue = 0;
        components[place]->Show(wanted, _contents[place], [this, place] {
            _contents[place].reset();
            Refresh();
        });
    }
    if (!next) return;
    StatType statType = service.GetStatType(next->GearType);
    nameText->SetText(
        Localized(PathService::Fill(GearUtils::GetLocalizeCostantByGearType(next->GearType), next->GearId)));
    statTitle->SetText(Localized(StatUtils::GetLocalizeConstantByStatType(statType)));
    statValue->SetText(
        fmt::format("{}%", service.CalculateGearStat(next->GetGearRarityInfo(), next->GearType)));
}

// Ingots that fit the merge come first.
void ModalGearCombine::LoadBillets() {
    std::vector<PlayerBillet> stacks = PlayerService::BilletService().GetOwnedBillets();
    auto fits = [this](const PlayerBillet& stack) {
        return _source && stack.IsSameRarity(_source->GearRarity, _source->GearType) &&
               std::ranges::count(_needed, GearMergeType::gear_rarity) > 0;
    };
    CollectionExtension::SortBy(stacks, [&](const PlayerBillet& stack) {
        return std::tuple(!fits(stack), -ToNumber(stack.BilletRarity), stack.GearType);
    });
    billetHolder->SetActive(!stacks.empty() && PlayerService::GearService().HadGear());
    _billets.Fill(stacks, *billet, *billetRow, [&](auto& cell, const PlayerBillet& stack) {
        int used = fits(stack) ? UsedBillets() : 0;
        cell.Init(stack.Clone(stack.BilletAmount - used))
            .SetSelected(used > 0)
            .Hide(!fits(stack))
            .SetClickedCallback([this, stack] { OnBilletClicked(stack); });
    });
}

void ModalGearCombine::GetCellView(Object& row, int dataIndex) {
    size_t index = static_cast<size_t>(dataIndex) * GearRowUI::COLUMNS;
    for (GearItemUI* cell : row.Find<GearRowUI>()->Show(dataIndex, static_cast<int>(_gears.size()))) {
        OwnedGear gear = _gears[index++];
        bool isChosen = gear == _source || IsUsed(gear);
        cell->Init(gear).SetSelected(isChosen).SetClickedCallback([this, gear] { OnItemClicked(gear); });
        cell->Hide(_source && !isChosen && FindPlace(gear) < 0);
        cell->ShowNoti(!_source && PlayerService::GearService().IsGearMergeable(gear));
    }
}

void ModalGearCombine::FlyItemToTarget(const Sprite* icon, const std::vector<Object*>& targets,
                                       std::function<void()> onLanded) {
    constexpr float seconds = 0.15f;
    inputBlocker->SetActive(true);
    std::vector<SpriteView*> icons = _flyingIcons.Show(targets.size(), *flyIcon, *inputBlocker);
    for (size_t index = 0; index < icons.size(); ++index) {
        Object& flying = icons[index]->GetObject();
        icons[index]->sprite = icon;
        flying.Find<UiRect>()->isPlaced = true;
        flying.SetWorldPosition(Single<Input>().PointerPosition());
        TweenMoveWorld(flying, targets[index]->WorldPosition(), seconds);
    }
    Single<Delays>().After(*this, seconds, [this, land = std::move(onLanded)] {
        inputBlocker->SetActive(false);
        land();
    });
}

void ModalGearCombine::OnItemClicked(const OwnedGear& gear) {
    if (inputBlocker->IsActiveSelf()) return;  // a second tap in the same frame
    const Sprite* icon = LoadSpriteService::LoadGearIcon(*gear);
    if (gear == _source) {
        Choose(nullptr);
    } else if (!_source) {
        FlyItemToTarget(icon, {&source->GetObject()}, [this, gear] {
            Choose(gear);
            constexpr float seconds = 0.15f, way = 100;
            UIUtils::FadeIn(*componentHolder, *componentHolder->GetObject().Find<UiRect>(),
                            FadeDirection::Right, seconds, way);
        });
    } else if (IsUsed(gear)) {
        for (auto& content : _contents) {
            const auto* used = content ? std::get_if<OwnedGear>(&*content) : nullptr;
            if (used && *used == gear) content.reset();
        }
        Refresh();
    } else if (int place = FindPlace(gear); place >= 0) {
        auto index = static_cast<size_t>(place);
        FlyItemToTarget(icon, {&components[index]->gear->GetObject()}, [this, gear, index] {
            _contents[index] = gear;
            Refresh();
        });
    }
}

void ModalGearCombine::OnBilletClicked(const PlayerBillet& stack) {
    if (inputBlocker->IsActiveSelf()) return;
    if (UsedBillets() > 0) {
        for (auto& content : _contents) {
            if (content && std::holds_alternative<PlayerBillet>(*content)) content.reset();
        }
        return Refresh();
    }
    std::vector<Object*> targets;
    for (int left = stack.BilletAmount; left > 0; --left) {
        int place = FindPlace(stack.Clone(1));
        if (place < 0) break;
        _contents[static_cast<size_t>(place)] = stack.Clone(1);
        targets.push_back(&components[static_cast<size_t>(place)]->gear->GetObject());
    }
    if (!targets.empty())
        FlyItemToTarget(LoadSpriteService::LoadBilletIcon(stack), targets, [this] { Refresh(); });
}

int ModalGearCombine::FindPlace(const MergeableComponent& component) const {
    for (size_t place = 0; place < _needed.size(); ++place) {
        if (_contents[place]) continue;
        bool isDuplicate = _needed[place] == GearMergeType::duplicate, fits = false;
        if (const auto* gear = std::get_if<OwnedGear>(&component)) {
            fits = isDuplicate ? (*gear)->IsDuplicate(*_source)
                               : (*gear)->IsSameRarity({_source->GearRarity, 0}, _source->GearType);
        } else {
            fits = !isDuplicate &&
                   std::get<PlayerBillet>(component).IsSameRarity(_source->GearRarity, _source->GearType);
        }
        if (fits) return static_cast<int>(place);
    }
    return -1;
}

bool ModalGearCombine::IsUsed(const OwnedGear& gear) const {
    return std::ranges::any_of(_contents, [&](const auto& content) {
        const auto* used = content ? std::get_if<OwnedGear>(&*content) : nullptr;
        return used && *used == gear;
    });
}

int ModalGearCombine::UsedBillets() const {
    return static_cast<int>(std::ranges::count_if(_contents, [](const auto& content) {
        return content && std::holds_alternative<PlayerBillet>(*content);
    }));
}

bool ModalGearCombine::IsFull() const {
    return !_contents.empty() &&
           std::ranges::all_of(_contents, [](const auto& content) { return content.has_value(); });
}

void ModalGearCombine::Merge(const std::vector<MergeGroup>& groups) {
    if (inputBlocker->IsActiveSelf() || mergeAnim->IsActiveSelf()) return;
    std::vector<ResourceItem> made;
    for (const OwnedGear& gear : PlayerService::GearService().MergeGear(groups)) {
        made.push_back(gear->ToResourceItem());
    }
    made.empty() ? Choose(nullptr) : ShowMerge(std::move(made));
}

// The merge is already done and saved. The animation of the smith only delays the result.
void ModalGearCombine::ShowMerge(std::vector<ResourceItem> made) {
    mergeAnim->SetActive(true);
    skeletonAnim->Play(SkeletonView::ACTOR_TRACK, "hit", false).OnComplete([this, made = std::move(made)] {
        mergeAnim->SetActive(false);
        UIService::OpenModalAsync(ModalType::modal_show_rewards, Args(made, Localized("title_combine_gear")))
            .Forget();
        Choose(nullptr);
    });
}
