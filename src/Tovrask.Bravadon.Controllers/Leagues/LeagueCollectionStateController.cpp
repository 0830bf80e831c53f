#include "Tovrask.Bravadon.Controllers/Leagues/LeagueCollectionStateController.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeagueViewConfig.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesCatalog.h"
#include "Tovrask.Bravadon.Config/Leagues/LeaguesStateConfigs.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipCreator.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using Self = LeagueCollectionStateController;

LeagueCollectionStateController::LeagueCollectionStateController(
    Controllers::Context& context, LeagueCollectionStateArgs args)
    : StateController(context, "LeagueCollectionState", ScreenType::Opaque),
      model(context.Application, context.User, Need(args.League)),
      triggerLeagueUnlocked(args.OpenedAsLeagueUnlocked)
{
    IgnoreTutorialBackButtonBehaviour = true; // In the tutorial, the back button works like the close button.
}

void LeagueCollectionStateController::OnCreate()
{
    StateController::OnCreate();
    Views::LeagueCollectionStateUiView& view = UiView();
    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    const auto reportClick = [this](const Entry& entry, Host::SceneObject&)
    { OnEntryCardClicked.Raise(entry.EntryId, entry.IsObtained()); };
    Listen(view.OnHeroEntryClicked(), &Self::ShowHeroDetails);
    Listen(view.OnHeroEntryClicked(), reportClick);
    Listen(view.OnChampionEntryClicked(), &Self::ShowChampionDetails);
    Listen(view.OnChampionEntryClicked(), reportClick);
    Listen(view.OnArtifactEntryClicked(), &Self::ShowArtifactDetails);
    Listen(view.OnArtifactEntryClicked(), reportClick);
    view.SetData(MakeViewData());
}

Data::LeagueCollectionViewData LeagueCollectionStateController::MakeViewData()
{
    const auto& config = GetStateAsset<Config::LeagueCollectionStateConfig>();
    const Localizer& texts = Localizer::Instance();
    const std::string name = texts.GetText(model.League.nameKey);
    return {
        .TitleText = QString::fromStdString(name).toUpper().toStdString(),
        .UnlockText = texts.GetText(config.leagueUnlockLocalizationKey, name),
        .PrestigeAmount = std::to_string(model.GetAmountToUnlockLeague()),
        .IsLeagueLocked = !model.IsLeagueUnlocked(),
        .TriggerLeagueUnlocked = triggerLeagueUnlocked,
        .LeagueUnlockedAudio = config.unlockLeagueAudio,
        .Landmark = AssetFactory().Load<Config::LeagueViewConfig>(model.League.viewConfig).landmark,
        .Heroes = MakeHeroEntries(),
        .Champions = MakeChampionEntries(),
        .Artifacts = MakeArtifactEntries(),
    };
}

std::vector<Self::Entry> LeagueCollectionStateController::MakeHeroEntries()
{
    std::vector<Entry> heroes;
    for (const Config::HeroCatalogEntry* hero : model.GetAllHeroesUnlockedByLeague())
    {
        Data::HeroViewData look = GetHeroViewData(*hero, /*level=*/0, AssetFactory());
        look.HideHeroLevel = true;
        heroes.push_back({
            .EntryId = hero->id,
            .EntryStatus = model.GetHeroStatus(hero->id),
            .Name = Localizer::Instance().GetText(hero->heroNameKey),
            .Hero = look,
        });
    }
    return heroes;
}

std::vector<Self::Entry> LeagueCollectionStateController::MakeChampionEntries()
{
    std::vector<Entry> champions;
    for (const Config::ChampionCatalogEntry* champion : model.GetAllChampionsUnlockedByLeague())
        champions.push_back({
            .EntryId = champion->id,
            .EntryStatus = model.GetChampionStatus(champion->id),
            .Card = MakeChampionCard({.CatalogEntry = champion, .HasLevelBadge = false}),
        });
    return champions;
}

std::vector<Self::Entry> LeagueCollectionStateController::MakeArtifactEntries()
{
    std::vector<Entry> artifacts;
    for (const Config::ArtifactsCatalogEntry* artifact : model.GetAllArtifactsUnlockedByLeague())
        artifacts.push_back({
            .EntryId = artifact->id,
            .EntryStatus = model.GetArtifactStatus(artifact->id),
            .Icon = LoadArtifact(artifact->id).artifactIcon,
        });
    return artifacts;
}

const Config::ArtifactViewConfig& LeagueCollectionStateController::LoadArtifact(const std::string& id)
{
    const Config::ArtifactsCatalogEntry& artifact = Need(Context().Application.Catalogs.ArtifactsCatalog->GetEntry(id));
    return AssetFactory().Load<Config::ArtifactViewConfig>(artifact.viewConfig);
}

void LeagueCollectionStateController::ShowHeroDetails(const Entry& hero, Host::SceneObject&)
{
    PushState(NewHeroDetailsState(
        Context(), {.HeroId = hero.EntryId, .PresentInOpponentMode = true, .IsLocked = !hero.IsObtained()}));
}

void LeagueCollectionStateController::ShowChampionDetails(const Entry& champion, Host::SceneObject&)
{
    ChampionDetailsStateArgs args{
        .ChampionId = champion.EntryId,
        .ChampionLevel = 1,
        .FavoritesButtonEnabled = false,
        .IsLocked = !champion.IsObtained(),
        .PreviousStateId = Id(),
    };
    PushState(NewChampionDetailsState(Context(), std::move(args)));
}

void LeagueCollectionStateController::ShowArtifactDetails(const Entry& artifact, Host::SceneObject& card)
{
    constexpr Host::Vector2 AboveCard{0, 60};
    const Views::TooltipPlace place{
        &card,
        {.ContentOffset = AboveCard, .ArrowPosition = Views::TooltipArrowPosition::Bottom, .ArrowOffset = AboveCard},
        GetStateAsset<Config::LeagueCollectionStateConfig>().boostTooltipUiView,
    };
    Tooltip().PresentArtifactTooltip(
        place, artifact.EntryId, LoadArtifact(artifact.EntryId), !artifact.IsObtained(), /*level=*/0);
}

State NewLeagueCollectionState(Context& context, LeagueCollectionStateArgs args)
{
    return std::make_shared<LeagueCollectionStateController>(context, args);
}

}
