#include "Tovrask.Bravadon.Controllers/Onboarding/StageRewardsClaimer.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.Bravadon.BackendConfigs/Rewards/BackendReward.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeagueViewConfig.h"
#include "Tovrask.Bravadon.Config/Leagues/UnlockablesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/PrologueConfig.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardPictures.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardSequence.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"

namespace Tovrask::Bravadon::Controllers
{

using BackendConfigs::BackendRewardType;
using Data::StageRewardType;

namespace
{

constexpr float CurrencyFlightSeconds = 1;
constexpr Host::Vector2 NewRecruitOffset{0, 200}; // moves the message up

std::pair<StageRewardType, AssetReference> GetPicture(
    const BackendConfigs::BackendReward& reward, Context& context, AssetBundles::IAssetLoaderFactory& assets)
{
    const Config::Catalogs& catalogs = context.Application.Catalogs;
    const RewardPictures pictures(context, assets);
    switch (reward.Type)
    {
    case BackendRewardType::Currency:
    {
        const Config::CurrencyCatalogEntry& currency = catalogs.CurrenciesCatalog->GetByBackendId(reward.Id);
        const bool isPrestige = &currency == catalogs.CurrenciesCatalog->prestigePointsEntry;
        return {isPrestige ? StageRewardType::Prestige : StageRewardType::Currency, pictures.GetPile(currency)};
    }
    case BackendRewardType::Chest:
        return {StageRewardType::Chest, pictures.GetIcon(Need(catalogs.ChestsCatalog->GetByBackendId(reward.Id)))};
    case BackendRewardType::Hero:
        return {StageRewardType::Card, pictures.GetIcon(Need(catalogs.HeroesCatalog->GetByBackendId(reward.Id)))};
    case BackendRewardType::Champion:
        return {StageRewardType::Card, pictures.GetIcon(catalogs.ChampionsCatalog->GetByBackendId(reward.Id))};
    case BackendRewardType::Unlockable:
    {
        const auto& look = Need(catalogs.UnlockablesCatalog->GetEntry(reward.Id)).unlockableUiViewConfig;
        return {StageRewardType::Recruit, assets.Load<Config::LeagueUnlockableUiViewConfig>(look).unlockableIcon};
    }
    }
    throw ArgumentOutOfRangeException("reward");
}

}

std::vector<Data::StageRewardViewData> GetRewardViewDataList(
    Context& context, AssetBundles::IAssetLoaderFactory& assets, const Config::BattleStageConfig& stage)
{
    std::vector<Data::StageRewardViewData> list;
    for (const auto& [reward, amount] : stage.rewards)
    {
        const auto [type, icon] = GetPicture(*reward, context, assets);
        list.push_back({.Type = type,
            .Icon = icon,
            .AmountString = type == StageRewardType::Recruit ? "+1" : Format("x{0}", amount)});
    }
    return list;
}

StageRewardsClaimer::StageRewardsClaimer(Context& context, ScreenStack::ScreenMachine& screenMachine,
    const QQuickItem& rewardsPanel, std::function<void()> onComplete)
    : context(context), screenMachine(screenMachine), rewardsPanel(rewardsPanel), onComplete(std::move(onComplete))
{
}

void StageRewardsClaimer::ClaimRewards(const Config::BattleStageConfig& stage)
{
    rewards = Logic::ClaimStageRewards(stage, *context.User.CurrentPlayer(), context.Application);
}

// Shows the next kind of rewards: a new recruit, then currencies, then cards and chests. PresentNewRecruit and
// PresentCurrencies call this function again when they have finished.
void StageRewardsClaimer::PresentRewards()
{
    // If a new recruit is the only reward, the home screen presents the new recruit later.
    const bool isNothingLeft = rewards.Currencies.empty() && rewards.Presents.empty();
    if (isNothingLeft)
        return onComplete();

    if (std::exchange(rewards.HasNewRecruit, false))
        return PresentNewRecruit();
    if (!rewards.Currencies.empty())
        return PresentCurrencies();

    RewardSequence::Start(context, screenMachine, std::exchange(rewards.Presents, {}),
        {.source = Data::RewardSource::RoundReward}, onComplete);
}

void StageRewardsClaimer::PresentNewRecruit()
{
    IStateBase& resultScreen = Need(screenMachine.CurrentState());
    const State popup = MessageBoxFactory::CreateNewRecruitMessage(context, NewRecruitOffset);
    Logic::OnboardingContext& onboarding = context.Application.OnboardingContext;
    onboarding.Progress.TryAddStep(Data::PrologueTutorialStep::NewRecruit);
    if (!onboarding.WasNewRecruitIntroduced())
        ExplainNewRecruit(*popup);

    // When the popup has closed, the result screen is in front again.
    newRecruitSubscriptions.push_back(resultScreen.OnTransitionInComplete.Subscribe(
        [this]
        {
            newRecruitSubscriptions.clear();
            PresentRewards();
        }));
    resultScreen.PushState(popup);
}

// Opens a dialog above the popup. When the dialog has closed, the popup closes, too.
void StageRewardsClaimer::ExplainNewRecruit(IStateBase& popup)
{
    newRecruitSubscriptions.push_back(popup.OnTransitionInComplete.Subscribe(
        [this](IStateBase& shownPopup)
        {
            Logic::OnboardingContext& onboarding = context.Application.OnboardingContext;
            if (onboarding.WasNewRecruitIntroduced()) // The popup is in front again after the dialog.
                return shownPopup.PopState();

            onboarding.SetNewRecruitDone();
            shownPopup.PushState(NewSpeechDialogState(context, {.DialogId = "New_recruit"}));
        }));
}

void StageRewardsClaimer::PresentCurrencies()
{
    const List<Ref<Data::CurrencyData>> currencies = std::exchange(rewards.Currencies, {});
    ShowInCurrencyBar(currencies);
    Views::CurrencyStatusUiView& bar = context.CurrencyStatusController->UiView();
    for (const Ref<Data::CurrencyData>& reward : currencies)
        bar.TriggerCurrencyAnimation(Host::Stage::Current().Screen().CenterOf(rewardsPanel), reward->Id());

    touchLock = screenMachine.TouchLocker.Lock();
    timerFactory.After(CurrencyFlightSeconds,
        [this]
        {
            touchLock.Unlock();
            PresentRewards();
        });
}

void StageRewardsClaimer::ShowInCurrencyBar(const List<Ref<Data::CurrencyData>>& currencies)
{
    const auto has = [&](const Config::CurrencyCatalogEntry* currency)
    { return std::ranges::any_of(currencies, [&](const auto& reward) { return reward->Entry == currency; }); };
    const Config::CurrenciesCatalog& catalog = *context.Application.Catalogs.CurrenciesCatalog;
    currencyBar = {
        .PrestigePointsVisible = has(catalog.prestigePointsEntry),
        .TokensVisible = has(catalog.tokensEntry),
        .HideVaultIcon = true,
        .SoftCurrencyVisible = has(catalog.softCurrency),
        .PremiumCurrencyVisible = has(catalog.premiumCurrency),
    };
    // The screen's settings for the bar have changed, so the bar must read them again.
    context.CurrencyStatusController->OnCurrentStateDidChange(screenMachine.Stack(), screenMachine.CurrentState());
}

}
