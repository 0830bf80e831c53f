#include "Tovrask.Bravadon.Controllers/Armies/ChampionPanelController.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Logic/Armies/IChampionPositioner.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionPanelUiView.h"

namespace Tovrask::Bravadon::Controllers
{

Data::ChampionPanelCardData MakeChampionCard(const Data::ChampionPanelData& champion)
{
    const Config::ChampionCatalogEntry& entry = Need(champion.CatalogEntry);
    return {
        .ChampionPanelData = champion,
        .IconChampion = entry.iconChampion,
        .IconRarityFrame = entry.iconRarity,
        .TournamentIconRarityFrame = entry.tournamentIconRarity,
        .IconClass = entry.championClass ? entry.championClass->icon : AssetReference(),
        .IconOrigin = entry.origin ? entry.origin->icon : AssetReference(),
        .IconLevelBadge = Need(entry.rarity).characterLevelBadge,
    };
}

ChampionPanelController::ChampionPanelController(
    std::unique_ptr<Logic::IChampionPanelModel> panelModel, Views::ChampionPanelUiView& uiView)
    : model(std::move(panelModel)), uiView(uiView)
{
    Views::ChampionPanelScrollerUiView& cards = uiView.Scroller();
    subscriptions.push_back(cards.OnChampionSingleClicked.Subscribe(
        [this](const Views::ChampionCardUiView& card)
        {
            if (!IsDragging())
                OnChampionSingleClicked.Raise(card.ChampionId(), card.ChampionLevel(), /*isEnemy=*/false);
        }));
    subscriptions.push_back(cards.OnChampionDoubleClicked.Subscribe(
        [this](const Views::ChampionCardUiView& card)
        {
            // An exhausted champion can only be removed from the board.
            if (positionerController && (this->model->CanPositionChampion(card.ChampionId()) ||
                                            positionerController->IsChampionPlacedOnBoard(card.ChampionId())))
                positionerController->HandleDoubleClickAtChampion(card.ChampionId(), card.ChampionLevel());
        }));
}

ChampionPanelController::ChampionPanelController(std::unique_ptr<Logic::IChampionPanelModel> panelModel,
    std::unique_ptr<Logic::ChampionPositionerModel> positionerModel, Views::ChampionPanelUiView& uiView,
    const ChampionPanelControllerParams& params)
    : ChampionPanelController(std::move(panelModel), uiView)
{
    Views::ChampionPositionerWorldView& worldView = uiView.PositionerWorldView();
    worldView.SetInstanceProvider(params.InstanceProvider);
    uiView.PositionerUiView().DragOnlyWorldViewChampions = params.DragOnlyWorldViewChampions;
    positionerController = std::make_unique<ChampionPositionerController>(uiView.PositionerUiView(), worldView,
        std::move(positionerModel), params.AssetFactory, params.BoardView, params.BoardTileProvider);

    positionerController->OnBeforeDragStarted.Add(this, &ChampionPanelController::StopScrollingForDrag);
    // A champion that the player drags is no longer new, even if the champion was already on the board.
    positionerController->OnDragStarted.Add(
        [this](const ChampionDragEventArgs& drag) { OnNewChampionPlaced(drag.ChampionId); });
    positionerController->OnDragEnded.Add(this, &ChampionPanelController::OnDragEnded);
    positionerController->OnDragStateChanged.Add(
        [this] { UpdateChampionViewData(positionerController->DraggingChampion().Id); });
    subscriptions.push_back(worldView.OnDoubleClick.Subscribe(
        [this](Host::Vector2 point) { positionerController->HandleDoubleClickAtScreenPosition(point); }));
    subscriptions.push_back(worldView.OnSingleClick.Subscribe(this, &ChampionPanelController::OnWorldSingleClick));

    Logic::IChampionPositioner& positioner = positionerController->Model().ChampionPositioner;
    subscriptions.push_back(positioner.OnChampionAdded.Subscribe(this, &ChampionPanelController::OnChampionAdded));
    subscriptions.push_back(positioner.OnChampionRemoved.Subscribe(this, &ChampionPanelController::OnChampionRemoved));
}

ChampionPanelController::~ChampionPanelController() = default;

void ChampionPanelController::Update()
{
    if (positionerController)
        positionerController->UpdateTileHighlight();
    model->UpdateChampionsInsidePanel();
    LoadChampions();
}

void ChampionPanelController::LoadChampions()
{
    std::vector<Data::ChampionPanelCardData> cards;
    for (const Data::ChampionPanelData& champion : Champions())
        cards.push_back(MakeCard(champion));
    uiView.Scroller().ReloadData(std::move(cards));
    OnLoaded.Raise();
}

void ChampionPanelController::ReloadChampions() { model->ReloadAndReorderChampionsList(); }

void ChampionPanelController::UpdateWithCustomChampionSubset(
    std::optional<std::vector<const Config::ChampionCatalogEntry*>> champions)
{
    model->FilteredChampions = std::move(champions);
    ReloadChampions();
    Update();
}

Data::ChampionPanelCardData ChampionPanelController::MakeCard(const Data::ChampionPanelData& champion) const
{
    Data::ChampionPanelCardData card = MakeChampionCard(champion);
    card.ChampionViewData = GetChampionViewData(champion.ChampionId());
    return card;
}

// The foreground of a card follows the finger. The background is a darker card that stays in its place.
Data::ChampionPanelViewData ChampionPanelController::GetChampionViewData(const std::string& championId) const
{
    if (!positionerController)
        return {.ForegroundVisible = true};

    const bool isDragged = positionerController->DraggingChampion().Id == championId;
    const bool isOverBoard = positionerController->IsDraggingChampionWithState(championId, ChampionDragSource::World);
    // While a champion is dragged away from a tile, the positioner still has the champion on this tile.
    const bool isPlaced = !isDragged && positionerController->IsChampionPlacedOnBoard(championId);
    const bool canDrag = model->CanPositionChampion(championId) && !isPlaced;
    return {
        .DragEnabled = canDrag,
        .ForegroundVisible = canDrag && !isOverBoard, // Over the board, the champion's figure follows the finger.
        .BackgroundVisible = isDragged || !canDrag,
        .IsOnBoard = isPlaced || isOverBoard,
        .DoubleClickAllowed = true,
    };
}

void ChampionPanelController::UpdateChampionViewData(std::string_view championId)
{
    const auto champion = std::ranges::find(Champions(), championId, &Data::ChampionPanelData::ChampionId);
    if (champion != Champions().end())
        uiView.Scroller().UpdateChampionData(MakeCard(*champion));
}

Views::ChampionCardUiView* ChampionPanelController::GetChampionCard(std::string_view championId) const
{
    return uiView.Scroller().GetChampionCard(championId);
}

Host::SceneObject& ChampionPanelController::GetChampionTransform(std::string_view championId) const
{
    const Views::ChampionCardUiView* card = GetChampionCard(championId);
    return card ? card->CenterTransform() : uiView.SideIndicator();
}

Host::SceneObject* ChampionPanelController::GetChampionUpgradeArrow(std::string_view championId) const
{
    const Views::ChampionCardUiView* card = GetChampionCard(championId);
    return card ? &card->UpgradeIcon() : nullptr;
}

void ChampionPanelController::OnChampionPlaced() { uiView.PlayOnChampionPlacedTimeline(); }

void ChampionPanelController::OnBeforeChampionDragStarted() { uiView.PlayOnChampionDragStartedTimeline(); }

bool ChampionPanelController::IsDragging() const
{
    return positionerController && positionerController->IsDraggingChampion();
}

void ChampionPanelController::StopScrollingForDrag(ChampionDragSource, const std::string& championId)
{
    uiView.Scroller().StopScrolling();
    // If the champion's card is not visible, the panel will scroll to it. The position is stored for the way back.
    if (!GetChampionCard(championId))
        positionBeforeDrag = uiView.Scroller().Position();
}

void ChampionPanelController::OnDragEnded(const ChampionDragEventArgs& drag)
{
    UpdateChampionViewData(drag.ChampionId);
    const std::optional<double> position = std::exchange(positionBeforeDrag, {});
    // If the champion returns to the panel, its card stays visible.
    if (position && drag.WasChampionDraggedToTile)
        uiView.Scroller().ScrollBack(*position);
}

void ChampionPanelController::OnWorldSingleClick(Host::Vector2 screenPosition)
{
    if (IsDragging())
        return;

    const auto [champion, isEnemy] = positionerController->GetChampionAtScreenPosition(screenPosition);
    if (champion)
        OnChampionSingleClicked.Raise(champion->Id, champion->Level, isEnemy);
}

// Stores that the player has used the champion, and removes the mark of new champions from its card. Also called when
// the player starts to drag the champion.
void ChampionPanelController::OnNewChampionPlaced(const std::string& championId)
{
    if (!model->IsChampionOnArmy(championId))
        return; // The panel has no card of this champion, for example because of a filter.

    model->SetChampionInteractedWithDate(championId);
    UpdateChampionViewData(championId);
}

void ChampionPanelController::OnChampionAdded(const Logic::ChampionPlacedEventArgs& placed)
{
    if (const Views::ChampionCardUiView* card = GetChampionCard(placed.Champion->Id))
        card->Effects().PlayWobbleOutroToSmallAnimation();
    OnNewChampionPlaced(placed.Champion->Id);
}

void ChampionPanelController::OnChampionRemoved(const Logic::ChampionRemovedEventArgs& removed)
{
    if (const Views::ChampionCardUiView* card = GetChampionCard(removed.Champion->Id))
        card->Effects().PlayWobbleOutroToLargeAnimation();
    UpdateChampionViewData(removed.Champion->Id);
}

}
