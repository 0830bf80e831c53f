#include "Tovrask.Bravadon.Controllers/Album/AlbumStateController.h"

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergyViewConfig.h"
#include "Tovrask.Bravadon.Controllers/Album/AlbumScreens.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/PowerLevel/TooltipLocalizationData.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/BoostTexts.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

using Logic::AlbumCollectionSorting;

AlbumStateController::AlbumStateController(Controllers::Context& context)
    : StateController(context, "AlbumState", ScreenType::Opaque), model(context.User, context.Application)
{
}

void AlbumStateController::OnCreate()
{
    StateController::OnCreate();
    Views::AlbumStateUiView& view = UiView();
    Listen(view.OnCloseButtonClicked(), [this] { PopState(); });
    Listen(view.OnSortingButtonClicked(), &AlbumStateController::OnClickSortingButton);
    Listen(view.OnChampionClicked, &AlbumStateController::OnChampionClicked);
    Listen(view.OnHeroClicked, &AlbumStateController::OnHeroClicked);

    ShowNumberOfCards();
    std::vector<Views::AlbumHeroEntryData> heroes;
    for (const Logic::AlbumHeroData& hero : model.GetAllHeroesData())
        heroes.push_back(GetEntry(hero));
    view.CreateHeroSection(heroes);
    UpdateChampionsSorting();
}

// The player may have chosen another hero, upgraded a champion or bought cards on the screens above this one.
void AlbumStateController::OnBringToFront()
{
    StateController::OnBringToFront();
    for (const Logic::AlbumHeroData& hero : model.GetAllHeroesData())
        UiView().UpdateHeroData(GetEntry(hero));
    for (const Config::ChampionCatalogEntry* champion : Context().Application.Catalogs.ChampionsCatalog->entries)
        UiView().UpdateChampionData(GetEntry(*champion));
}

// The player can go from a card to the shop, and unlock a character there. This album would still show the old number
// of unlocked cards, so a new album opens instead.
void AlbumStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    if (model.CountUnlockedCards() != shownUnlockedCards)
        ReplaceState(NewAlbumState(Context()));
}

void AlbumStateController::ShowNumberOfCards()
{
    shownUnlockedCards = model.CountUnlockedCards();
    const int all = model.CountAllCards();
    UiView().SetTotalCards(Localizer::Instance().GetText("collection.totalCards", shownUnlockedCards, all),
        double(shownUnlockedCards) / all);
}

// The sorting button shows the next order, not the current one.
void AlbumStateController::UpdateChampionsSorting()
{
    std::vector<Views::AlbumChampionsSectionViewData> sections;
    for (const Logic::AlbumChampionGroup& group : model.GetChampionGroups(currentSorting))
        sections.push_back(GetSectionViewData(group));

    const bool isByClass = currentSorting == AlbumCollectionSorting::Class;
    UiView().UpdateChampionsSections(std::move(sections),
        Localizer::Instance().GetText(isByClass ? "collection.sortByOrigin" : "collection.sortByClass"));
}

Views::AlbumChampionsSectionViewData AlbumStateController::GetSectionViewData(const Logic::AlbumChampionGroup& group)
{
    const Config::IChampionSynergyEntry& kind = Need(group.Kind);
    Views::AlbumChampionsSectionViewData section{
        .Title = Localizer::Instance().GetText(kind.localizationKey),
        .Description = DescribeSynergy(kind),
        .Icon = kind.icon,
        .BackgroundColor = Views::ToQt(kind.uiColor),
    };
    for (const Config::ChampionCatalogEntry* champion : group.Champions)
        section.Champions.push_back(GetEntry(*champion));
    return section;
}

std::string AlbumStateController::DescribeSynergy(const Config::IChampionSynergyEntry& kind)
{
    const auto* synergy = Context().Application.Catalogs.SynergiesCatalog->TryGetOf(kind.SynergyBase());
    if (!synergy || !model.AreSynergiesUnlocked())
        return "";

    // All tiers get the same colour, so it does not matter which tier is active.
    constexpr const char* NumberColor = "FFD24A";
    const auto& look = AssetFactory().Load<Config::SynergyViewConfig>(synergy->synergyViewConfig);
    const std::string effect = Logic::GetLocalisedTooltipDescription({
        .BoostStatsConfig = &look.boostStatsConfig,
        .ActiveTier = 1,
        .ActiveTextHexColor = NumberColor,
        .InactiveTextHexColor = NumberColor,
        .LocalizationKey = look.tooltipDescriptionKey,
    });
    return Logic::AddNumberOfChampions(synergy->SynergySpecification(), effect);
}

Views::AlbumChampionEntryData AlbumStateController::GetEntry(const Config::ChampionCatalogEntry& champion) const
{
    const Logic::AlbumChampionData data = model.GetChampionData(champion);
    return {
        .Id = champion.id,
        .Name = Localizer::Instance().GetText(champion.championNameKey),
        .Card = MakeChampionCard(data.PanelData),
        .IsLocked = data.IsLocked,
    };
}

Views::AlbumHeroEntryData AlbumStateController::GetEntry(const Logic::AlbumHeroData& hero)
{
    return {
        .Id = hero.Entry->id,
        .Name = Localizer::Instance().GetText(hero.Entry->heroNameKey),
        .Card = GetHeroViewData(*hero.Entry, hero.Level, AssetFactory()),
        .IsLocked = hero.IsLocked,
        .IsChosen = Context().User.CurrentPlayer()->Army->Hero->Id == hero.Entry->id,
    };
}

void AlbumStateController::OnClickSortingButton()
{
    const bool isByClass = currentSorting == AlbumCollectionSorting::Class;
    currentSorting = isByClass ? AlbumCollectionSorting::Origin : AlbumCollectionSorting::Class;
    UpdateChampionsSorting();
}

void AlbumStateController::OnChampionClicked(const std::string& championId)
{
    const auto& champion = Need(Context().Application.Catalogs.ChampionsCatalog->GetEntry(championId));
    const Logic::AlbumChampionData data = model.GetChampionData(champion);
    ChampionDetailsStateArgs args{
        .ChampionId = championId,
        .ChampionLevel = data.PanelData.Level,
        .FavoritesButtonEnabled = false,
        .CanUpgradeChampion = !data.IsLocked,
        .IsUpgradeButtonEnabled = !data.IsLocked,
        .IsLocked = data.IsLocked,
        .EnableDuplicatesBar = !data.IsLocked,
        .RetainCurrencyBarStatus = !data.IsLocked, // shows how much the player can pay for an upgrade
    };
    PushState(NewChampionDetailsState(Context(), std::move(args)));
}

void AlbumStateController::OnHeroClicked(const std::string& heroId)
{
    const auto& hero = Need(Context().Application.Catalogs.HeroesCatalog->GetEntry(heroId));
    const bool isLocked = model.GetHeroData(hero).IsLocked;
    HeroDetailsStateArgs args{
        .HeroId = heroId,
        .PresentInOpponentMode = isLocked, // leaves out the buttons for upgrading and choosing the hero
        .PresentInFeatureShopMode = true,  // shows only this hero, in a popup
        .IsLocked = isLocked,
        .OnUpgradeHero = [this, &hero] { UiView().UpdateHeroData(GetEntry(model.GetHeroData(hero))); },
    };
    PushState(NewHeroDetailsState(Context(), std::move(args)));
}

State NewAlbumState(Context& context) { return std::make_shared<AlbumStateController>(context); }

}
