#include "Tovrask.Bravadon.Controllers/Challenges/ChallengeSetupControllers.h"

#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Controllers/Social/SocialScreens.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using Config::FriendlyChallengeCatalogEntry;
using Config::FriendlyChallengeViewConfig;
using Tovrask::Localization::Localizer;

namespace
{

constexpr Views::TooltipSettingsData BelowButton{.ArrowPosition = Views::TooltipArrowPosition::Top};

std::string GetRulesText(const FriendlyChallengeCatalogEntry& entry, AssetBundles::IAssetLoaderFactory& assets)
{
    const Config::ArmyDraftConfig& draft = Need(entry.armyDraftConfig);
    return Localizer::Instance().GetText(
        assets.Load<FriendlyChallengeViewConfig>(entry.friendlyChallengeViewConfig).infoTooltipLocalizationText,
        draft.numberOfHeroes, draft.numberOfChampions);
}

Logic::OfferedChallenge GetOffer(const Context& context, const std::string& challengeId)
{
    for (const Logic::OfferedChallenge& offer : Logic::GetOfferedChallenges(context.Application))
    {
        if (offer.Entry->id == challengeId)
            return offer;
    }
    throw ArgumentException("No such challenge is offered: " + challengeId);
}

}

FriendlyChallengeSelectionStateController::FriendlyChallengeSelectionStateController(
    Controllers::Context& context, FriendlyChallengeSelectionStateArgs args)
    : StateController(context, "FriendlyChallengeSelectionState", ScreenType::Transparent), StateArgs(std::move(args))
{
}

void FriendlyChallengeSelectionStateController::OnCreate()
{
    StateController::OnCreate();
    schedule = {NewSocialReconnectionAutoOpen(Context(), Machine())};
    const auto& config = GetStateAsset<Config::FriendlyChallengeSelectionStateConfig>();
    UiView().SetTitle(
        Localizer::Instance().GetText(config.battleWithUserLocalizationKey, StateArgs.FriendUserNameWithFlag));
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });

    const std::vector<Logic::OfferedChallenge> offers = Logic::GetOfferedChallenges(Context().Application);
    const FriendlyChallengeCatalogEntry* selected = At(offers, 0).Entry; // The first challenge is always selected.
    for (const Logic::OfferedChallenge& offer : offers)
        AddCard(*offer.Entry, /*isSelected=*/offer.Entry == selected);
    Listen(UiView().OnContinueButtonClicked(), [this, selected] { OpenBalancedGameModeSettings(selected->id); });
}

void FriendlyChallengeSelectionStateController::AddCard(const FriendlyChallengeCatalogEntry& entry, bool isSelected)
{
    const Localizer& localizer = Localizer::Instance();
    const auto& config = GetStateAsset<Config::FriendlyChallengeSelectionStateConfig>();
    const auto& look = AssetFactory().Load<FriendlyChallengeViewConfig>(entry.friendlyChallengeViewConfig);
    const auto standings =
        Context().Application.Social->Friends.GetBattleStandings(StateArgs.FriendSocialUserData->SocialId, entry.id);
    Views::FriendlyChallengeCreativeUiView& card = UiView().AddCard({
        .TitleText = localizer.GetText(entry.titleLocalizationKey),
        .DescriptionText = localizer.GetText(look.descriptionLocalizationText),
        .WinRatioText = localizer.GetText(config.winRatioLocalizationKey, standings->WinCount, standings->DefeatCount),
        .MainGameModeSprite = look.mainGameModeSprite,
        .IsSelected = isSelected,
    });
    Listen(card.OnConfirmButtonClicked(), [this, &entry] { OpenBalancedGameModeSettings(entry.id); });
    Listen(card.InfoButton().OnClicked,
        [this, &entry, &config, &card]
        {
            Tooltip().PresentDescriptionTooltip(
                {&card.InfoButton(), BelowButton, config.infoTooltipReference}, GetRulesText(entry, AssetFactory()));
        });
}

