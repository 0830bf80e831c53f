#include "Tovrask.Bravadon.Controllers/Rewards/NewCardPresentationStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterStateConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterLooks.h"
#include "Tovrask.Bravadon.Controllers/Onboarding/OnboardingScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/AutoOpen.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/ChampionDetailsStateModel.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr const char* StateName = "NewCardPresentationState";
constexpr float RevealSeconds = 2.5f;

}

NewCardPresentationStateController::NewCardPresentationStateController(
    NewCardPresentationStateArgs stateArgs, Controllers::Context& context)
    : StateController(context, StateName, ScreenType::Opaque),
      args(std::move(stateArgs)),
      model(context.User, *context.Application.Catalogs.RaritiesCatalog, args.NewCards, args.NumberOfDuplicatesToAward)
{
    IgnoreTutorialBackButtonBehaviour = true;
}

void NewCardPresentationStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().OnCloseButtonClicked(), &NewCardPresentationStateController::HandleContinuePressed);
    PresentNextCard();
}

void NewCardPresentationStateController::OnDestroy()
{
    StateController::OnDestroy();
    touchLock.Unlock();
}

// The back key does the same as the button, so that OnContinue is always called.
void NewCardPresentationStateController::OnBackButtonPressed() { HandleContinuePressed(); }

void NewCardPresentationStateController::PresentNextCard()
{
    const Logic::NewCardPresentationStateModel::Card card = model.PopNextCard();
    Views::NewCardPresentationStateUiView& view = UiView();
    view.SetTapToContinueEnable(false);
    view.SetChampionCardAmount(card.AmountToReward);
    view.SetNewCardVisibility(model.ShouldShowCardNewBadge(card));
    ShowCard(*card.Champion);
    PlayRarityTimeline(*card.Champion);

    touchLock = Machine().TouchLocker.Lock(); // until the card is revealed
    StateTimerFactory().After(
        RevealSeconds, TimerBehaviourOnBackground::Tick, [this, card] { OnRevealed(*card.Champion); });
}

void NewCardPresentationStateController::ShowCard(const Config::ChampionCatalogEntry& champion)
{
    const auto& config = AssetFactory().Load<Config::ChampionDetailsViewConfig>(champion.championDetailsViewConfig);
    const Logic::ChampionDetailsStateModel details(
        Context().User, Context().Application, {.ChampionId = champion.id, .ChampionLevel = 1});
    UiView().ChampionDetailsCardView().SetCardData(
        details.CreateChampionDetailsViewData(config), GetChampionDetailsPictures(champion, AssetFactory()));
}

void NewCardPresentationStateController::PlayRarityTimeline(const Config::ChampionCatalogEntry& champion)
{
    const Config::RaritiesCatalogEntry& entry = Need(champion.rarity);
    const auto& look = AssetFactory().Load<Config::RaritiesViewConfig>(entry.viewConfig);
    UiView().PlayRarityTimeline(GetRarity(entry), Views::ToQt(look.glowColor));
}

// Rarities that are missing from the screen's config are shown like common ones.
Data::Rarity NewCardPresentationStateController::GetRarity(const Config::RaritiesCatalogEntry& entry) const
{
    const auto& config = GetStateAsset<Config::NewCardPresentationStateConfig>();
    if (&entry == config.mythicRarity)
        return Data::Rarity::Mythic;
    if (&entry == config.legendaryRarity)
        return Data::Rarity::Legendary;
    if (&entry == config.rareRarity)
        return Data::Rarity::Rare;
    return Data::Rarity::Common;
}

void NewCardPresentationStateController::OnRevealed(const Config::ChampionCatalogEntry& champion)
{
    touchLock.Unlock();
    UiView().SetTapToContinueEnable(true);
    if (champion.newCardPresentationDialog)
        PushState(NewSpeechDialogState(Context(), {.DialogId = champion.newCardPresentationDialog->id}));
}

void NewCardPresentationStateController::HandleContinuePressed()
{
    if (model.IsQueueNotEmpty())
        PresentNextCard();
    else
        PopStateThen(args.OnContinue);
}

State NewNewCardPresentationState(Context& context, NewCardPresentationStateArgs args)
{
    return std::make_shared<NewCardPresentationStateController>(std::move(args), context);
}

std::shared_ptr<AutoOpenStates::IAutoOpenState> NewNewCardPresentationAutoOpen(Context& context, IStateBase& owner)
{
    const auto getNewChampions = [&context]
    {
        std::vector<const Config::ChampionCatalogEntry*> champions;
        for (const std::string& id : context.User.CurrentPlayer()->NewChampionsQueue)
        {
            const auto* champion = context.Application.Catalogs.ChampionsCatalog->GetEntry(id);
            if (champion) // Null if the champion belongs to another version of the game.
                champions.push_back(champion);
        }
        return champions;
    };
    return std::make_shared<AutoOpen>(
        StateName, [getNewChampions] { return !getNewChampions().empty(); },
        [&context, &owner, getNewChampions]
        { owner.PushState(NewNewCardPresentationState(context, {.NewCards = getNewChampions()})); });
}

}
