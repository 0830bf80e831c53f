#include "Tovrask.Bravadon.Views/Onboarding/SpeechDialogStateUiView.h"

#include "Host/Platform.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogActorViewConfig.h"
#include "Tovrask.Bravadon.Config/Onboarding/SpeechDialogCatalog.h"
#include "Tovrask.Bravadon.Views/Controls/Sprites.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr double TallestText = 195; // A longer text is shrunk to fit.

}

void SpeechActorUiView::SetActor(const Data::ActorViewData& actor)
{
    const Config::SpeechDialogActorViewConfig& config = Need(actor.ActorViewConfig);
    isLeft = actor.SpeechPosition == Config::SpeechPosition::Left;
    isDark = actor.UseDarkMode;
    const BackendConfigs::Vector2& place = isLeft ? config.actorOffsetLeft : config.actorOffset;
    offset = QPointF(place.x, -place.y); // In the config, a positive y is up.
    ShowSprite(*icon, config.actorIcon);
    icon->setSize(QSizeF(config.actorSize.x, config.actorSize.y) * actor.ActorSize);
    if (nameText) // The speaker who leaves the dialog is shown without a name.
    {
        nameText->SetText(actor.ActorName);
        nameText->SetColor(ToQt(config.actorNameColor));
    }
    Q_EMIT actorChanged();
}

void SpeechDialogStateUiView::StandAbove(const QQuickItem& part)
{
    partToRead = &part;
    // Animations may move the part. So FollowPart runs in the camera's stage, after all animations of the frame.
    followSubscription = Host::Platform::Current()
                             .frames.During(Host::FrameStage::Camera)
                             .Subscribe(this, &SpeechDialogStateUiView::FollowPart);
    FollowPart();
}

void SpeechDialogStateUiView::SetContent(const std::string& text, const Data::ActorViewData& actor)
{
    dialogText->SetText(text);
    dialogText->setHeight(std::min(dialogText->HeightAt(dialogText->width()), TallestText));
    subject->SetActor(actor);
}

void SpeechDialogStateUiView::PlayActorChanged(const Data::ActorViewData& previous, const Data::ActorViewData& next)
{
    previousSubject->SetActor(previous);
    subject->SetActor(next);
    actorChangedTimeline->PlayFromStart();
}

void SpeechDialogStateUiView::FollowPart()
{
    if (!partToRead)
        return;

    const double top = mapFromItem(partToRead, QPointF()).y();
    if (floor == top)
        return;

    floor = top; // The speech bubble stands on this y position.
    Q_EMIT floorChanged();
}

}
