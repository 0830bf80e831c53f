#include "Tovrask.Bravadon.Controllers/GuildFortress/GuildDefenseBoardStateControllers.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/Battles/SimulationController.h"
#include "Tovrask.Bravadon.Controllers/GuildSmithy/GuildSmithyScreens.h"
#include "Tovrask.Bravadon.Controllers/Guilds/AutoOpenHelper.h"
#include "Tovrask.Bravadon.Controllers/Profile/PlayerFlags.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Localization/PercentageText.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmySizeLimitModel.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Characters/ChampionPanelModel.h"
#include "Tovrask.Bravadon.Logic/Characters/CustomChampionsPanelModel.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildFortressStateModel.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/WeekNumber.h"
#include "Tovrask.Bravadon.Networking/GuildFortress/FortressSchema.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

Ref<Data::ArmyCollectionData> ToCollection(const Data::ArmyData& army)
{
    const auto collection = New<Data::ArmyCollectionData>();
    for (const auto& placed : army.Champions)
        collection->Champions.Add(New<Data::ArmyCharacterData>(placed->Id, placed->Level));
    return collection;
}

}

// ---- The player's own defence ----

GuildDefenseSetupStateController::GuildDefenseSetupStateController(Controllers::Context& context)
    : GuildDefenseBoardStateController(context, "GuildDefenseSetupState", ScreenType::Transparent),
      Model(context.User, context.Application)
{
}

void GuildDefenseSetupStateController::OnCreate()
{
    GuildDefenseBoardStateController::OnCreate();
    const auto prices = Logic::CharacterUpgradePriceList::OfChampions(Context().Application.Configurations);
    CreateBoard(std::make_unique<Logic::ChampionPanelModel>(
        Context().User, Context().Application.Catalogs, prices, /*hideUpgradable=*/false));
    board->Battle()->PlayHalfArenaTimeline();
    filter.emplace(
        UiView().HubUiView().ChampionPanelUiView().Filter(), board->ChampionPanel(), Context().Application.Catalogs);
    ListenToBoard();
    ListenToFilter();
    Listen(UiView().OnArtifactSelectionButtonClicked(),
        [this](const std::string&, Host::SceneObject*) { ChooseArtifacts(); });
    Listen(UiView().OnSaveButtonClicked(), [this] { SaveFormation(); });
    // The number of open artifact slots depends on the smithy's configuration and on the current week of the raids.
    ScheduleInGuild({
        AutoOpenHelper::SyncRaidsConfig(Context(), Machine()),
        AutoOpenHelper::SyncBlacksmithConfig(Context(), Machine()),
    });
    UpdateSaveButton();
    UpdateChampionCounter();
}

void GuildDefenseSetupStateController::ListenToBoard()
{
    Logic::IChampionPositioner& positioner = *Model.ChampionPositioner;
    Listen(positioner.OnChampionAdded, &GuildDefenseSetupStateController::OnChampionPlaced);
    Listen(positioner.OnChampionRemoved, &GuildDefenseSetupStateController::OnChampionRemoved);
    Listen(positioner.OnChampionNumberChanged, [this](const auto&) { UpdateChampionCounter(); });

    ChampionPositionerController& dragging = board->Positioner();
    Listen(dragging.OnBeforeDragStarted,
        [this](ChampionDragSource, const std::string& championId) { OnBeforeDragStarted(championId); });
    Listen(dragging.OnDragStarted, &GuildDefenseSetupStateController::OnChampionDragStateChanged);
    Listen(dragging.OnDragEnded, &GuildDefenseSetupStateController::OnChampionDragStateChanged);
}

void GuildDefenseSetupStateController::OnBeforeDragStarted(const std::string& championId)
{
    filter->SetFiltersOpen(false);    // The open filter panel covers tiles.
    filter->ShowChampion(championId); // The panel scrolls to the champion's card, so no filter may hide the card.
    board->ChampionPanel().OnBeforeChampionDragStarted();
}

void GuildDefenseSetupStateController::ListenToFilter()
{
    // The open filter panel covers the details.
    Listen(filter->OnFilterPanelOpened, [this] { SetDetailsVisible(false); });
    Listen(filter->OnFilterPanelClosed, [this] { SetDetailsVisible(true); });
}

void GuildDefenseSetupStateController::SetDetailsVisible(bool areVisible)
{
    UiView().HubUiView().HeroDetailsUiView().SetActive(areVisible);
    UiView().ChampionPlaceLimitUiView().SetDescriptionTextsAllowed(areVisible);
}

