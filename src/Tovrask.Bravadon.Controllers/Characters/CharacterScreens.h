#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

#include <functional>

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct CurrencyData;
struct CurrencyPurchaseData;
}

namespace Tovrask::Bravadon::Controllers
{

// Cards of a character that the shop sells.
struct CharacterOffer
{
    Ref<Data::CurrencyData> PurchasePriceCurrency;
    Ref<Data::CurrencyData> PurchaseRewardCurrency;
    std::function<bool()> CanBeHad; // None: always.
    std::function<void()> OnPurchaseButtonClicked;
    std::function<void(std::shared_ptr<const Data::CurrencyPurchaseData>)> OnPurchaseSuccess;
    std::function<void()> OnLackCurrency;
};

struct ChampionDetailsStateArgs
{
    std::string ChampionId; // or a minion's
    int ChampionLevel = 0;
    bool IsChampionLevelHidden = false;
    std::vector<Data::ChampionPanelData> Champions; // to page through; may be empty
    bool FavoritesButtonEnabled = true;
    bool CanUpgradeChampion = false;
    bool IsUpgradeButtonEnabled = false;
    bool UseButtonEnabled = false;
    bool UseRoundRewardsSelectText = false; // It is one of several rewards, and not sent to the board.

    std::function<bool(const std::string&)> CanUseChampion; // Others have no such button. None: all can be used.

    // With the id and the level.
    std::function<void(const std::string&, int)> OnUseChampionButtonClicked;
    std::function<void(const std::string&, int)> OnChampionUpgraded;

    bool ForceUseButton = false; // It is never "in use".
    bool IsLocked = false;       // The player does not own it.
    bool EnableDuplicatesBar = true;
    bool RetainCurrencyBarStatus = false;  // Shows the currency bar.
    bool AllowCurrencyBarRedirects = true; // The bars of currencies and cards lead to the shop.
    bool UseOpponentChampionInfo = false;  // Pages show `ChampionLevel`, and in tournaments the enemy's synergies.
    Ref<Data::ArmyData> EnemyArmy;
    Ref<Data::ArmyData> CustomPlayerArmyData; // Who is on the board, if not the player's army.
    std::optional<CharacterOffer> Offer;
    std::string PreviousStateId;
};

struct HeroDetailsStateArgs
{
    std::string HeroId;
    int SpecificHeroLevel = 0; // 0: the player's own
    bool IsFocusMode = false;  // Nobody can be upgraded.
    bool HideLevelBadge = false;
    bool PresentInOpponentMode = false;                 // A popup with this hero, and nothing to do with it.
    std::vector<Data::HeroDetailsLevelData> HeroesList; // instead of the player's own
    bool PresentInFeatureShopMode = false;              // A popup with this hero and its buttons, without a hint.

    bool IsLocked = false;        // The player does not own it.
    int DuplicatesToAward = 0;    // It is presented as new, with so many cards.
    bool ShowIntroDialog = false; // A new hero introduces itself.
    bool CanPlayEnterAnimation = true;
    Ref<Data::ArmyData> CustomArmy;                                 // that it may lead, if not the player's
    std::function<void(const std::string&)> CustomOnUseClickAction; // with its id, in place of deploying it
    std::function<void()> OnUpgradeHero;
    std::optional<CharacterOffer> Offer;

    // Single things to leave out. The two popups leave out some of them.
    bool ShouldShowSingleHero = false;
    bool ShouldHideCurrencyStatusPanel = false;
    bool BlockCurrencyRedirects = false;
    bool ShouldHidePrestigePoints = false;
    bool BlockUpgradeHint = false;
    bool ShouldHideButtons = false;
    bool ShouldHideProgressBar = false;
};

State NewChampionDetailsState(Context& context, ChampionDetailsStateArgs args);
State NewHeroDetailsState(Context& context, HeroDetailsStateArgs args);

}
