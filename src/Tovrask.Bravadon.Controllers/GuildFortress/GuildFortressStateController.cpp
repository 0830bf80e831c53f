#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildFortressStateController.h"

#include "Host/Text/ForeignText.h"
#include "Tovrask.Bravadon.Config/Guilds/GuildScreenStateConfigs.h"
#include "Tovrask.Bravadon.Localization/PercentageText.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildCrestDataMapper.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

int ShownRunes(float runes) { return ToInt32(std::ceil(runes)); }

// If a level costs nothing, its progress bar is full.
float ShareOf(float runes, int price) { return price > 0 ? runes / static_cast<float>(price) : 1; }

// A newer server may have levels without a picture in this version of the game. The last picture is used for them.
const AssetReference& GetFortressSprite(const Config::GuildFortressStateConfig& config, int tierView)
{
    const Config::GuildFortressVisualisationConfig& views = Need(config.fortressVisualisationConfig);
    return views.GetFortressTierView(std::clamp(tierView, 1, static_cast<int>(views.fortressSprites.size())));
}

// Returns the percentage of attacks that the fortress has repelled.
int GetDefenseWinPercentage(const Networking::GuildFortressShortInfo& fortress)
{
    int attacks = 0;
    int repelledAttacks = 0;
    for (const auto& defense : fortress.DefensesInfoList)
    {
        attacks += defense->TotalDefended;
        repelledAttacks += defense->TotalVictories;
    }
    return Logic::GetWinPercentage(repelledAttacks, attacks);
}

}

// ---- The defences ----

GuildDefenseStateController::GuildDefenseStateController(Controllers::Context& context)
    : GuildFortressStateController(context, "GuildDefenseState", ScreenType::Opaque), model(Social(), context.User)
{
}

void GuildDefenseStateController::OnCreate()
{
    GuildFortressStateController::OnCreate();
    Views::GuildDefenseStateUiView& view = UiView();
    const auto openUpgrade = [this] { PushState(NewGuildFortressUpgradeState(Context())); };
    Listen(view.OnUpgradeButtonClicked(), openUpgrade);
    Listen(view.ProgressBarUiView().OnProgressBarClicked(), openUpgrade);
    Listen(view.OnDefenseCellClicked, &GuildDefenseStateController::OpenDefenseFormationScreen);
    Listen(view.ProgressBarUiView().OnCurrentFillChanged, &GuildDefenseStateController::OnUpdateFortressProgress);
    view.SetDefaultUi(); // The progress bar is empty until the data is loaded.
    ScheduleFortressSynchronization();
}

void GuildDefenseStateController::OnIdle()
{
    GuildFortressStateController::OnIdle();
    UpdateViewData();
}

void GuildDefenseStateController::UpdateViewData()
{
    Views::GuildDefenseStateUiView& view = UiView();
    view.InitializeDefenseFormations(
        model.GetDefenseFormationData(Logic::AvatarViewDataLoader(Context().Application.Catalogs, AssetFactory())));
    const Networking::GuildFortressStashInfo& stash = model.GetStashInfo();
    view.InitializeCurrencyHolders(stash.GuildPoints, stash.SoftCurrencyAmount, stash.PremiumCurrencyAmount);
    view.SetupFortressSprite(
        GetFortressSprite(GetStateAsset<Config::GuildFortressStateConfig>(), model.GetFortressViewTier()));
    PlayFortressProgress();
}

// The progress bar grows from the runes that the player saw last time. Each level starts again with 0 runes.
void GuildDefenseStateController::PlayFortressProgress()
{
    const int level = model.GetFortressLevel();
    const int runes = model.GetFortressUpgradeInfo().CurrentAmount;
    const int seenRunes = model.GetLastSeenFortressLevel() < level ? 0 : model.GetLastSeenGuildRunes();
    runesForNextLevel = model.GetRunesForNextLevel();
    UiView().ProgressBarUiView().InitializeProgressBar(seenRunes, runes, level);
    OnUpdateFortressProgress(static_cast<float>(seenRunes));
    UiView().ProgressBarUiView().PlayUpdateFortressUpgradePercentage();
    model.UpdateLastSeenGuildRunes(level, runes);
}

void GuildDefenseStateController::OnUpdateFortressProgress(float newRunesAmount)
{
    UiView().ProgressBarUiView().UpdateProgressBar(
        ShareOf(newRunesAmount, runesForNextLevel), ShownRunes(newRunesAmount), runesForNextLevel);
}

void GuildDefenseStateController::OpenDefenseFormationScreen(const std::string& socialId)
{
    Ask(Social().GuildsFortress.GetFortressDefense(model.GetCurrentGuildId(), socialId),
        [this](const auto& result)
        {
            if (result.Response)
                GuildDefenseStateOpener::OpenGuildDefenseState(Context(), Machine(), result.Response);
        });
}

// ---- The upgrade ----

GuildFortressUpgradeStateController::GuildFortressUpgradeStateController(Controllers::Context& context)
    : GuildFortressStateController(context, "GuildFortressUpgradeState", ScreenType::Opaque),
      model(Social(), context.User)
{
}

void GuildFortressUpgradeStateController::OnCreate()
{
    GuildFortressStateController::OnCreate();
    Listen(UiView().OnUpgradeButtonClicked(), &GuildFortressUpgradeStateController::SendContribution);
    Listen(UiView().OnBackArrowButtonClicked(), [this] { PopState(); });
    Listen(UiView().FortressUpgradeProgressBarUiView().OnRunesChanged,
        &GuildFortressUpgradeStateController::UpdateRunesText);
    if (model.IsLoaded()) // Otherwise, the schedule loads the data, and then OnIdle shows the levels.
        ShowLevels();
    ScheduleFortressSynchronization();
}