void GuildDefenseSetupStateController::OnBringToFront()
{
    GuildDefenseBoardStateController::OnBringToFront();
    Model.SetSelectedHero(Model.ArmyData->Hero->Id); // The same hero may have a new level now.
    board->UpdateHeroInfo();
    board->ChampionPanel().Update();
    UpdateChampionCounter();
}

void GuildDefenseSetupStateController::OnIdle()
{
    GuildDefenseBoardStateController::OnIdle();
    ChangeArtifactSelection(Model.ArmyData->Artifacts);
}

void GuildDefenseSetupStateController::OnDestroy()
{
    filter.reset();
    GuildDefenseBoardStateController::OnDestroy();
}

void GuildDefenseSetupStateController::OnBackButtonPressed()
{
    if (filter && filter->AreFiltersOpen()) // If OnCreate has failed, there is no filter.
        return filter->SetFiltersOpen(false);
    CloseState();
}

void GuildDefenseSetupStateController::ChangeArtifactSelection(List<Ref<Data::ArtifactData>> selectedArtifacts)
{
    const std::vector<Views::GuildDefenseSetupViewData> cells = MakeArtifactCells(selectedArtifacts);
    Model.UpdateArmyArtifacts(std::move(selectedArtifacts));
    UiView().UpdateArtifacts(cells);
    UpdateChampionCounter(); // An artifact may make room for another champion.
    UpdateSaveButton();
}

std::vector<Views::GuildDefenseSetupViewData> GuildDefenseSetupStateController::MakeArtifactCells(
    const List<Ref<Data::ArtifactData>>& artifacts) const
{
    const Logic::DefenseArtifactSlots slots =
        Logic::GetDefenseArtifactSlots(Social().GuildsBlacksmith, Social().GuildsRaids);
    std::vector<Views::GuildDefenseSetupViewData> cells(slots.Open);
    for (size_t i = 0; i < std::min(cells.size(), artifacts.size()); ++i)
        cells[i] = board->GetArtifactViewData(*artifacts[i]);

    const auto& config = GetStateAsset<Config::GuildDefenseSetupStateConfig>();
    const size_t locked =
        std::min<size_t>(slots.LockedUntil.size(), std::max(0, config.maxAmountOfLockedArtifactsToShow));
    for (size_t i = 0; i < locked; ++i)
        cells.emplace_back(
            Views::GuildDefenseSetupWeekLockViewData{Format("Week {0}", Logic::WeekNumber(slots.LockedUntil[i]))});
    return cells;
}

void GuildDefenseSetupStateController::UpdateSaveButton() { UiView().SetSaveButtonActive(Model.IsComplete()); }

void GuildDefenseSetupStateController::UpdateChampionCounter()
{
    UiView().ChampionPlaceLimitUiView().SetNewChampionLimitStatus(
        static_cast<int>(Model.ArmyData->Champions.size()), Model.ArmySizeLimitModel->GetArmySizeLimit());
}

void GuildDefenseSetupStateController::OnChampionPlaced(const Logic::ChampionPlacedEventArgs& placed)
{
    UpdateSaveButton();
    board->Battle()->CreatePlayerChampion(*placed.Champion);
    board->Synergies().OnPlaceChampion(placed);
    board->ChampionPanel().OnChampionPlaced();
}

void GuildDefenseSetupStateController::OnChampionRemoved(const Logic::ChampionRemovedEventArgs& removed)
{
    UpdateSaveButton();
    board->Battle()->DestroyChampion(*removed.Champion);
    board->Synergies().OnRemoveChampion();
    // The animation is not played if another champion has replaced the removed champion.
    if (removed.RemovalReason == Data::ChampionRemovalReason::Manual)
        UiView().SynergyPanel().PlaySynergyRemovalTimeline();
}

// While a champion is dragged, it is hidden on its tile.
void GuildDefenseSetupStateController::OnChampionDragStateChanged(const ChampionDragEventArgs& drag)
{
    UpdateSaveButton();
    if (drag.ChampionSourcePosition)
        board->Battle()->SetPlayerChampionVisible(
            drag.ChampionId, *drag.ChampionSourcePosition, !board->Positioner().IsDraggingChampion());
    board->Synergies().OnDragStateChange(drag);
}

