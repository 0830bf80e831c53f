/*
 * Shows a spoken text with its speaker, and can play the change from one speaker to the next. The
 * data of a speaker goes through SetActor, which updates the side, the color mode and the offset,
 * and then tells the QML bindings with one signal. Once StandAbove has been called, FollowPart
 * runs in each frame and publishes the top of the chosen part as the floor of the bubble.
 */
#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Onboarding/DialogViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// The picture of a speaker, which stands behind the bubble, and the speaker's name.
class SpeechActorUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isLeft MEMBER isLeft NOTIFY actorChanged)
    Q_PROPERTY(bool isDark MEMBER isDark NOTIFY actorChanged)
    Q_PROPERTY(QPointF offset MEMBER offset NOTIFY actorChanged)

public:
    // The side decides which of the config's two offsets is used. The icon's size is the config's
    // size times the actor's own factor.
    void SetActor(const Data::ActorViewData& actor);

Q_SIGNALS:
    void actorChanged();

private:
    HOST_PART(ImageComponent, icon)
    OPTIONAL_HOST_PART(TextComponent, nameText)
    bool isLeft = false;
    bool isDark = false;
    QPointF offset;
};

class SpeechDialogStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(double floor MEMBER floor NOTIFY floorChanged) // y on which the bubble stands; 0: bottom of the screen

public:
    Event<>& ContinueClicked() { return continueButton->OnClicked; }

    void StandAbove(const QQuickItem& part); // moves the dialog up, so that it does not cover `part`
    // The text's height is measured at its current width and limited to 195: a text of 120 keeps
    // 120, one of 300 gets 195.
    void SetContent(const std::string& text, const Data::ActorViewData& actor);
    void SetTapToContinueVisibility(bool isVisible) { tapToContinueObject->SetActive(isVisible); }
    void PlaySpeechChanged() { speechChangedTimeline->PlayFromStart(); }
    // Sets both speakers before the timeline starts. The text stays as it is, so it needs a call
    // of SetContent.
    void PlayActorChanged(const Data::ActorViewData& previous, const Data::ActorViewData& next);

    std::string Text() const { return dialogText->Text(); }

Q_SIGNALS:
    void floorChanged();

private:
    // Signals only if the part's top has moved. If the part is gone, the floor keeps its last
    // value.
    void FollowPart();

    HOST_PART(TextComponent, dialogText)
    VIEW_PART(SpeechActorUiView, subject)
    VIEW_PART(SpeechActorUiView, previousSubject) // the speaker who leaves
    VIEW_PART(ButtonComponent, continueButton)
    HOST_PART(Director, speechChangedTimeline)
    HOST_PART(Director, actorChangedTimeline)
    HOST_PART(SceneObject, tapToContinueObject)
    double floor = 0;
    // The view does not own the part. The pointer becomes null when the part is destroyed, and
    // FollowPart checks this.
    QPointer<const QQuickItem> partToRead;
    Subscription followSubscription;
};

}
