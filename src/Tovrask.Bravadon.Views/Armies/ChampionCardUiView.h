#pragma once

#include "Host.Qt/Scrolling/ScrollArea.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardFxPlayer.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
#include "Tovrask.Bravadon.Views/Armies/DragDirectionRecognizer.h"
#include "Tovrask.Bravadon.Views/Controls/DoubleClickButtonComponent.h"

namespace Tovrask::Bravadon::Views
{

// A card in a scrolling panel. The player drags it out by pulling it upwards.
class ChampionCardUiView : public Host::SceneObject, public Host::IDragHandler
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QPointF dragOffset MEMBER dragOffset) // offset of the dragged card from the finger

public:
    explicit ChampionCardUiView(QQuickItem* parent = nullptr);

    Event<ChampionCardUiView&> OnSingleClicked;
    Event<ChampionCardUiView&> OnDoubleClicked;
    Event<ChampionCardUiView&, Host::PointerDrag> OnBeginDragged;
    Event<Host::PointerDrag> OnDrag;
    Event<Host::PointerDrag> OnEndDrag;

    void SetData(const Data::ChampionPanelCardData& newData);
    const std::string& ChampionId() const { return data.ChampionPanelData.ChampionId(); }
    int ChampionLevel() const { return data.ChampionPanelData.Level; }
    bool HasNewBadge() const { return data.ChampionPanelData.HasNewBadge; }
    const Data::ChampionPanelViewData& ViewData() const { return data.ChampionViewData; }

    Host::SceneObject& CenterTransform() const { return *foreground; }
    Host::SceneObject& UpgradeIcon() const;
    bool IsVisible() const { return cardGroup->opacity() >= 1; }
    void SetVisible(bool isVisible) { cardGroup->setOpacity(isVisible ? 1 : 0); }

    // While the card waits for a reward's animation, its upgrade arrow is hidden. A new card is hidden completely, and
    // an empty frame is shown instead.
    void SetWaitingForReward(bool isWaiting);
    void PlayWobbleAnimation() { wobbleDirector->PlayFromStart(); }

    bool ClickEnabled() const { return tapButton->IsActive(); }
    void SetClickEnabled(bool isEnabled) { tapButton->SetActive(isEnabled); }

    // DragTo moves the image from its card to `canvas`. ResetPosition moves the image back.
    void DragTo(QQuickItem& canvas, Host::Vector2 screenPosition, double imageScale);
    void ResetPosition();

    ChampionCardFxPlayer& Effects() const { return *effectsPlayer; }

    void HandleBeginDrag(const Host::PointerDrag& drag) override;
    void HandleDrag(const Host::PointerDrag& drag) override;
    void HandleEndDrag(const Host::PointerDrag& drag) override;

    static DragMode GetDragModeForSwipe(float xDifference, float yDifference);

protected:
    void OnCreated() override;

private:
    void TryPullOut(const Host::PointerDrag& drag); // Starts the drag if the finger has moved up or down.

    DragDirectionRecognizer directionRecognizer{&GetDragModeForSwipe};
    Host::ScenePointer<Host::ScrollArea> scrollArea; // Null outside of a panel.
    bool isDragged = false;                          // true while the player drags the card out of the panel

    Data::ChampionPanelCardData data;
    HOST_PART(SceneObject, draggableImage) // follows the finger
    HOST_PART(SceneObject, cardGroup)      // contains the image while it is not dragged
    QPointF dragOffset;
    VIEW_PART(DoubleClickButtonComponent, tapButton)
    VIEW_PART(ChampionCardFxPlayer, effectsPlayer)
    HOST_PART(Director, wobbleDirector)
    HOST_PART(SceneObject, emptyFrame)
    HOST_PART(SceneObject, boardMark)
    VIEW_PART(ChampionCardInstanceUiView, foreground)
    VIEW_PART(ChampionCardInstanceUiView, background)
};

}
