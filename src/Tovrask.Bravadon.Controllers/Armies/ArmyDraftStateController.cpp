#include "Tovrask.Bravadon.Controllers/Armies/ArmyDraftStateController.h"

#include "Tovrask.Bravadon.Config/Battles/BattleStateConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Challenges/FriendlyChallengeCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Rewards/RewardViewConfigs.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Characters/CharacterScreens.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"

namespace Tovrask::Bravadon::Controllers
{

using Views::DraftedCardViewData;

ArmyDraftStateController::ArmyDraftStateController(Controllers::Context& context, ArmyDraftStateArgs args)
    : StateController(context, "ArmyDraftState", ScreenType::Opaque), stateArgs(std::move(args))
{
    HideDbgButton = true;
}

std::optional<Data::CurrencyStatusSettings> ArmyDraftStateController::CurrencyStatusSettings()
{
    return Data::CurrencyStatusSettings{
        .StatusBackgroundImageVisible = true, .HideVaultIcon = true, .SoftCurrencyVisible = false};
}

void ArmyDraftStateController::OnCreate()
{
    StateController::OnCreate();
    // A draft can continue after a restart of the game. The price and the cards then depend on the earlier rerolls.
    const Logic::RerollModel reroll = CreateRerollModel();
    model.emplace(Context().Application.Catalogs, DraftConfig(), reroll, stateArgs.StaminaTournamentParams,
        stateArgs.RandomSeed, /*earlierRerolls=*/stateArgs.Rerolls);
    StartContinueTimeout();

    Views::ArmyDraftStateUiView& view = UiView();
    if (stateArgs.CanReroll)
        view.InitReroll(reroll.GetReRollFreeText(), model->GetRerollPrice(), model->CanReroll());
    else
        view.HideReroll();
    view.ShowDrafting({GetChampionsViewData(), GetHeroesViewData()});
    Listen(view.OnContinueClicked(),
        [this]
        {
            if (!UiView().IsPlayingDraftAnimation())
                ContinueDraft();
        });
    Listen(view.OnRerollChampionsClicked(), &ArmyDraftStateController::RerollChampions);
    Listen(view.OnChampionClicked(), &ArmyDraftStateController::PresentChampionDetails);
    Listen(view.OnHeroClicked(), &ArmyDraftStateController::PresentHeroDetails);
}

void ArmyDraftStateController::OnBackButtonPressed() { PushState(MessageBoxFactory::CreateExitGameMessage(Context())); }

Logic::RerollModel ArmyDraftStateController::CreateRerollModel() const
{
    const Logic::ApplicationContext& application = Context().Application;
    const bool isFirstFree = Logic::RerollModel::HasFreeReRoll(*Context().User.CurrentPlayer());
    return {application.Banker, application.Catalogs.CurrenciesCatalog->premiumCurrency, DraftConfig().rerollCost,
        isFirstFree, stateArgs.Rerolls};
}

const Config::ArmyDraftConfig& ArmyDraftStateController::DraftConfig() const
{
    return stateArgs.DraftConfig ? *stateArgs.DraftConfig
                                 : Need(GetStateAsset<Config::ArmyDraftStateConfig>().armyDraftConfig);
}

// Returns the champions, sorted by class.
std::vector<Data::ChampionPanelData> ArmyDraftStateController::GetChampions() const
{
    std::vector<Data::ChampionPanelData> champions = model->GetChampionsPanelData();
    std::ranges::stable_sort(
        champions, {}, [](const auto& champion) { return champion.CatalogEntry->championClass->id; });
    return champions;
}

std::vector<DraftedCardViewData> ArmyDraftStateController::GetChampionsViewData() const
{
    std::vector<DraftedCardViewData> cards;
    for (const Data::ChampionPanelData& champion : GetChampions())
    {
        const Config::ChampionCatalogEntry& entry = *champion.CatalogEntry;
        cards.push_back({
            .Id = entry.id,
            .SpritePortrait = entry.iconChampion,
            .SpriteCardFrame = entry.iconRarity,
            .SpriteClass = entry.championClass->icon,
            .SpriteOrigin = entry.origin->icon,
            .Color = entry.origin->uiColor,
            .IsFavorite = Logic::IsChampionFavorite(*Context().User.CurrentPlayer(), entry.id),
        });
    }
    return cards;
}

std::vector<DraftedCardViewData> ArmyDraftStateController::GetHeroesViewData()
{
    std::vector<DraftedCardViewData> cards;
    for (const Ref<Data::ArmyCharacterData>& hero : model->ArmyCollectionData()->Heroes)
    {
        const auto& entry = Need(Context().Application.Catalogs.HeroesCatalog->GetEntry(hero->Id));
        cards.push_back({
            .Id = entry.id,
            .SpritePortrait = AssetFactory().Load<Config::HeroViewConfig>(entry.viewConfig).heroIconHead,
            .SpriteCardFrame = Need(entry.rarity).heroDetailsRarityBorderSprite,
            .Color = AssetFactory().Load<Config::RaritiesViewConfig>(Need(entry.rarity).viewConfig).cardColor,
        });
    }
    return cards;
}

// The timeout also runs while a card's details cover this screen.
void ArmyDraftStateController::StartContinueTimeout()
{
    UiView().DraftCountdownTimer().SetActive(stateArgs.Timeout.has_value());
    if (stateArgs.Timeout)
        BindCountdown(
            UiView().DraftCountdownTimer(), Logic::CountdownTimerModel::ForTimeout(*stateArgs.Timeout),
            [this] { ContinueDraft(); }, TimerBehaviourOnBackground::Tick);
}

void ArmyDraftStateController::ContinueDraft()
{
    StopCountdown(UiView().DraftCountdownTimer());
    if (stateArgs.ContinueDraftRequested)
        stateArgs.ContinueDraftRequested(model->ArmyCollectionData());
}

void ArmyDraftStateController::RerollChampions()
{
    if (UiView().IsPlayingDraftAnimation())
        return;

    const Ref<Data::ArmyCollectionData> previousArmy = Clone(model->ArmyCollectionData());
    const int premiumCurrencyCost = model->GetRerollPrice();
    if (!model->TryRerollChampions())
        return;

    if (stateArgs.OnReroll)
        stateArgs.OnReroll();
    Need(Context().CurrencyStatusController).UpdateCurrencyStatus();
    UiView().RerollChampions(GetChampionsViewData());
    UiView().SetRerollPrice(model->GetRerollPrice(), model->CanReroll());
    ArmyRerolled.Raise(previousArmy, model->ArmyCollectionData(), premiumCurrencyCost);
}

void ArmyDraftStateController::PresentChampionDetails(const std::string& championId)
{
    ChampionDetailsStateArgs args{
        .ChampionId = championId,
        .ChampionLevel = DraftConfig().championsLevel,
        .Champions = GetChampions(),
        .FavoritesButtonEnabled = false,
        .EnableDuplicatesBar = false,
        .UseOpponentChampionInfo = true,    // shows ChampionLevel instead of the level of the player's own champion
        .EnemyArmy = New<Data::ArmyData>(), // so that no synergies are shown during a tournament
    };
    PushState(NewChampionDetailsState(Context(), std::move(args)));
}

void ArmyDraftStateController::PresentHeroDetails(const std::string& heroId)
{
    HeroDetailsStateArgs args{
        .HeroId = heroId,
        .IsFocusMode = true,
        .PresentInOpponentMode = true, // leaves out the buttons for upgrading and choosing the hero
    };
    for (const Ref<Data::ArmyCharacterData>& hero : model->ArmyCollectionData()->Heroes)
    {
        args.HeroesList.push_back({Context().Application.Catalogs.HeroesCatalog->GetEntry(hero->Id), hero->Level});
        if (hero->Id == heroId)
            args.SpecificHeroLevel = hero->Level;
    }
    PushState(NewHeroDetailsState(Context(), std::move(args)));
}

State NewArmyDraftState(Context& context, ArmyDraftStateArgs args)
{
    return std::make_shared<ArmyDraftStateController>(context, std::move(args));
}

}
