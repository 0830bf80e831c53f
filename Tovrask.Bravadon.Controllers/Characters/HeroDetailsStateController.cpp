#include "Tovrask.Bravadon.Controllers/Characters/HeroDetailsStateController.h"

#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterStateConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

HeroDetailsStateController::HeroDetailsStateController(HeroDetailsStateArgs stateArgs, Controllers::Context& context)
    : StateController(context, "HeroDetailsState", ScreenType::Opaque), args(std::move(stateArgs))
{
}

// Whoever pays sees what is left.
std::optional<Data::CurrencyStatusSettings> HeroDetailsStateController::CurrencyStatusSettings()
{
    return Data::CurrencyStatusSettings{
        .HideCurrencyStatusPanel = args.PresentInOpponentMode || args.IsFocusMode,
        .PrestigePointsVisible = true,
    };
}

void HeroDetailsStateController::OnCreate()
{
    StateController::OnCreate();
    tooltipCreator = std::make_unique<TooltipCreator>(Context(), Machine(), *this);
    model = std::make_unique<Logic::HeroDetailsStateModel>(Context().User, Context().Application,
        GetStateAsset<Config::HeroDetailsStateConfig>(),
        Logic::HeroDetailsModelParams{
            .HeroId = args.HeroId,
            .SpecificHeroLevel = args.SpecificHeroLevel,
            .IsFocusMode = args.IsFocusMode,
            .HeroesList = args.HeroesList,
        });

    Views::HeroDetailsStateUiView& view = UiView();
    Listen(view.OnScreenExitButtonClicked(), [this] { PopState(); });
    Listen(view.OnUpgradeButtonClicked(), [this] { Upgrade(); });
    Listen(view.OnSelectHeroButtonClicked(), [this] { Select(); });
    Listen(view.SelectionPanel().OnHeroChanged, &HeroDetailsStateController::SwitchHero);
    Listen(view.HeroInfo().Artifacts().OnArtifactClicked,
        [this](const std::string& id, Host::SceneObject* picture) { ExplainArtifact(id, *picture); });

    if (args.HideLevelBadge)
        view.HeroInfo().HideLevel();
    ShowHero();
    if (args.PresentInOpponentMode)
        view.SetupHeroSingleView();
}

void HeroDetailsStateController::ShowHero()
{
    const Config::HeroCatalogEntry& hero = model->SelectedHeroCatalogEntry();
    const Data::HeroInfoViewData info =
        model->GetHeroInfoViewData(AssetFactory().Load<Config::HeroViewConfig>(hero.viewConfig));
    UiView().HeroInfo().SetHero(hero.id, info, Views::ToQt(Need(hero.relatedOrigin).uiColor));
    ShowArtifacts(info);
    ShowDetails();
    if (!args.PresentInOpponentMode)
        ShowHeroes();
}

void HeroDetailsStateController::ShowArtifacts(const Data::HeroInfoViewData& info)
{
    Views::ArtifactsPanelUiView& panel = UiView().HeroInfo().Artifacts();
    panel.RemoveAll();
    for (const Data::HeroArtifactViewData& artifact : info.Artifacts)
    {
        const auto& config = AssetFactory().Load<Config::ArtifactViewConfig>(artifact.Entry->viewConfig);
        panel.AddArtifact({.Id = artifact.Entry->id, .ViewConfig = &config, .Tier = artifact.Tier});
        if (info.HeroLevel < artifact.UnlockLevel)
            panel.GetArtifactView(artifact.Entry->id).SetLocked();
    }
}

void HeroDetailsStateController::ShowDetails()
{
    const Data::HeroDetailsData data = model->GetSelectedHeroData();
    const std::string price = model->GetUpgradePriceText();
    UiView().HeroInfo().SetUpInfo(
        data, !price.empty(), model->HasEnoughDuplicatesToUpgrade(model->SelectedHeroCatalogEntry()));
    UiView().SetUpgradeButton(price, data.IsUpgradeAvailable);
    UiView().SetSelectButton(data.SelectButtonText, data.IsSelectButtonEnabled);
}

void HeroDetailsStateController::ShowHeroes()
{
    std::vector<Views::HeroDetailsViewData> heroes;
    for (const Data::HeroDetailsLevelData& available : model->AvailableHeroes())
    {
        const Config::HeroCatalogEntry& hero = *available.HeroCatalogEntry;
        Data::HeroData level;
        level.Id = hero.id;
        level.Level = model->GetHeroLevel(hero);
        heroes.push_back({
            .HeroViewData = GetHeroViewData(level, Context().Application.Catalogs, AssetFactory()),
            .IsHeroActive = &hero == &model->SelectedHeroCatalogEntry(),
            .HeroId = hero.id,
            .IsHeroUpgradable = model->HasEnoughDuplicatesToUpgrade(hero),
        });
        heroes.back().HeroViewData.HideHeroLevel = args.HideLevelBadge;
    }
    UiView().SelectionPanel().SetHeroes(heroes);
}

void HeroDetailsStateController::SwitchHero(const std::string& heroId)
{
    if (heroId == model->SelectedHeroCatalogEntry().id)
        return;

    const int previous = model->GetCurrentHeroIndexInScroller();
    model->SetSelectedHero(heroId);
    ShowHero();
    UiView().PlaySwitchHeroTimeLine(previous < model->GetCurrentHeroIndexInScroller());
}

void HeroDetailsStateController::Upgrade()
{
    if (!model->TryUpgradeHero())
        return;

    ShowHero();
    UiView().PlayUpgradeHeroEffects();
    Context().CurrencyStatusController->UpdateCurrencyStatus();
}

void HeroDetailsStateController::Select()
{
    model->SetNewHero();
    PopState();
}

void HeroDetailsStateController::ExplainArtifact(const std::string& artifactId, Host::SceneObject& picture)
{
    const Config::HeroCatalogEntry& hero = model->SelectedHeroCatalogEntry();
    const auto equipped = std::ranges::find(hero.equippedArtifacts, artifactId,
        [](const Config::HeroEquippedArtifactConfig& artifact) { return artifact.artifact->id; });
    const auto& config = GetStateAsset<Config::HeroDetailsStateConfig>();
    const auto aim = [&](auto data, const AssetReference& prefab)
    {
        data->Source = &picture;
        data->TooltipSettings = UiView().ArtifactTooltipSettings();
        data->PrefabReference = prefab;
        return data;
    };
    if (model->GetHeroLevel(hero) < equipped->unlockAtLevel)
    {
        const auto data = aim(std::make_shared<Views::SimpleTooltipViewData>(), config.artifactLockedTooltipPrefab);
        data->Description = Localizer::Instance().GetText("hero_artifacts_locked_tooltip", equipped->unlockAtLevel);
        return tooltipCreator->PresentDescriptionTooltip(data);
    }

    auto owned = New<Data::ArtifactData>();
    owned->Id = artifactId;
    owned->Count = equipped->amount;
    tooltipCreator->PresentArtifactTooltip(artifactId,
        AssetFactory().Load<Config::ArtifactViewConfig>(equipped->artifact->viewConfig), {owned},
        Simulation::TileSide::Bottom, aim(std::make_shared<Views::BoostTooltipViewData>(), config.boostTooltipUiView));
}

State NewHeroDetailsState(Context& context, HeroDetailsStateArgs args)
{
    return std::make_shared<HeroDetailsStateController>(std::move(args), context);
}

}
