/*
 * Lets the player pick one of two heroes. The owner first fills both choices through Choice and
 * ShowHero, then waits for two events: the number of the clicked hero, and the end of its
 * animation. The second event carries no number, so the owner must remember the first.
 */
#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class TutorialHeroChoiceUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnClicked() { return pickButton->OnClicked; }
    Host::Director& PickTimeline() { return *pickTimeline; }

    // The id selects the figure, while the name is only displayed.
    void ShowHero(const std::string& heroId, const std::string& name)
    {
        portrait->SetCharacter(QString::fromStdString(heroId));
        nameText->SetText(name);
    }

private:
    VIEW_PART(ButtonComponent, pickButton)
    HOST_PART(Director, pickTimeline)
    VIEW_PART(Figure, portrait)
    HOST_PART(TextComponent, nameText)
};

class TutorialHeroSelectionStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<int> OnHeroButtonClicked;     // 1 or 2
    Event<> OnSceneTransitionCompleted; // raised after the animation for the chosen hero

    // Any number other than 1 returns the second hero.
    TutorialHeroChoiceUiView& Choice(int number) const { return number == 1 ? *heroOne : *heroTwo; }

protected:
    void OnCreated() override;

private:
    VIEW_PART(TutorialHeroChoiceUiView, heroOne)
    VIEW_PART(TutorialHeroChoiceUiView, heroTwo)
};

}
