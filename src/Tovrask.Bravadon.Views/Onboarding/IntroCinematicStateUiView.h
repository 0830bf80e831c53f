/*
 * Shows one scene object of a list at a time, and exposes the events of a skip and a continue
 * button. The list is filled from QML through the cinematicSteps property. The view does not
 * advance by itself: its owner chooses each step.
 */
#pragma once

#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class IntroCinematicStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<Host::SceneObject> cinematicSteps READ CinematicSteps)

public:
    Event<>& OnSkipButtonPressed() { return skipButton->OnPressed; }
    Event<>& OnContinuePressed() { return continueButton->OnClicked; }

    int NumberOfCinematicSteps() const { return static_cast<int>(cinematicSteps.size()); }
    void SetContinueButtonVisibility(bool isVisible) { continueButton->SetActive(isVisible); }

    /* Steps count from 0. With three objects, step 1 leaves only the second one active. A step
       outside the list, such as 3, hides them all. */
    void PlayCinematicStep(int step)
    {
        for (int i = 0; i < NumberOfCinematicSteps(); ++i)
            cinematicSteps[i]->SetActive(i == step);
    }

private:
    QQmlListProperty<Host::SceneObject> CinematicSteps() { return {this, &cinematicSteps}; }

    VIEW_PART(ButtonComponent, skipButton)
    VIEW_PART(ButtonComponent, continueButton)
    QList<Host::SceneObject*> cinematicSteps;
};

}
