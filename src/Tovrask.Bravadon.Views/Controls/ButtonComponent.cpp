#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

#include "Host.Qt/Input/PointerArea.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Host/Platform.h"
#include "Tovrask.Audio/AudioManager.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* OwnTrack = "PressedTrack";

void Play(const QString& sound) { Audio::AudioManager::PlayOneShot(AssetReference(sound.toStdString())); }

// Each click may change the whole screen, which looks like a flash. More than three flashes a second can harm some
// people.
constexpr size_t MostClicksASecond = 3;

constexpr double FaintOpacity = 0.5; // the button's lowest opacity while the TapGuard refuses presses

void Restart(Host::Director* timeline)
{
    if (timeline)
        timeline->PlayFromStart();
}

}

ButtonComponent::ButtonComponent(QQuickItem* parent)
    : SceneObject(parent), area(new Host::PointerArea(this)), clickQuota(MostClicksASecond, /*seconds=*/1)
{
    area->SetAnchors({0, 0}, {1, 1});
    area->setZ(1); // above the button's pictures
    area->OnPressed.Add([this] { BeginPress(); });
    area->OnReleased.Add([this] { EndPress(); });
    area->OnCanceled.Add([this] { SetPressing(false); });
    area->OnClicked.Add([this] { ReportTaps(); });
    // The TapGuard refuses presses that may be accidental. Even then, an enabled button moves, and a disabled one
    // shakes.
    area->OnRefused.Add(
        [this]
        {
            if (isInteractable)
                Restart(pressedTimeline);
            else
                BeginPress();
        });
    connect(area, &Host::PointerArea::readinessChanged, this,
        [this] { setOpacity(std::lerp(FaintOpacity, 1, area->Readiness())); });
}

// Raises OnClicked at most MostClicksASecond times a second, but OnTapped for every tap.
void ButtonComponent::ReportTaps()
{
    const Host::Platform& platform = Host::Platform::Current();
    const bool isAllowed = clickQuota.Take(platform.frames.Current().realTime);
    if (!isInteractable)
        OnDisabledClicked.Raise();
    else if (isAllowed)
        OnClick();
    // These conditions are checked before each tap, because a tap may disable the button or open a screen. If a handler
    // destroys the button, its members still exist here, because objects are deleted a little later.
    for (int tap = 0; tap < area->Taps() && isInteractable && !platform.input.IsTouchLocked(); ++tap)
        OnTapped.Raise();
}

void ButtonComponent::SetEnabled(bool enabled)
{
    if (std::exchange(isInteractable, enabled) != enabled)
        Q_EMIT isInteractableChanged();
}

void ButtonComponent::SetPressing(bool pressing)
{
    if (std::exchange(isPressing, pressing) != pressing)
        Q_EMIT isPressedChanged();
}

bool ButtonComponent::IsCostly() const { return area->IsCostly(); }

void ButtonComponent::SetCostly(bool isCostly) { area->SetCostly(isCostly); }

void ButtonComponent::SetCostly(bool isCostly, double sight) { area->SetCostly(isCostly, sight); }

Host::TextComponent* ButtonComponent::TryGetLabel() const
{
    if (!label)
        label = FindActiveText();
    return label.Get();
}

Host::TextComponent* ButtonComponent::FindActiveText() const
{
    for (Host::ISceneObject* child : Children())
    {
        for (Host::TextComponent* text : child->FindAll<Host::TextComponent>())
        {
            if (text->IsActive())
                return text;
        }
    }
    return nullptr;
}

Host::TextComponent& ButtonComponent::Label() const
{
    if (Host::TextComponent* found = TryGetLabel())
        return *found;
    throw InvalidOperationException("Button doesn't have text component");
}

std::string ButtonComponent::Text() const { return Label().Text(); }

void ButtonComponent::SetText(const std::string& text) { Label().SetText(text); }

void ButtonComponent::SetLook(Look changed)
{
    if (std::exchange(look, changed) != changed)
        Q_EMIT lookChanged();
}

QColor ButtonComponent::BackgroundColor() const { return Need(background).Tint(); }

void ButtonComponent::SetBackgroundColor(QColor color)
{
    Need(background).SetTint(color);
    initialBackgroundColor = color;
}

void ButtonComponent::SetButtonRendered(bool isRendered)
{
    Need(background).SetTint(isRendered ? initialBackgroundColor : QColor(Qt::transparent));
    if (Host::TextComponent* text = TryGetLabel())
        text->SetActive(isRendered);
}

void ButtonComponent::OnClick()
{
    if (!isInteractable)
        return;

    // The sound and the animation follow the click, even if a handler throws. If a handler deactivates or destroys this
    // button, only the sound plays.
    const Host::ScenePointer<ButtonComponent> self = this;
    const Finally feedback(
        [self, sound = clickedAudio]
        {
            Play(sound);
            if (self)
                Guard([&] { Restart(self->clickedTimeline); });
        });
    OnClicked.Raise();
}

void ButtonComponent::OnCreated()
{
    label = FindActiveText(); // found now, because the label may be inactive later
    PrepareTimeline(pressedTimeline);
    PrepareTimeline(pressedDisabledTimeline);
    PrepareTimeline(clickedTimeline);
    if (background)
        initialBackgroundColor = background->Tint();
}

void ButtonComponent::PrepareTimeline(Host::Director* timeline)
{
    if (!timeline)
        return;

    timeline->SetBinding(OwnTrack, this);
    timeline->OnStopped.Add(
        [this, restingScale = scale(), restingRotation = rotation()]
        {
            if (IsActiveInHierarchy())
                return;

            // A button that is deactivated during its animation would come back shrunk or tilted.
            setScale(restingScale);
            setRotation(restingRotation);
        });
}

void ButtonComponent::OnEnabled()
{
    appEvents = Host::Platform::Current().events.OnEvent.Subscribe(
        [this](Host::ApplicationEvent event)
        {
            if (event == Host::ApplicationEvent::LoseFocus || event == Host::ApplicationEvent::Pause)
                SetPressing(false);
        });
}

void ButtonComponent::OnDisabled()
{
    appEvents.End();
    SetPressing(false);
}

void ButtonComponent::BeginPress()
{
    if (!isInteractable)
    {
        Play(pressedDisabledAudio);
        Restart(pressedDisabledTimeline);
        return;
    }
    Play(pressedAudio);
    Restart(pressedTimeline);
    OnPressed.Raise();
    SetPressing(IsActiveInHierarchy()); // The handler may have deactivated the button.
}

void ButtonComponent::EndPress()
{
    // False if the button was disabled at the press, or if the app has lost the focus since then.
    const bool wasPressing = isPressing;
    SetPressing(false);
    if (wasPressing)
        OnReleased.Raise();
}

}
