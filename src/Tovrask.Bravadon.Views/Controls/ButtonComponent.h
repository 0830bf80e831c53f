#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Timelines/Director.h"

namespace Host
{
class PointerArea;
class TextComponent;
}

namespace Tovrask::Bravadon::Views
{

// The one button of the whole game. Controls/Button.qml gives it its usual look.
//   openButton->OnClicked.Add([this] { Open(); });
// A timeline's tracks named "PressedTrack" move the button itself, so all buttons can share one.
class ButtonComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Look look MEMBER look NOTIFY lookChanged)
    Q_PROPERTY(bool isInteractable READ IsEnabled WRITE SetEnabled NOTIFY isInteractableChanged)
    Q_PROPERTY(bool isPressed READ IsPressing NOTIFY isPressedChanged)
    Q_PROPERTY(bool isCostly READ IsCostly WRITE SetCostly) // A tap takes what does not come back. See TapGuard.
    Q_PROPERTY(QString pressedAudio MEMBER pressedAudio)    // "audio/interface/Button"
    Q_PROPERTY(QString pressedDisabledAudio MEMBER pressedDisabledAudio)
    Q_PROPERTY(QString clickedAudio MEMBER clickedAudio)

public:
    enum Look
    {
        Purple, // an ordinary choice
        Green,  // goes on, confirms, buys
        Yellow, // the one thing that a screen is for
        Red,    // leaves or destroys
        Blue,   // leads to more
        Grey    // not now
    };
    Q_ENUM(Look)

    explicit ButtonComponent(QQuickItem* parent = nullptr);

    Base::Event<> OnPressed;
    Base::Event<> OnReleased; // after a press that counted
    Base::Event<> OnClicked;  // three times a second at most, as it may open or close what fills the screen
    Base::Event<> OnTapped;   // each time, for what is tapped in a row and does not flash

    // A disabled button only tells the player that it was touched. Button.qml makes it grey.
    bool IsEnabled() const { return isInteractable; }
    void SetEnabled(bool enabled);

    // Ends without OnReleased when the press is canceled or the app loses the focus.
    bool IsPressing() const { return isPressing; }
    void SetPressing(bool pressing);

    bool IsCostly() const;
    void SetCostly(bool isCostly);
    void SetCostly(bool isCostly, double sight); // in seconds, in place of TapGuard::LeastSight

    std::string Text() const;
    void SetText(const std::string& text); // Throws when the button has no text.

    void SetLook(Look changed);

    QColor BackgroundColor() const;
    void SetBackgroundColor(QColor color);
    void SetButtonRendered(bool isRendered); // An invisible one can still be tapped.

    void OnClick(); // what a tap does

Q_SIGNALS:
    void lookChanged();
    void isInteractableChanged();
    void isPressedChanged();

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void BeginPress();
    void EndPress();
    Host::TextComponent* Label() const;

    Host::PointerArea* const area;
    OPTIONAL_HOST_PART(ImageComponent, background)
    OPTIONAL_HOST_PART(Director, pressedTimeline)
    OPTIONAL_HOST_PART(Director, pressedDisabledTimeline)
    OPTIONAL_HOST_PART(Director, clickedTimeline)
    QString pressedAudio;
    QString pressedDisabledAudio;
    QString clickedAudio;
    mutable Host::ScenePointer<Host::TextComponent> label;
    QColor initialBackgroundColor = Qt::white;
    Look look = Purple;
    bool isInteractable = true;
    bool isPressing = false;
    Subscription appEvents;
};

}
