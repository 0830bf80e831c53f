#include "Tovrask.Bravadon.Controllers/Profile/PlayerProfileStatsStateController.h"

#include "Base/FrameTime.h"
#include "Base/Unicode.h"
#include "Host/IDevice.h"
#include "Host/Platform.h"
#include "Host/Text/ForeignText.h"
#include "Host/Text/RichText.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Profile/ProfileStateConfigs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/RankedMode/SeasonsCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Friends/FriendsScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildCrestDataMapper.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankTexts.h"
#include "Tovrask.Bravadon.Logic/Texts/SharedTexts.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

constexpr std::chrono::milliseconds TimeForFormation(5);

void Copy(const std::string& text) { Host::Platform::Current().device->CopyText(text); }

}

PlayerProfileStatsStateController::PlayerProfileStatsStateController(
    PlayerProfileStatsStateArgs args, Controllers::Context& context)
    : SocialStateController(context, "PlayerProfileStatsState", ScreenType::Opaque),
      StateArgs(std::move(args)),
      Model(context.User, context.Application, StateArgs.SocialId)
{
    // The back button closes this screen during the tutorial, too, as the close button does.
    IgnoreTutorialBackButtonBehaviour = true;
}

void PlayerProfileStatsStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().SetScreenForPopupMode(!Model.IsPlayerProfile);
    Listen(UiView().OnCloseButtonClicked(), [this] { PopState(); });
    ListenToHeader();
    ListenToSections();
    if (!Model.IsPlayerProfile) // The player's own profile needs no connection to the social server.
        schedule.push_back(NewSocialReconnectionAutoOpen(Context(), Machine()));
    schedule.push_back(NewFriendlyChallengeRequestAutoOpen(Context(), Machine()));
    Spawn(Fetch());
}

// While another screen was in front, the name or the avatar may have changed, or the player may have been removed from
// the guild.
void PlayerProfileStatsStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    if (!Model.IsLoaded())
        return;
    Model.RefreshPlayerProfileData();
    ShowPlayer();
    ShowGuild();
    ShowStatistics();
}

const Config::PlayerProfileStatsStateConfig& PlayerProfileStatsStateController::StateConfig() const
{
    return GetStateAsset<Config::PlayerProfileStatsStateConfig>();
}

void PlayerProfileStatsStateController::ListenToHeader()
{
    Views::PlayerProfileHeaderUiView& header = UiView().Header();
    Listen(header.OnNameChangePressed(), [this] { PushState(NewSetPlayerNameState(Context())); });
    Listen(header.OnCopyIdToClipboardRequested(), [this] { Copy(Model.SocialId); });
    Listen(header.Avatar().OnAvatarClicked(),
        [this]
        {
            OnRequestAvatarSelectionOpen.Raise();
            PushState(NewAvatarSelectionState(Context()));
        });

    // The next two buttons are visible only if the shown player has a guild.
    Listen(header.OnCopyGuildIdRequested(), [this] { Copy(Model.PlayerProfileData().GuildInfo->GuildId); });
    Listen(header.OnGuildClicked(),
        [this] { OpenGuildOfProfile(Context(), Machine(), Model.PlayerProfileData().GuildInfo->GuildId); });
}

void PlayerProfileStatsStateController::ListenToSections()
{
    Views::PlayerProfileStatsStateUiView& view = UiView();
    Listen(view.Statistics().OnSwitchGameModeRequested(),
        [this](bool toRight)
        {
            Model.ScrollGameModeStatistics(toRight);
            ShowStatistics();
        });
    Listen(view.Ranked().OnPlayRanksButtonClicked(),
        [this] { Machine().PresentState(NewHomeState(Context(), {.PlayShineRankedGameModeButton = true})); });
    Listen(view.Ranked().OnPastSeasonTooltipRequested,
        [this](Host::SceneObject* source)
        {
            Tooltip().PresentPastSeasonInfoTooltip({
                .Source = source,
                .TooltipSettings = UiView().TooltipSettingsFor(*source),
                .PrefabReference = StateConfig().tooltipReference,
            });
        });
    Listen(view.Formations().OnSwitchRequested(), &PlayerProfileStatsStateController::SwitchFormation);
    Listen(view.Formations().OnFormationClicked, &PlayerProfileStatsStateController::JumpToFormation);
    Listen(view.Formations().OnChampionClicked, &PlayerProfileStatsStateController::OpenChampion);
}

