#pragma once

#include "Base/Quota.h"
#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Timelines/Director.h"

namespace Host
{
class PointerArea;
class TextComponent;
}

namespace Tovrask::Bravadon::Views
{

// The class of all buttons in the game. Controls/Button.qml defines their usual look.
//   openButton->OnClicked.Add([this] { Open(); });
// In the timelines of a button, the tracks named "PressedTrack" animate the button itself.
class ButtonComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Look look MEMBER look NOTIFY lookChanged)
    Q_PROPERTY(bool isInteractable READ IsEnabled WRITE SetEnabled NOTIFY isInteractableChanged)
    Q_PROPERTY(bool isPressed READ IsPressing NOTIFY isPressedChanged)
    Q_PROPERTY(bool isCostly READ IsCostly WRITE SetCostly) // true if a tap cannot be undone; see TapGuard
    Q_PROPERTY(QString pressedAudio MEMBER pressedAudio)    // such as "audio/interface/Button"
    Q_PROPERTY(QString pressedDisabledAudio MEMBER pressedDisabledAudio)
    Q_PROPERTY(QString clickedAudio MEMBER clickedAudio)

public:
    enum Look
    {
        Purple, // an ordinary choice
        Green,  // goes on, confirms, buys
        Yellow, // the main action of a screen
        Red,    // leaves or destroys
        Blue,   // leads to another page or offers something extra
        Grey    // currently not possible
    };
    Q_ENUM(Look)

    explicit ButtonComponent(QQuickItem* parent = nullptr);

    Base::Event<> OnPressed;
    Base::Event<> OnReleased; // follows OnPressed, unless the press is canceled
    Base::Event<> OnClicked;  // raised at most three times a second, so that changing screens cannot flash too fast
    Base::Event<> OnDisabledClicked; // every tap on a disabled button
    Base::Event<> OnTapped;          // every tap, for buttons that are tapped quickly and cause no flashes

    // A disabled button only shows that it was touched. Button.qml draws it grey.
    bool IsEnabled() const { return isInteractable; }
    void SetEnabled(bool enabled);

    // Becomes false if the press is canceled or the app loses the focus. OnReleased is not raised then.
    bool IsPressing() const { return isPressing; }
    void SetPressing(bool pressing);

    bool IsCostly() const;
    void SetCostly(bool isCostly);
    void SetCostly(bool isCostly, double sight); // `sight`: seconds until a tap counts, instead of TapGuard::LeastSight

    std::string Text() const;
    void SetText(const std::string& text); // Throws if the button contains no TextComponent.

    void SetLook(Look changed);

    QColor BackgroundColor() const;
    void SetBackgroundColor(QColor color);
    void SetButtonRendered(bool isRendered); // An invisible button can still be tapped.

    void OnClick(); // Raises OnClicked if the button is enabled.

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
    void ReportTaps();
    void PrepareTimeline(Host::Director* timeline);
    Host::TextComponent* FindActiveText() const;
    Host::TextComponent* TryGetLabel() const;
    Host::TextComponent& Label() const; // Throws if there is no label.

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
    Quota clickQuota;
    Subscription appEvents;
};

}
