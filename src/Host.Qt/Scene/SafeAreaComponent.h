#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Host
{

// Covers the part of the screen that is free of cut-outs and system bars. Its parent must fill the screen.
class SafeAreaComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    explicit SafeAreaComponent(QQuickItem* parent = nullptr);

    static Rectangle GetSafeArea(); // in screen points; of the simulated device, if there is one

    void ApplySafeArea(Rectangle area);
    void SetSafeAreaIfNeeded();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::optional<Rectangle> lastSafeArea;
    Vector2 lastScreenSize;
    Base::Subscription frameSubscription;
};

}
