#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"

#include "Tovrask.AssetBundles/ViewTemplate.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* HeroTrackName = "targetTransform";

}

void HomeStateUiView::OnCreated()
{
    BaseStateUiView::OnCreated();
    heroButtonFeedbackDirector->MustHave().Track(HeroTrackName);
}

void HomeStateUiView::BindHeroButtonFeedback(QQuickItem& figure)
{
    heroButtonFeedbackDirector->SetBinding(HeroTrackName, &figure);
}

void HomeStateUiView::InstantiateGameModeFlavour(const AssetBundles::ViewTemplate& flags, bool onStart)
{
    if (!decoration) // All modes with flags use the same flags.
        decoration = As<Views::TournamentEntryDecorationView>(&flags.Create(flagParent));
    decoration->SetDecorationsActiveState(/*activate=*/true, /*instant=*/onStart);
}

void HomeStateUiView::HideRankedFlags()
{
    if (decoration)
        decoration->SetDecorationsActiveState(/*activate=*/false, /*instant=*/false);
}

}
