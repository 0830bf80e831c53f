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

// The place where a drag began, or where the champion is now.
enum class ChampionDragSource
{
    Ui,    // in the panel, as a card
    World, // over the board, as a figure
};

// One drag, from its start to its end.
struct ChampionDragInfo
{
    std::string ChampionId;
    const Config::ChampionViewConfig* ViewConfig = nullptr;
    ChampionDragSource DragSource{};
    ChampionDragSource State{}; // where the champion is now
    Host::Vector2 Grip;         // offset from the finger to the champion's feet; 0 for a card
    bool DragActive = true;
    Host::ScenePointer<ChampionWorldViewBase> WorldView; // null until the champion reaches the board
    Host::ScenePointer<ChampionCardUiView> UiView;       // null if the card is not visible
};

enum class ChampionDragSwitch
{
    None,
    FromUiToWorld,
    FromWorldToUi,
};

// Shows a drag in the panel or on the board. All points are in screen coordinates.
class IChampionPositionerView
{
public:
    using DragInfo = std::shared_ptr<ChampionDragInfo>;

    virtual ~IChampionPositionerView() = default;

    // These events follow the player's finger. If a drag begins on the board, the id is empty, and the listener must
    // find out which champion stands there.
    Event<Host::PointerDrag, std::string, int> OnBeginDragged; // with the id and level of the card
    Event<Host::PointerDrag> OnDragged;
    Event<Host::PointerDrag> OnEndDragged;

    virtual void StartDrag(const DragInfo& dragInfo, Host::Vector2 screenPosition) = 0;
    virtual void SwitchFromUiToWorld(const DragInfo& dragInfo, Host::Vector2 screenPosition) = 0;
    virtual void SwitchFromWorldToUi(const DragInfo& dragInfo, Host::Vector2 screenPosition) = 0;
    virtual void UpdatePosition(const DragInfo& dragInfo, Host::Vector2 screenPosition) = 0;
    virtual void EndDrag(const DragInfo& dragInfo) = 0;
};

// The view in the panel also decides when a drag leaves the panel or returns to it.
class IChampionPositionerUiView : public IChampionPositionerView
{
public:
    virtual ChampionDragSwitch GetSwitchAction(const DragInfo& dragInfo, Host::Vector2 screenPosition) const = 0;
};

// Connects the panel and the board during a drag. A card that leaves the panel becomes a figure.
class ChampionDragHandlerComponent
{
public:
    // Both parameters must outlive this object.
    ChampionDragHandlerComponent(IChampionPositionerUiView& uiView, IChampionPositionerView& worldView);

    // Nothing is shown until the listener calls StartDrag. If the drag begins on the board, the id is empty.
    Event<std::string, int, Host::Vector2, ChampionDragSource> OnBeginDrag;
    Event<Host::Vector2> OnDrag; // with the point at which the player aims, like OnEndDrag
    Event<Host::Vector2> OnEndDrag;
    Event<ChampionDragSource> OnDragStateChanged; // with the previous state

    const ChampionDragInfo* CurrentDragInfo() const { return currentDragInfo.get(); } // null if nothing is dragged
    bool IsDraggingChampionWithState(std::string_view championId, ChampionDragSource state) const;

    // If `isEnabled` is false, no drag can begin, and a current drag can only end.
    void SetEnabled(bool isEnabled) { canDrag = isEnabled; }

    void StartDrag(const std::string& championId, const Config::ChampionViewConfig& viewConfig,
        Host::Vector2 screenPosition, ChampionDragSource source, Host::Vector2 grip);
    void EndDrag();

private:
    void ListenTo(IChampionPositionerView& view, ChampionDragSource source);
    Host::Vector2 GetAimedPoint(Host::Vector2 screenPosition) const;
    void HandleBeginDrag(
        const Host::PointerDrag& drag, const std::string& championId, int level, ChampionDragSource source);
    void HandleDrag(Host::Vector2 screenPosition);
    void HandleEndDrag(Host::Vector2 screenPosition);
    void SwitchState(ChampionDragSwitch action, Host::Vector2 screenPosition);

    IChampionPositionerUiView& uiView;
    IChampionPositionerView& worldView;
    IChampionPositionerView::DragInfo currentDragInfo;
    bool canDrag = true;
    std::optional<int> finger; // the finger that drags; others are ignored
    Subscriptions subscriptions;
};

}
