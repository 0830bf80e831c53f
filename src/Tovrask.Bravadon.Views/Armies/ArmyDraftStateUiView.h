#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Timelines/Director.h"
#include "Host/Scene/Color.h"
#include "Tovrask.AssetBundles/AssetReference.h"
#include "Tovrask.Bravadon.Timeline/SequenceListTrack.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Countdowns/CountdownTimerUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/ReRollUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

#include <QQmlComponent>

namespace Tovrask::Bravadon::Views
{

// The card of a champion or a hero. Heroes have no class, no origin and no favourite mark.
struct DraftedCardViewData
{
    std::string Id;
    AssetReference SpritePortrait;
    AssetReference SpriteCardFrame;
    AssetReference SpriteClass;
    AssetReference SpriteOrigin;
    Host::Color Color;
    bool IsFavorite = false;
};

struct ArmyDraftViewData
{
    std::vector<DraftedCardViewData> Champions;
    std::vector<DraftedCardViewData> Heroes;
};

class DraftedCardUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor color MEMBER color NOTIFY colorChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnClicked() { return button->OnClicked; }

    void SetData(const DraftedCardViewData& data);
    const std::string& Id() const { return id; }
    Host::Director& DraftedTimeline() const { return *draftedTimeline; }

Q_SIGNALS:
    void colorChanged();

private:
    HOST_PART(ImageComponent, portrait)
    HOST_PART(ImageComponent, frame)
    HOST_PART(ImageComponent, classIcon)
    HOST_PART(ImageComponent, originIcon)
    HOST_PART(SceneObject, favorite)
    VIEW_PART(ButtonComponent, button)
    HOST_PART(Director, draftedTimeline)

    std::string id;
    QColor color;
};

// A group of cards that appear one after the other.
class DraftedCardsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<std::string> OnCardClicked; // with the id

    void SetCards(const std::vector<DraftedCardViewData>& data); // reuses the existing card views

private:
    PART(QQmlComponent, cardPrefab) // a DraftedCardUiView
    PART(QQuickItem, cardsParent)
    PART(Tovrask::Bravadon::Timeline::TimelineSequenceListComponent, draftedSequence)

    std::vector<DraftedCardUiView*> cards;
};

class ArmyDraftStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnContinueClicked() { return continueButton->OnClicked; }
    Event<>& OnRerollChampionsClicked() { return rerollButton->OnReRollButtonClicked(); }
    Event<std::string>& OnChampionClicked() { return draftChampionsUiView->OnCardClicked; }
    Event<std::string>& OnHeroClicked() { return draftHeroesUiView->OnCardClicked; }

    void ShowDrafting(const ArmyDraftViewData& data);
    void RerollChampions(const std::vector<DraftedCardViewData>& champions);
    bool IsPlayingDraftAnimation() const
    {
        return draftSequenceTimeline->IsPlaying() || draftChampionsTimeline->IsPlaying();
    }

    void InitReroll(const std::string& freeText, int price, bool canReroll);
    void SetRerollPrice(int price, bool canReroll);
    void HideReroll() { rerollButton->SetReRollActive(false); }
    CountdownTimerUiView& DraftCountdownTimer() const { return *draftCountdownTimer; }

private:
    VIEW_PART(ButtonComponent, continueButton)
    VIEW_PART(ReRollUiView, rerollButton)
    VIEW_PART(DraftedCardsUiView, draftChampionsUiView)
    VIEW_PART(DraftedCardsUiView, draftHeroesUiView)
    VIEW_PART(CountdownTimerUiView, draftCountdownTimer)
    HOST_PART(Director, draftSequenceTimeline)
    HOST_PART(Director, draftChampionsTimeline)
};

}
