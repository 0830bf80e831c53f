#pragma once

#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsCardView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Data
{
enum class Rarity;
}

namespace Tovrask::Bravadon::Views
{

// Effects for a new champion or hero, depending on its rarity.
class RarityRevealUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor glowColor MEMBER glowColor NOTIFY glowColorChanged)

public:
    void Play(Data::Rarity rarity, QColor color);

Q_SIGNALS:
    void glowColorChanged();

private:
    HOST_PART(Director, commonVFXDirector)
    HOST_PART(Director, rareVFXDirector)
    HOST_PART(Director, legendaryVFXDirector)
    HOST_PART(Director, mythicVFXDirector) // plays together with commonVFXDirector
    QColor glowColor = Qt::white;
};

// The title, the button and the effects around the card of a hero that a new league brings.
class NewHeroCardPresentationUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQuickItem* card MEMBER card NOTIFY surroundingsChanged)
    Q_PROPERTY(QQuickItem* flash MEMBER flash NOTIFY surroundingsChanged) // covers the screen

public:
    void Surround(QQuickItem& heroCard, QQuickItem& screenFlash);

    Event<>& OnContinueClicked() { return continueButton->OnClicked; }

    void SetTitleVisible(bool isNew) { title->SetActive(isNew); }
    void SetTapToContinueEnable(bool isShown) { continueButton->setOpacity(isShown ? 1 : 0); }
    void Play(Data::Rarity rarity, QColor glowColor);

Q_SIGNALS:
    void surroundingsChanged();

private:
    HOST_PART(SceneObject, title)
    VIEW_PART(ButtonComponent, continueButton)
    HOST_PART(Director, revealTimeline)
    VIEW_PART(RarityRevealUiView, rarityEffects)
    QQuickItem* card = nullptr;
    QQuickItem* flash = nullptr;
};

class NewCardPresentationStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Views::ChampionDetailsCardView& ChampionDetailsCardView() const { return *championDetailsCardView; }
    void SetNewCardVisibility(bool isNew) { newCardBadge->SetActive(isNew); }
    void SetChampionCardAmount(int duplicates);
    void SetTapToContinueEnable(bool isShown) { closeButton->setOpacity(isShown ? 1 : 0); }
    void PlayRarityTimeline(Data::Rarity rarity, QColor glowColor);

private:
    VIEW_PART(ChampionDetailsCardView, championDetailsCardView)
    HOST_PART(SceneObject, duplicatesPanel)
    HOST_PART(TextComponent, duplicatesToAwardText)
    HOST_PART(SceneObject, newCardBadge)
    HOST_PART(Director, revealTimeline) // reveals the card itself
    VIEW_PART(RarityRevealUiView, rarityEffects)
};

}
