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
    std::function<bool()> CanBeHad; // null if the offer is always available
    std::function<void()> OnPurchaseButtonClicked;
    std::function<void(std::shared_ptr<const Data::CurrencyPurchaseData>)> OnPurchaseSuccess;
    std::function<void()> OnLackCurrency;
};

struct ChampionDetailsStateArgs
{
    std::string ChampionId; // the id of a champion or a minion
    int ChampionLevel = 0;
    bool IsChampionLevelHidden = false;
    std::vector<Data::ChampionPanelData> Champions; // champions that the player can page through; may be empty
    bool FavoritesButtonEnabled = true;
    bool CanUpgradeChampion = false;
    bool IsUpgradeButtonEnabled = false;
    bool UseButtonEnabled = false;
    // True if the "use" button chooses the champion as a reward, instead of sending the champion to the board. The
    // button then has another text.
    bool UseRoundRewardsSelectText = false;

    std::function<bool(const std::string&)> CanUseChampion; // false hides the "use" button; null allows all champions

    // The arguments are the champion's id and level.
    std::function<void(const std::string&, int)> OnUseChampionButtonClicked;
    std::function<void(const std::string&, int)> OnChampionUpgraded;

    bool ForceUseButton = false; // If true, the button never says "in use".
    bool IsLocked = false;       // The player does not own the champion.
    bool EnableDuplicatesBar = true;
    bool RetainCurrencyBarStatus = false;  // Shows the currency bar.
    bool AllowCurrencyBarRedirects = true; // The bars of currencies and cards lead to the shop.
    // Shows each of the `Champions` with the level `ChampionLevel`. In tournaments, shows the synergies of `EnemyArmy`.
    bool UseOpponentChampionInfo = false;
    Ref<Data::ArmyData> EnemyArmy;
    Ref<Data::ArmyData> CustomPlayerArmyData; // the army on the board, if it is not the player's
    std::optional<CharacterOffer> Offer;
    std::string PreviousStateId;
};

struct HeroDetailsStateArgs
{
    std::string HeroId;
    int SpecificHeroLevel = 0; // 0 for the level in HeroesList or the player's own level
    bool IsFocusMode = false;  // Heroes cannot be upgraded.
    bool HideLevelBadge = false;
    bool PresentInOpponentMode = false;                 // shows one hero in a popup; it cannot be upgraded or selected
    std::vector<Data::HeroDetailsLevelData> HeroesList; // replaces the player's own heroes
    bool PresentInFeatureShopMode = false;              // shows one hero in a popup, without the upgrade hint

    bool IsLocked = false;        // The player does not own the hero.
    int DuplicatesToAward = 0;    // above 0: the hero is presented as new, with this number of cards
    bool ShowIntroDialog = false; // A new hero introduces itself.
    bool CanPlayEnterAnimation = true;
    Ref<Data::ArmyData> CustomArmy; // the army that the hero can lead, instead of the player's army
    // Called with the hero's id when the player selects the hero. If null, the selected hero leads the army from then
    // on.
    std::function<void(const std::string&)> CustomOnUseClickAction;
    std::function<void()> OnUpgradeHero;
    std::optional<CharacterOffer> Offer;

    // Each flag leaves out one part of the screen. PresentInOpponentMode and PresentInFeatureShopMode set some of these
    // flags.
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
