#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// An empty screen that shows developers how many sounds the other screens have not released. Nothing opens it.
class EmptyStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    // Updates the number in each frame.
    void ShowAudioInstances(std::function<int()> countInstances)
    {
        frameSubscription =
            Host::Platform::Current()
                .frames.During(Host::FrameStage::Updaters)
                .Subscribe([this, countInstances = std::move(countInstances)]
                    { audioStatusTextLabel->SetText(Format("Audio instances: {0}", countInstances())); });
    }

private:
    HOST_PART(TextComponent, audioStatusTextLabel)
    Subscription frameSubscription;
};

}
