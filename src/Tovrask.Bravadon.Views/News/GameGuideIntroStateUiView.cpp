#include "Tovrask.Bravadon.Views/News/GameGuideIntroStateUiView.h"

namespace Tovrask::Bravadon::Views
{

void GameGuideIntroStateUiView::PlayTransition()
{
    transitionInDirector->OnStopped.Add([this] { OnTransitionEnd.Raise(); });
    transitionInDirector->PlayFromStart();
}

void GameGuideIntroStateUiView::SetOptionsButton(const QQuickItem& target)
{
    const QPointF center = optionsButtonTransform->parentItem()->mapFromItem(&target, target.boundingRect().center());
    optionsButtonTransform->setPosition(center - optionsButtonTransform->boundingRect().center());
}

}