void GuildDefenseSetupStateController::AllowActions(ChampionDetailsStateArgs& args)
{
    args.UseButtonEnabled = true;
    args.OnUseChampionButtonClicked = [this](const std::string& id, int level)
    { board->Positioner().CreateChampionAtAvailableTile(id, level, Data::ChampionPlacementMode::UseButton); };
}

void GuildDefenseSetupStateController::AllowActions(HeroDetailsStateArgs& args)
{
    args.CustomArmy = Model.ArmyData;
    args.CustomOnUseClickAction = [this](const std::string& heroId)
    {
        Model.SetSelectedHero(heroId);
        board->UpdateHeroInfo();
    };
}

void GuildDefenseSetupStateController::ChooseArtifacts()
{
    const auto choose = [this](List<Ref<Data::ArtifactData>> artifacts)
    { ChangeArtifactSelection(std::move(artifacts)); };
    PushState(NewGuildArtifactSelectionGridState(Context(), {.OnArtifactSelectionConfirmed = choose}));
}

void GuildDefenseSetupStateController::SaveFormation()
{
    Ask(Social().GuildsFortress.SetFortressDefense(Model.ArmyData), [this](const auto&) { CloseState(); });
}

// ---- The defence of another member ----

GuildDefenseInspectStateController::GuildDefenseInspectStateController(
    Controllers::Context& context, GuildDefenseInspectStateArgs args)
    : GuildDefenseBoardStateController(context, "GuildDefenseInspectState", ScreenType::Transparent),
      Model(context.User, context.Application, std::move(args.Defense),
          Need(DefenseConfig().arenaCatalogEntry).BoardSpecification())
{
}

void GuildDefenseInspectStateController::OnCreate()
{
    GuildDefenseBoardStateController::OnCreate();
    CreateBoard(std::make_unique<Logic::CustomChampionsPanelModel>(
        ToCollection(*Model.ArmyData), Context().User, *Context().Application.Catalogs.ChampionsCatalog));
    board->Battle()->PlayHalfArenaInspectTimeline();
    // Without its cards, the champion panel only reacts to taps on the champions of the board.
    UiView().HubUiView().ChampionPanelUiView().HideCards();
    board->Positioner().SetDragEnable(false);
    board->Positioner().SetDoubleTapEnable(false);
    ShowMember();
    ShowArtifacts();
}

void GuildDefenseInspectStateController::ShowArtifacts()
{
    std::vector<Views::GuildDefenseSetupViewData> artifacts;
    for (const auto& artifact : Model.ArmyData->Artifacts)
        artifacts.emplace_back(board->GetArtifactViewData(*artifact));
    UiView().UpdateArtifacts(artifacts);

    const auto& offset = GetStateAsset<Config::GuildDefenseInspectStateConfig>().tooltipArrowOffsetArtifact;
    Listen(UiView().OnArtifactSelectionButtonClicked(),
        [this, &offset](const std::string& id, Host::SceneObject* picture)
        { board->PresentArtifactTooltip(id, Need(picture), offset); });
}

void GuildDefenseInspectStateController::ShowMember()
{
    const Networking::GuildFortressDefense& defense = *Model.DefenseData;
    // An avatar without a rank id has no rank badge.
    UiView().SetupAvatarName({
        Logic::AvatarViewDataLoader(Context().Application.Catalogs, AssetFactory())
            .CreateAvatarViewData(/*rankId=*/"", defense.ProfileAvatar, defense.ProfileFrame),
        FlagsOf(Context()).TryGetNicknameWithFlag(defense.PlayerName, defense.ProfileFlagCode),
    });
    UiView().CreateStatRows({
        // These captions are the same in all languages.
        {"DEFENDED", std::to_string(defense.TotalDefended)},
        {"WON", std::to_string(defense.TotalDefendedSuccessfully)},
        {"WIN RATE", Localization::GetPercentageText(
                         Logic::GetWinPercentage(defense.TotalDefendedSuccessfully, defense.TotalDefended))},
    });
}

void GuildDefenseInspectStateController::AllowActions(HeroDetailsStateArgs& args)
{
    args.SpecificHeroLevel = Model.ArmyData->Hero->Level;
    args.PresentInOpponentMode = true;
}

State NewGuildDefenseSetupState(Context& context)
{
    return std::make_shared<GuildDefenseSetupStateController>(context);
}

State NewGuildDefenseInspectState(Context& context, GuildDefenseInspectStateArgs args)
{
    return std::make_shared<GuildDefenseInspectStateController>(context, std::move(args));
}

}
