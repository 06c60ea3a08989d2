#include "lobby/mine/array_2d_point.h"

void Array2DPoint::Initialize(const std::function<void()>& onClick,
                              const std::function<void()>& onClickReward) {
    for (BaseButtonUI* button : {_button.Get(), btnIceBrick.Get()}) button->onClick.Listen(*this, onClick);
    _buttonReward->onClick.Listen(*this, onClickReward);
}

void Array2DPoint::RefreshData(const PlayerMineWeb& web, MineFloorType roomType) {
    constexpr std::array shades = {1.0f, 0.9f, 0.95f};  // neighbouring bricks differ
    SpriteView& brick = *_button->GetObject().Find<SpriteView>();
    brick.SetSprite(fmt::format("spriteatlas-mine/brick_{}", ToText(roomType)));
    float shade = shades[static_cast<size_t>(web.Row + web.Column) % shades.size()];
    brick.color = {shade, shade, shade, 1};
    _button->GetObject().SetActive(!web.IsOpened);
    btnIceBrick->GetObject().SetActive(web.IsCracked());
    _swelling.Kill();
    imageBomb->SetScale(1);
    imageBomb->SetActive(web.IsBurning());
    bool hasReward = web.CanClaimReward() && web.Reward.ResourceType == ResourceType::money;
    if (hasReward) _rewardUI->FillData(web.Reward.ResourceType, web.Reward.Id, web.Reward.Quantity);
    ShowReward(hasReward);
}

// A reward that was taken shrinks before it disappears.
void Array2DPoint::ShowReward(bool isShown) {
    constexpr float seconds = 0.25f;
    Object& reward = _buttonReward->GetObject();
    if (isShown == (reward.IsActiveSelf() && !_leaving.IsRunning())) return;
    _leaving.Kill(true);
    if (isShown) return reward.SetActive(true);
    _leaving = TweenScale(reward, {}, seconds);
    _leaving.OnComplete([&reward] { reward.SetActive(false); });
}

void Array2DPoint::SwellBomb(float seconds) {
    constexpr float size = 2;
    GetObject().SetSiblingIndex(GetObject().Parent()->Children().size() - 1);  // in front of its neighbours
    _swelling = TweenScale(*imageBomb, {size, size}, seconds);
    _swelling.SetEase(Ease::linear);
}
