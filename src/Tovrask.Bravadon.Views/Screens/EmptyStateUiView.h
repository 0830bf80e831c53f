#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// A screen with nothing on it, on which a developer sees what sounds the others have left behind. Nothing opens it.
class EmptyStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Watch(std::function<int()> getNumberOfAcquiredAudioInstances)
    {
        counting = Host::Platform::Current()
                       .frames.During(Host::FrameStage::Updaters)
                       .Subscribe([this, count = std::move(getNumberOfAcquiredAudioInstances)]
                           { audioStatusTextLabel->SetText(Format("Audio instances: {0}", count())); });
    }

private:
    HOST_PART(TextComponent, audioStatusTextLabel)
    Subscription counting;
};

}