Task<> PlayerProfileStatsStateController::Fetch()
{
    // The player's own profile loads at once. Without this delay, OnInitializationComplete could be raised before other
    // code has subscribed to it.
    co_await NextFrame();
    // GetSocialProfileData stores the profile in the model. The functions below show it.
    const auto result = co_await ExecuteApiCallRequest(Model.GetSocialProfileData(), {.ShowSpinner = false});
    if (!result.IsSuccess())
        co_return WhenInFront([this] { PopState(); });

    ShowPlayer();
    UiView().Header().UpdateHeader(Model.GetHeaderData());
    if (!Model.IsPlayerProfile)
        SetUpActions();
    ShowGuild();
    UiView().GameProgress().SetUpGameProgressSection(Model.GetGameProgressData());
    ShowMostUsed();
    ShowStatistics();
    ShowRanked();
    UiView().ShowContent();
    if (Model.IsPlayerProfile)
        UiView().Header().Avatar().PlayWobbleAnimation();

    // The formation takes long to create, so it appears in a later frame if this frame has too little time left.
    co_await FrameWithTimeFor(TimeForFormation);
    ShowFormation();
    OnInitializationComplete.Raise();
}

void PlayerProfileStatsStateController::ShowPlayer()
{
    const Logic::PlayerProfileData& profile = Model.PlayerProfileData();
    const Data::PlayerUserData& player = *Context().User.CurrentPlayer();
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    // Outside the ranked mode, avatars have no rank. This also applies to the avatars of other players.
    const bool showsRank = Logic::IsUserInRankedMode(player, *catalogs.TournamentsCatalog);
    auto avatar = Logic::AvatarViewDataLoader(catalogs, AssetFactory())
                      .CreateAvatarViewData(showsRank ? profile.RankId : "", profile.AvatarId, profile.FrameId);
    avatar.ShowNotificationBadge = Model.IsPlayerProfile && Logic::IsAnyAvatarOrFrameNew(player);
    UiView().Header().Avatar().RefreshAvatar(avatar);
    UiView().Header().SetPlayerName(FlagsOf(Context()).TryGetNicknameWithFlag(
        {.Nickname = profile.Name, .FlagToCheck = profile.CountryCode, .ShowNoFlagSprite = true}));
}

// If the kick button is shown, the guild is hidden, because it is the current player's own guild.
void PlayerProfileStatsStateController::ShowGuild()
{
    const auto& guild = Model.PlayerProfileData().GuildInfo;
    const bool hasKickButton = Actions && Actions->ShouldShowKickButton();
    if (hasKickButton || !guild || IsBlank(guild->GuildName) || IsBlank(guild->GuildId))
        return UiView().Header().HideGuildInfo();

    UiView().Header().SetUpGuildInfo({
        .GuildName = Host::ToShownName(guild->GuildName),
        .GuildId =
            Localizer::Instance().GetText(StateConfig().guildsIdLocalizationKey, Host::EscapeRichText(guild->GuildId)),
        .CrestUiViewData = Logic::GuildCrestDataMapper::ToUiData(guild->CrestData, Context().Application.Catalogs),
    });
}

void PlayerProfileStatsStateController::ShowMostUsed()
{
    const Localizer& localizer = Localizer::Instance();
    const auto [champion, hero, artifact] = Model.GetMostUsedData();
    const auto colorOf = [this](const Config::RaritiesCatalogEntry* rarity)
    { return AssetFactory().Load<Config::RaritiesViewConfig>(Need(rarity).viewConfig).cardColor; };
    Data::MostUsedViewData data;
    if (champion)
    {
        data.Champion = {
            .Icon = champion->iconChampion,
            .Name = localizer.GetText(champion->championNameKey),
            .RarityColor = colorOf(champion->rarity),
        };
    }
    if (hero)
    {
        data.Hero = {
            .Icon = AssetFactory().Load<Config::HeroViewConfig>(hero->viewConfig).heroIconBodySquare,
            .Name = localizer.GetText(hero->heroNameKey),
            .RarityColor = colorOf(hero->rarity),
        };
    }
    if (artifact)
    {
        const auto& look = AssetFactory().Load<Config::ArtifactViewConfig>(artifact->viewConfig);
        data.Artifact = {
            .Icon = look.artifactIcon,
            .Name = localizer.GetText(look.artifactNameKey),
            .RarityColor = colorOf(artifact->rarityEntry),
        };
    }
    UiView().GameProgress().SetUpMostUsedSection(data);
}