void GuildFortressUpgradeStateController::ShowLevels()
{
    UiView().FortressUpgradeProgressBarUiView().Initialize(model.GetMilestoneViewDatas(), model.GetFortressLevel());
    areLevelsShown = true;
}

void GuildFortressUpgradeStateController::OnIdle()
{
    GuildFortressStateController::OnIdle();
    if (!areLevelsShown) // The data was missing in OnCreate. The schedule has loaded it in the meantime.
        ShowLevels();

    UiView().SetupFortressSprite(
        GetFortressSprite(GetStateAsset<Config::GuildFortressStateConfig>(), model.GetFortressViewTier()));
    PlayProgress();
}

void GuildFortressUpgradeStateController::PlayProgress()
{
    const int runes = model.GetFortressUpgradeInfo().CurrentAmount;
    runesForNextLevel = model.GetRunesForNextLevel();
    Views::FortressUpgradeProgressBarUiView& levels = UiView().FortressUpgradeProgressBarUiView();
    levels.UpdateProgressBar(model.GetFortressLevel(), ShareOf(static_cast<float>(runes), runesForNextLevel));
    // The number always counts up by one contribution, also when the screen opens.
    levels.PlayRunesDirector(std::max(0, runes - Logic::GuildFortressStateModel::ContributionAmount), runes);
}

void GuildFortressUpgradeStateController::UpdateRunesText(float newRunesAmount)
{
    UiView().FortressUpgradeProgressBarUiView().UpdateRunesCostText(ShownRunes(newRunesAmount), runesForNextLevel);
}

// The server's answer contains the new fortress. OnIdle shows the fortress after the spinner has gone.
void GuildFortressUpgradeStateController::SendContribution()
{
    if (model.IsLoaded())
        Ask(Social().GuildsFortress.SendFortressDonation(model.GetContributionPrice()), [](const auto&) {});
}

// ---- The raids ----

GuildRaidStateController::GuildRaidStateController(Controllers::Context& context)
    : GuildFortressStateController(context, "GuildRaidState", ScreenType::Opaque)
{
}

void GuildRaidStateController::OnCreate()
{
    GuildFortressStateController::OnCreate();
    ScheduleInGuild({AutoOpenHelper::SyncRaidsConfig(Context(), Machine())});
    Listen(UiView().OnScoutButtonClicked(), &GuildRaidStateController::HandleScoutButtonClicked);
    Listen(UiView().OnShuffleAnimationStopped, [this] { UiView().EnableScoutButton(true); });
    UiView().EnableScoutButton(true);
}

void GuildRaidStateController::OnIdle()
{
    GuildFortressStateController::OnIdle();
    ShowRaidDays();
}

void GuildRaidStateController::ShowRaidDays()
{
    const bool isActive = Social().GuildsRaids.IsRaidActive();
    const BackendConfigs::GuildsRaidsBackendConfig& config = Need(Social().GuildsRaids.RaidsCachedConfig);
    Views::GuildRaidStateUiView& view = UiView();
    view.SetUp(isActive);

    // A countdown without an end time is hidden.
    const bool willStart = config.StartDate > DateTime::UtcNow();
    const std::optional<DateTime> raidEnd = isActive ? config.EndDate : std::nullopt;
    const std::optional<DateTime> raidStart = willStart ? config.StartDate : std::nullopt;
    const auto refresh = [this]
    { Ask(Social().GuildsRaids.GetRaidsConfig(), [this](const auto&) { ShowRaidDays(); }); };
    // These captions are localization keys. The translations have a place for the remaining time.
    BindCountdown(view.RaidEndCountdown(), raidEnd, refresh, "ENDS IN:");
    BindCountdown(view.RaidStarCountdown(), raidStart, refresh, "STARTS IN:");
}

void GuildRaidStateController::HandleScoutButtonClicked()
{
    UiView().EnableScoutButton(false); // The button is enabled again when the shuffle animation stops.
    Ask(Social().GuildsRaids.GetScoutRaids(),
        [this](const auto& result)
        {
            if (result.Response)
                SetCandidatesViewData(result.Response->RaidCandidates);
        });
    if (hasAlreadyScouted)
        UiView().PlayReshuffleAnimation();
    else
        UiView().PlayShuffleAnimation();
    hasAlreadyScouted = true;
}

void GuildRaidStateController::SetCandidatesViewData(const List<Ref<Networking::GuildRaidCandidate>>& raidCandidates)
{
    std::vector<Data::GuildScoutRevealedCardViewData> cards;
    for (const auto& candidate : raidCandidates)
    {
        const Networking::GuildFortressShortInfo& fortress = Need(candidate->TargetFortress);
        const Networking::GuildInfoBase& guild = Need(fortress.GuildInfoBase);
        cards.push_back({
            .IsNemesis = candidate->IsNemesis,
            .GuildLevel = std::to_string(fortress.CurrentLevel),
            .GuildWinPercentage = Localization::GetPercentageText(GetDefenseWinPercentage(fortress)),
            .GuildName = Host::ToShownName(guild.Name),
            .GuildPoints = std::to_string(guild.SeasonCrowns),
            .GuildCrest = Logic::GuildCrestDataMapper::ToUiData(guild.CrestData, Context().Application.Catalogs),
        });
    }
    UiView().UpdateRaidCardsView(cards);
}

State NewGuildDefenseState(Context& context) { return std::make_shared<GuildDefenseStateController>(context); }

State NewGuildFortressUpgradeState(Context& context)
{
    return std::make_shared<GuildFortressUpgradeStateController>(context);
}

State NewGuildRaidState(Context& context) { return std::make_shared<GuildRaidStateController>(context); }

}
