#include "Tovrask.Bravadon.Controllers/Rewards/RewardGridController.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/TutorialHandController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"
#include "Tovrask.Bravadon.Data/Rewards/GridRewardViewData.h"
#include "Tovrask.Bravadon.Logic/Rewards/LootRewardGenerator.h"
#include "Tovrask.Bravadon.Views/Rewards/RewardGridUiView.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/IStateBase.h"

namespace Tovrask::Bravadon::Controllers
{

using enum Views::RewardGridContinueButtonState;

namespace
{

constexpr float HintDelaySeconds = 3;

Data::CharacterRewardViewData MakeCharacterCard(const Data::GridReward& reward, const RewardPictures& pictures)
{
    const Config::ICharacterCatalogEntry& character = Need(Logic::TryGetCharacterOfCards(*reward.CurrencyData->Entry));
    Data::CharacterRewardViewData card;
    card.CharacterRewardData = *reward.CharacterRewardData;
    card.Portrait = pictures.GetIcon(character);
    card.IconLevelBadge = Need(character.rarity).characterLevelBadge;
    if (const auto* hero = dynamic_cast<const Config::HeroCatalogEntry*>(&character))
    {
        card.IsHero = true;
        card.LocalizedCharacterName = Localizer::Instance().GetText(hero->heroNameKey);
        // A new hero starts at this level. Before the reward is granted, the hero's own level is still lower.
        card.CharacterRewardData.Level = std::max(hero->startingLevel, card.CharacterRewardData.Level);
        return card;
    }

    const auto& champion = *As<const Config::ChampionCatalogEntry>(&character);
    const Data::ChampionPanelCardData icons = MakeChampionCard({.CatalogEntry = &champion});
    card.LocalizedCharacterName = Localizer::Instance().GetText(champion.championNameKey);
    card.IconClass = icons.IconClass;
    card.IconOrigin = icons.IconOrigin;
    return card;
}

Data::CurrencyRewardViewData MakeCurrencyCard(
    const Data::CurrencyData& reward, const RewardPictures& pictures, AssetBundles::IAssetLoaderFactory& assetFactory)
{
    const auto& config = assetFactory.Load<Config::CurrencyViewConfig>(reward.Entry->viewConfig);
    Data::CurrencyRewardViewData card;
    card.LocalizedReward = Localizer::Instance().GetText(config.nameKey);
    card.Amount = reward.Amount;
    card.Icon = pictures.GetPile(*reward.Entry);
    card.CardFlipSound = config.cardFlipAudioEventData;
    return card;
}

}

RewardGridController::RewardGridController(Controllers::Context& context, ScreenStack::IStateBase& owner,
    Views::RewardGridUiView& uiView, const Logic::RewardGridModel& model)
    : context(context), owner(owner), uiView(uiView), model(model)
{
    subscriptions.push_back(uiView.OnRevealAllButtonClicked().Subscribe(this, &RewardGridController::RevealCards));
    subscriptions.push_back(uiView.OnAllRewardsRevealed.Subscribe(this, &RewardGridController::OnAllRewardsRevealed));
    subscriptions.push_back(uiView.OnNewCardRevealed.Subscribe(this, &RewardGridController::OnNewCardRevealed));
}

void RewardGridController::Load(AssetBundles::IAssetLoaderFactory& assetFactory)
{
    if (model.Rewards.empty())
    {
        Report(std::make_exception_ptr(InvalidOperationException("No rewards to load")));
        return uiView.SetButtonState(TapToContinue); // The player must be able to leave the empty screen.
    }

    const RewardPictures pictures(context, assetFactory);
    for (const Data::GridReward& reward : model.Rewards)
    {
        const Config::RaritiesViewConfig& rarity = pictures.GetRarity(Need(reward.CurrencyData->Entry));
        if (reward.CharacterRewardData)
            uiView.InstantiateRewardCard(MakeCharacterCard(reward, pictures), rarity);
        else
            uiView.InstantiateRewardCard(MakeCurrencyCard(*reward.CurrencyData, pictures, assetFactory), rarity);
    }
    uiView.SetButtonState(RevealAll);
    uiView.SetButtonTextVisible(model.Rewards.size() > 1);
}

// If there is only one card, no text asks the player to tap. Instead, a hand points at the card of a champion or hero,
// and the card of a currency turns over by itself.
void RewardGridController::OnCardsShown()
{
    if (model.Rewards.size() != 1)
        return;
    if (model.Rewards.front().CharacterRewardData)
        context.TutorialHandController->ShowClickHint(&uiView, HintDelaySeconds);
    else
        uiView.RevealAllCards();
}

// New champions are presented first, on another screen. When that screen closes, OnPresentationContinued is called. If
// OnPresentationContinued is empty, the cards are turned over instead.
void RewardGridController::RevealCards()
{
    if (presentation.expired() && !TryPresent(model.GetNewChampions(), [this] { uiView.RevealAllCards(); }))
        uiView.RevealAllCards();
}

void RewardGridController::OnAllRewardsRevealed()
{
    context.TutorialHandController->Hide();
    uiView.SetButtonTextVisible(true);
    uiView.SetButtonState(TapToContinue);
    TryPresent(model.GetNewChampions());
}

void RewardGridController::OnNewCardRevealed(const std::string& championId)
{
    // During the presentation, the last cards may flip.
    const auto presentOthers = [this]
    {
        presentation.reset(); // The presentation is closing.
        if (uiView.AreAllRevealed())
            TryPresent(model.GetNewChampions());
    };
    for (const Config::ChampionCatalogEntry* champion : model.GetNewChampions())
    {
        if (champion->id == championId)
            TryPresent({champion}, presentOthers);
    }
}

// If another champion is being presented, the new champion is presented after all cards were turned over.
bool RewardGridController::TryPresent(
    std::vector<const Config::ChampionCatalogEntry*> champions, std::function<void()> onContinue)
{
    if (champions.empty() || !presentation.expired())
        return false;

    const State state = NewNewCardPresentationState(context,
        {.NewCards = std::move(champions),
            .OnContinue = OnPresentationContinued ? OnPresentationContinued : std::move(onContinue)});
    presentation = state;
    owner.PushState(state);
    return true;
}

}