void PlayerProfileStatsStateController::ShowStatistics()
{
    const Data::PlayerProfileCasualGameModeData* page = Model.GetGameModeStatisticsToShow();
    UiView().Statistics().SetActive(page != nullptr);
    if (page)
        UiView().Statistics().SetUp(*page, Model.GetNavigationVisualizerData());
}

void PlayerProfileStatsStateController::ShowRanked()
{
    Views::PlayerProfileRankedUiView& view = UiView().Ranked();
    if (!Model.RankedGameMode())
        return view.SetActive(false);

    const auto& history = Model.PlayerProfileData().ClassicRankedSeasonsHistory;
    const auto bestSeason =
        Logic::GetHighestClassicRankedSeasonHistoryData(history, *Context().Application.Catalogs.RanksCatalog);
    if (!bestSeason) // The shown player has no ranked seasons yet.
    {
        if (Model.IsPlayerProfile && Model.IsRankedUnlocked())
            return view.SetUpPlayRanksMode(/*isButtonAvailable=*/!Context().User.CurrentPlayer()->IsInTournament());
        return view.SetUpRankedLockedMode(/*isStranger=*/!Model.IsPlayerProfile);
    }

    std::vector<Data::PlayerProfileRankEntryViewData> seasons;
    for (const Ref<Data::ClassicRankedSeasonHistoryData>& season : history)
        seasons.push_back(DescribeSeason(*season, season->LastRank));
    view.SetUpClassicRankedGameMode(DescribeSeason(*bestSeason, bestSeason->HighestRank), seasons);
}

void PlayerProfileStatsStateController::ShowFormation()
{
    std::vector<Data::ChampionPanelCardData> cards;
    for (const auto& [champion, level] : Model.GetFormationChampions())
        cards.push_back(MakeChampionCard({.CatalogEntry = champion, .Level = level}));
    const std::string caption =
        Localizer::Instance().GetText(StateConfig().formationCounterLocalizationKey, Model.FormationCounter() + 1);
    UiView().Formations().SetUpChampions(cards, caption, Model.FormationCounter(), Model.NumberOfFormations());
}

void PlayerProfileStatsStateController::SwitchFormation(bool toRight)
{
    Model.SwitchFormation(toRight);
    ShowFormation();
}

void PlayerProfileStatsStateController::JumpToFormation(int index)
{
    Model.JumpToFormationIndex(index);
    ShowFormation();
}

void PlayerProfileStatsStateController::OpenChampion(const std::string& id, int level)
{
    ChampionDetailsStateArgs args{
        .ChampionId = id,
        .ChampionLevel = level,
        .FavoritesButtonEnabled = false,
        .AllowCurrencyBarRedirects = false,
        .PreviousStateId = Id(),
    };
    PushState(NewChampionDetailsState(Context(), std::move(args)));
}

Data::PlayerProfileRankEntryViewData PlayerProfileStatsStateController::DescribeSeason(
    const Data::ClassicRankedSeasonHistoryData& season, const Ref<Data::RankData>& rank)
{
    const Config::Catalogs& catalogs = Context().Application.Catalogs;
    Data::PlayerProfileRankEntryViewData data{
        .SeasonName = Logic::GetLocalizedSeasonName(catalogs.SeasonsCatalog->GetEntry(season.SeasonId))};
    if (const Config::RankCatalogEntry* entry = rank ? catalogs.RanksCatalog->GetEntry(rank->RankId) : nullptr)
    {
        data.Rank = Logic::AvatarViewDataLoader(catalogs, AssetFactory()).LoadRankIcon(entry->id);
        data.RankLocalizedName = Logic::GetLocalizedRankName(*entry);
    }
    if (const int position = season.LastGlobalMythicLeaderboardsPosition; position > 0)
    {
        data.MythicLeaderboardPosition = Format("{0} <sprite name={1}> {2}",
            Localizer::Instance().GetText(StateConfig().mythicLeaderboardPositionKey, position),
            StateConfig().trophySpriteCode, season.HighestRank ? season.HighestRank->Trophies : 0);
    }
    return data;
}

State NewPlayerProfileStatsState(Context& context, PlayerProfileStatsStateArgs args)
{
    return std::make_shared<PlayerProfileStatsStateController>(std::move(args), context);
}

}