void FriendlyChallengeSelectionStateController::OpenBalancedGameModeSettings(const std::string& challengeId)
{
    ReplaceState(NewFriendlyChallengeSettingsState(Context(), {challengeId, StateArgs.FriendSocialUserData}));
}

FriendlyChallengeSettingsStateController::FriendlyChallengeSettingsStateController(
    Controllers::Context& context, FriendlyChallengeSettingsStateArgs args)
    : StateController(context, "FriendlyChallengeSettingsState", ScreenType::Transparent),
      stateArgs(std::move(args)),
      offer(GetOffer(context, stateArgs.OpenedChallengeCatalogId)),
      model(context.User, stateArgs.OpenedChallengeCatalogId)
{
}

void FriendlyChallengeSettingsStateController::OnCreate()
{
    StateController::OnCreate();
    schedule = {NewSocialReconnectionAutoOpen(Context(), Machine())};
    const Localizer& localizer = Localizer::Instance();
    const auto& look = AssetFactory().Load<FriendlyChallengeViewConfig>(offer.Entry->friendlyChallengeViewConfig);
    UiView().SetUp(localizer.GetText(offer.Entry->titleLocalizationKey), look.mainGameModeSprite);
    UiView().RoundsRow().SetUp({
        .Title = localizer.GetText(look.roundNumberLocalizationText),
        .SettingsOptions = offer.Rounds,
    });
    UiView().ChampionsRow().SetUp({
        .Title = localizer.GetText(look.championsNumberLocalizationText),
        .SettingsOptions = offer.Champions,
        .IsChampionCountRow = true,
    });

    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    Listen(UiView().InfoButton().OnClicked, [this] { OpenTooltipInfo(/*isTutorialTooltip=*/false); });
    Listen(
        UiView().OnChallengeButtonClicked(), &FriendlyChallengeSettingsStateController::HandleChallengeButtonClicked);
}

// Also called when the tooltip of the tutorial has closed. The challenge is sent only then, so that the player can read
// the rules first.
void FriendlyChallengeSettingsStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    if (std::exchange(sendsAfterTooltip, false))
        PresentFriendlyChallengeSentState();
}

void FriendlyChallengeSettingsStateController::OpenTooltipInfo(bool isTutorialTooltip)
{
    const auto& config = GetStateAsset<Config::FriendlyChallengeSettingsStateConfig>();
    Tooltip().PresentDescriptionTooltip({&UiView().InfoButton(), BelowButton, config.infoTooltipReference},
        GetRulesText(*offer.Entry, AssetFactory()), /*onCloseCallback=*/{}, isTutorialTooltip);
}

void FriendlyChallengeSettingsStateController::HandleChallengeButtonClicked()
{
    if (!model.ShouldShowFriendlyChallengeTutorialTooltip())
        return PresentFriendlyChallengeSentState();

    model.MarkFriendlyChallengeTutorialTooltipShown();
    OpenTooltipInfo(/*isTutorialTooltip=*/true);
    sendsAfterTooltip = true;
}

void FriendlyChallengeSettingsStateController::PresentFriendlyChallengeSentState()
{
    const auto params = New<Networking::SocialTournamentParams>();
    params->FriendlyChallengeId = offer.Entry->id;
    params->NumberOfRounds = At(offer.Rounds, UiView().RoundsRow().SequenceNumber());
    params->NumberOfChampions = At(offer.Champions, UiView().ChampionsRow().SequenceNumber());
    ReplaceState(NewFriendlyChallengeSentState(Context(), {stateArgs.FriendSocialUserData, params}));
}

State NewFriendlyChallengeSelectionState(Context& context, FriendlyChallengeSelectionStateArgs args)
{
    return std::make_shared<FriendlyChallengeSelectionStateController>(context, std::move(args));
}

State NewFriendlyChallengeSettingsState(Context& context, FriendlyChallengeSettingsStateArgs args)
{
    return std::make_shared<FriendlyChallengeSettingsStateController>(context, std::move(args));
}

}
