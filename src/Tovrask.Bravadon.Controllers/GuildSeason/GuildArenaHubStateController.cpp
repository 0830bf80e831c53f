#include "Tovrask.Bravadon.Controllers/GuildSeason/GuildArenaHubStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStarter.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Logic/Characters/CustomChampionsPanelModel.h"
#include "Tovrask.Bravadon.Views/Arenas/ArenaWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"

namespace Tovrask::Bravadon::Controllers
{

using Arrow = Views::TooltipArrowPosition;

GuildArenaHubStateController::GuildArenaHubStateController(Controllers::Context& context, GuildArenaHubStateArgs args)
    : GuildSeasonStateController(context, "GuildArenaHubState", ScreenType::Opaque),
      StateArgs(std::move(args)),
      Model(context.User, StateConfig(), Guilds(), Season(), Catalogs(), StateArgs.GuildCrownsAmount)
{
}

const Config::GuildArenaHubStateConfig& GuildArenaHubStateController::StateConfig() const
{
    return GetStateAsset<Config::GuildArenaHubStateConfig>();
}

std::optional<Data::CurrencyStatusSettings> GuildArenaHubStateController::CurrencyStatusSettings()
{
    return Data::CurrencyStatusSettings{
        .StatusBackgroundImageVisible = true,
        .PrestigePointsVisible = true,
        .HideVaultIcon = true,
        .OnCloseButtonClicked = [this] { OnBackButtonPressed(); },
    };
}

void GuildArenaHubStateController::OnCreate()
{
    GuildSeasonStateController::OnCreate();
    ScheduleGuildAutoOpensWithSeasonEndCheck();
    // Without a running week, there is no reset time. The guild hub then opens instead of the arena.
    schedule.push_back(std::make_shared<AutoOpen>(
        "GuildHubState", [this] { return !Season().GetNextDailyTournamentsResetTime(); },
        [this] { PresentGuildHubState(); }));
    Season().Refresh();
    CreateArena();
    CreateChampionPanel();
    InitView();
    ListenToView();
    Listen(Season().OnWeeklySplitLeaderboardUpdated, [this](const auto&) { UpdateUiView(); });
    Season().UpdateWeeklySplitLeaderboard();
}

void GuildArenaHubStateController::InitView()
{
    Views::GuildArenaHubStateUiView& view = UiView();
    view.Crest().Setup(OwnCrest());
    view.SetMaxChampionsText(Model.GetLocalizedMaxChampionsText());
    view.SetCharacterLevelText(Model.GetLocalizedCharacterLevelText(), Model.CharacterLevel);
    view.SetQualificationPanelActive(Season().IsQualificationWeek());
    view.SetBetaTextActive(GuildsConfig()->IsBeta);
    UpdateUiView();
    Model.UpdateLastSeenGuildLeaderboardPosition(Model.GetGuildLeaderboardPlacement());
}

void GuildArenaHubStateController::CreateChampionPanel()
{
    Views::ChampionPanelUiView& view = UiView().ChampionPanel();
    championPanelController.emplace(std::make_unique<Logic::CustomChampionsPanelModel>(
                                        Model.GetArmyCollection(), Context().User, *Catalogs().ChampionsCatalog),
        view);
    view.Filter().SetActive(false);
    championPanelController->Update();
    championPanelController->OnChampionSingleClicked.Add(
        [this](const std::string& championId, std::optional<int>, bool) { PresentChampionDetailsState(championId); });
}

void GuildArenaHubStateController::ListenToView()
{
    Views::GuildArenaHubStateUiView& view = UiView();
    const Config::GuildArenaHubStateConfig& config = StateConfig();
    ShowTextOnClick(view.WeeklySplitTooltipButton(), config.tooltipKey);
    ShowTextOnClick(view.QualificationTooltipButton(), config.qualificationLocalizationKey);
    ShowTextOnClick(view.MaxChampionsTooltipButton(), config.maxChampionsTooltipLocalizationKey, Arrow::Bottom);
    ShowTextOnClick(view.LevelTooltipButton(), config.levelTooltipLocalizationKey, Arrow::Bottom);
    Listen(view.OnBattleButtonClicked(), &GuildArenaHubStateController::TryStartTournament);
    Listen(view.OnHeroButtonClicked(), &GuildArenaHubStateController::OpenHeroDetailsState);
    Listen(view.OnWeeklySplitLeaderboardClicked(), [this] { PushState(NewRunningGuildWeekState(Context(), Id())); });
}

void GuildArenaHubStateController::OnBringToFront()
{
    GuildSeasonStateController::OnBringToFront();
    Context().MusicController.Play(StateConfig().arenaMusic, MusicPlayMode::OverrideIfDifferentOrContinueExisting);
    ShowHeroes();
}

void GuildArenaHubStateController::OnDestroy()
{
    GuildSeasonStateController::OnDestroy();
    championPanelController.reset();
    onlookers.clear();
    heroController.reset();
    arenaController.reset();
}

void GuildArenaHubStateController::CreateArena()
{
    // HomeInstanceProvider keeps the arena and the hero for other screens. InstanceProvider() destroys the onlookers
    // together with this screen.
    arenaController.emplace(
        AssetFactory(), Catalogs(), Need(Context().Screen.WorldCamera), Context().HomeInstanceProvider);
    arenaController->LoadArena(StateConfig().guildArenaId);
    arenaController->UpdateArenaState(Views::ArenaState::GuildArenaHub);
    heroController.emplace(AssetFactory(), Catalogs(), Context().HomeInstanceProvider);
    for (Host::WorldObject* place : WorldView().HeroPositions())
        onlookers.push_back({*place, std::make_unique<HeroController>(AssetFactory(), Catalogs(), InstanceProvider())});
}

void GuildArenaHubStateController::ShowHeroes()
{
    const std::string heroId = Model.GetGuildArmy()->Hero->Id;
    Host::WorldObject& podium = arenaController->ArenaWorldView()->PlayerHeroTransform();
    heroController->LoadHero(heroId, podium);
    heroController->HeroWorldView()->SetGlowEnabled(/*glowEnabled=*/false, /*extraGlowEnabled=*/false);

    // The player's own hero must not stand among the onlookers.
    const auto mustChange = [&](const Onlooker& onlooker)
    { return onlooker.HeroId.empty() || onlooker.HeroId == heroId; };
    if (std::ranges::any_of(onlookers, mustChange))
        ShowOnlookers(podium);
}

// The places of the onlookers are relative to the parent, the podium of the player's hero.
void GuildArenaHubStateController::ShowOnlookers(Host::WorldObject& parent)
{
    const std::vector<const Config::HeroCatalogEntry*> heroes = Model.GenerateBackgroundHeroIds(onlookers.size());
    for (size_t i = 0; i < heroes.size(); ++i)
    {
        Onlooker& onlooker = onlookers[i];
        onlooker.HeroId = heroes[i]->id;
        onlooker.Hero->LoadHero(onlooker.HeroId, parent);
        Views::HeroWorldView& figure = *onlooker.Hero->HeroWorldView();
        figure.SetLocalPosition(onlooker.Place.LocalPosition());
        figure.SetLocalRotation(onlooker.Place.LocalRotation());
        figure.SetWorldScale(onlooker.Place.WorldScale());
    }
}

void GuildArenaHubStateController::UpdateUiView()
{
    Views::GuildArenaHubStateUiView& view = UiView();
    const int crowns = Model.GetWeeklySplitCrowns();
    const int newCrowns = Model.TakeCrownsToAnimate(); // 0 if the animation has already been played
    if (newCrowns > 0)
        view.AnimateGettingCrowns(std::max(crowns - newCrowns, 0), crowns);
    else
        view.SetGuildCrowns(crowns);
    view.ToggleBattleButton(Season().CanStartTournament());
    view.SetDailyTournamentsText(Model.GetLocalizedDailyTournamentsText());
    view.SetWeekNumberText(Model.GetLocalizedWeekNumberText());
    view.SetGuildPositionText(Model.GetGuildPositionText(Model.GetGuildLeaderboardPlacement()));

    if (const std::optional<DateTime> reset = Season().GetNextDailyTournamentsResetTime())
        BindCountdown(view.MoreBattlesCountdown(),
            {.EndTime = *reset, .LocalizationKey = StateConfig().moreWeeklyBattlesTextKey},
            [this] { Season().Refresh(); }); // After the refresh, a new leaderboard arrives and updates this view.
    LeaveAtEnd(view.WeekEndCountdown(), Model.GetWeekEndDateTime(), StateConfig().seasonEndLocalizationKey);
}

void GuildArenaHubStateController::TryStartTournament()
{
    if (!Season().CanStartTournament())
        return;
    OnTournamentStarted.Raise();
    TournamentStarter(Machine(), Context()).StartTournament(Model.GetTournamentParametersData(), /*opponents=*/{});
}

void GuildArenaHubStateController::OpenHeroDetailsState()
{
    HeroDetailsStateArgs args{
        .IsFocusMode = true, .HideLevelBadge = true, .BlockUpgradeHint = true, .ShouldHideProgressBar = true};
    args.CustomArmy = Model.GetGuildArmy();
    args.HeroId = args.CustomArmy->Hero->Id;
    const Ref<Data::ArmyCollectionData> collection = Model.GetArmyCollection();
    for (const auto& hero : collection->Heroes)
        args.HeroesList.push_back({Catalogs().HeroesCatalog->GetEntry(hero->Id), Model.CharacterLevel});
    PushState(NewHeroDetailsState(Context(), std::move(args)));
}

void GuildArenaHubStateController::PresentChampionDetailsState(const std::string& championId)
{
    ChampionDetailsStateArgs args{
        .ChampionId = championId,
        .ChampionLevel = Model.CharacterLevel,
        .Champions = championPanelController->Champions(),
        .FavoritesButtonEnabled = false,
        .EnableDuplicatesBar = false,
        .PreviousStateId = Id(),
    };
    PushState(NewChampionDetailsState(Context(), std::move(args)));
}

State NewGuildArenaHubState(Context& context, GuildArenaHubStateArgs args)
{
    return std::make_shared<GuildArenaHubStateController>(context, std::move(args));
}

}
