#pragma once

#include "Base/Event.h"
#include "Host.Qt/Input/IDragHandler.h"
#include "Host/Scene/ISceneObject.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionViewConfig;
}

namespace Tovrask::Bravadon::Views
{

class ChampionCardUiView;
class ChampionWorldViewBase;

// Where a champion is dragged, or was taken from.
enum class ChampionDragSource
{
    Ui,    // in the panel, as a card
    World, // over the board, as a figure
};

// One drag, from its begin to its end.
struct ChampionDragInfo
{
    std::string ChampionId;
    const Config::ChampionViewConfig* ViewConfig = nullptr;
    ChampionDragSource DragSource{};
    ChampionDragSource State{}; // where it is now
    Host::Vector2 Grip;         // from the finger to its feet; none for a card
    bool DragActive = true;
    Host::ScenePointer<ChampionWorldViewBase> WorldView; // Null until it reaches the board.
    Host::ScenePointer<ChampionCardUiView> UiView;       // Null when its card is not in sight.
};

enum class ChampionDragSwitch
{
    None,
    FromUiToWorld,
    FromWorldToUi,
};

// The panel's or the board's side of a drag. All points are those of the screen.
class IChampionPositionerView
{
public:
    using DragInfo = std::shared_ptr<ChampionDragInfo>;

    virtual ~IChampionPositionerView() = default;

    // Of the player's finger. The id is empty on the board: whoever listens finds out who stands there.
    Event<Host::PointerDrag, std::string, int> OnBeginDragged; // with the id and level of the card
    Event<Host::PointerDrag> OnDragged;
    Event<Host::PointerDrag> OnEndDragged;

    virtual void StartDrag(const DragInfo& dragInfo, Host::Vector2 screenPosition) = 0;
    virtual void SwitchFromUiToWorld(const DragInfo& dragInfo, Host::Vector2 screenPosition) = 0;
    virtual void SwitchFromWorldToUi(const DragInfo& dragInfo, Host::Vector2 screenPosition) = 0;
    virtual void UpdatePosition(const DragInfo& dragInfo, Host::Vector2 screenPosition) = 0;
    virtual void EndDrag(const DragInfo& dragInfo) = 0;
};

// The panel's side also says where the panel ends.
class IChampionPositionerUiView : public IChampionPositionerView
{
public:
    virtual ChampionDragSwitch GetSwitchAction(const DragInfo& dragInfo, Host::Vector2 screenPosition) const = 0;
};

// Lets the panel and the board show one drag together: a card that leaves the panel becomes a figure.
class ChampionDragHandlerComponent
{
public:
    // Both must outlive it.
    ChampionDragHandlerComponent(IChampionPositionerUiView& uiView, IChampionPositionerView& worldView);

    // Nothing is shown before the listener calls StartDrag. The id is empty on the board.
    Event<std::string, int, Host::Vector2, ChampionDragSource> OnBeginDrag;
    Event<Host::Vector2> OnDrag; // with the point that counts, as for the end
    Event<Host::Vector2> OnEndDrag;
    Event<ChampionDragSource> OnDragStateChanged; // with the one before

    const ChampionDragInfo* CurrentDragInfo() const { return currentDragInfo.get(); } // Null: nothing is shown.
    bool IsDraggingChampionWithState(std::string_view championId, ChampionDragSource state) const;

    void SetEnabled(bool isEnabled) { canDrag = isEnabled; } // Else fingers can only let go.

    void StartDrag(const std::string& championId, const Config::ChampionViewConfig& viewConfig,
        Host::Vector2 screenPosition, ChampionDragSource source, Host::Vector2 grip);
    void EndDrag();

private:
    void ListenTo(IChampionPositionerView& view, ChampionDragSource source);
    Host::Vector2 Aim(Host::Vector2 screenPosition) const;
    void HandleDrag(Host::Vector2 screenPosition);
    void SwitchState(ChampionDragSwitch action, Host::Vector2 screenPosition);

    IChampionPositionerUiView& uiView;
    IChampionPositionerView& worldView;
    IChampionPositionerView::DragInfo currentDragInfo;
    bool canDrag = true;
    std::optional<int> finger; // that drags; others are ignored meanwhile
    Subscriptions subscriptions;
};

}
