#pragma once
#include "economy/rewards/show_item_rewards_enhance_scroll.h"
#include "engine/particle_view.h"
#include "engine/tween.h"
#include "growth/pets/windows/pet_showcase_ui.h"
#include "ui/navigation/way_back.h"
#include "ui/navigation/window_view.h"
#include "windows/buttons/base_button_ui.h"
#include "windows/widgets/base_toggle_ui.h"

// Shows the summoned pets: first the best one, which hatches from its egg, then all of them. If other pets
// are being shown, it waits for its turn.
Task<> OpenModalSummonPetRewards(std::vector<ResourceItem> resourceItems, int eggRequire, int gemRequire,
                                 bool isAds);
// Summon pets for eggs or gems, or for a video, and show them. SummonAndShowPets() does nothing until the
// last pets are on the screen: a second tap must not pay again.
void SummonAndShowPets(int count, int eggRequire, int gemRequire);
void SummonAndShowPetsByAds();

// An egg shakes and breaks, and the pet appears.
class ModalShowHighestPetSummon : public ModalView, public WayBack {
public:
    Part<Button> btnSkip;
    Part<Button> btnScreen;
    Part<SpriteView> imgEgg;
    Part<Object> goHatchEgg;
    Part<Object> goShowPet;
    Part<Object> goPetName;
    Part<Object> goTapToClose;
    Part<Label> txtPetName;
    Part<Label> txtRarity;
    Part<PetShowcaseUI> pet;
    Part<SpriteView> imgBgName;
    Part<Object> goPetEffectsRarity;  // its lights take the colour of the rarity
    std::vector<Part<SpriteView>> imgDecorDiamonds;
    std::vector<Part<SpriteView>> imgDecorLines;
    Part<ParticleView> psHatchEffect;
    Part<ParticleView> psHatchEffectAds;  // for the egg of a video
    Part<SpriteView> imgShell;            // what is left of the egg
    std::vector<Part<SpriteView>> imgPieces;
    int timeShakeBeforeHatch = 3;
    float shakeTime = 0.4f;
    float delayBetweenShake = 0.3f;

    Task<> Initialize(const Args& args) override;
    // The task ends when the window closes.
    Task<> Init(const ResourceItem& item);
    void WillPopExit(const Args&) override { _sequenceShowPet.Kill(); }
    bool GoBack() override;

    FIELDS(btnSkip, btnScreen, imgEgg, goHatchEgg, goShowPet, goPetName, goTapToClose, txtPetName, txtRarity,
           pet, imgBgName, goPetEffectsRarity, imgDecorDiamonds, imgDecorLines, psHatchEffect,
           psHatchEffectAds, imgShell, imgPieces, timeShakeBeforeHatch, shakeTime, delayBetweenShake)

private:
    void Close();
    void PlayShowPet();
    void HatchEgg();
    void ShowName();

    bool _isClose = false;
    bool _isAds = false;
    Tween _sequenceShowPet;
};

// All pets of a summon, with a button to summon the same number again.
class ModalShowSummonPetRewards : public ModalView {
public:
    Part<BaseButtonUI> btnSummonAgain;
    Part<Label> txtSummonCount;
    Part<SpriteView> imgPrice;
    Part<Label> txtPrice;
    Part<BaseToggleUI> tgSkipAnimation;
    float heightRow = 160;
    float minScrollHeight = 640;
    Part<UiRect> scrollRect;
    Part<ShowItemRewardsAnimEnhanceScroll> enhanceScroll;
    Part<Object> blockObj;  // covers the window while the pets appear
    Part<Object> goAgain;
    Part<Button> btnSkipAnim;

    Task<> Initialize(const Args& args) override;
    void WillPopExit(const Args& args) override;
    // Sets what the button summons, and the price.
    void InitResummon(int itemCount, int eggRequire, int gemRequire, bool isSummonAd);

    FIELDS(btnSummonAgain, txtSummonCount, imgPrice, txtPrice, tgSkipAnimation, heightRow, minScrollHeight,
           scrollRect, enhanceScroll, blockObj, goAgain, btnSkipAnim)

private:
    void OnShowComplete();
    void UpdateEggPrice() const;
    void ShowPrice(std::string price, const Sprite* icon, std::string_view button) const;
    void SummonAgain();

    bool _isLeft = false;
    int _itemCount = 0;
    int _eggRequire = 0;
    int _gemRequire = 0;
    bool _isSummonAds = false;
};
