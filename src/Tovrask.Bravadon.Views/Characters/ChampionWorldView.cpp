#include "Tovrask.Bravadon.Views/Characters/ChampionWorldView.h"

#include "Tovrask.Bravadon.Views/Effects/ChampionFxData.h"
#include "Tovrask.Bravadon.Views/Effects/FxComponent.h"

namespace Tovrask::Bravadon::Views
{

void ChampionWorldView::SetCharacter(const std::string& id)
{
    character = QString::fromStdString(id);
    championRenderer->SetCharacter(character);
}

void ChampionWorldView::SetMaterialOverride(const Config::ChampionMaterialOverrideConfig& materialOverrideConfig)
{
    championRenderer->SetMaterialOverride(materialOverrideConfig);
    if (beastRenderer)
        beastRenderer->SetMaterialOverride(materialOverrideConfig);
}

void ChampionWorldView::ResetMaterial()
{
    championRenderer->ResetMaterial();
    if (beastRenderer)
        beastRenderer->ResetMaterial();
}

void ChampionWorldView::SetWalking(bool isWalking)
{
    ChampionWorldViewBase::SetWalking(isWalking);
    if (beastAnimatorController)
        beastAnimatorController->SetWalking(isWalking);
}

void ChampionWorldView::OnRelease()
{
    ChampionWorldViewBase::OnRelease();
    SetTransfigured(false);
}

void ChampionWorldView::Setup()
{
    ChampionWorldViewBase::Setup();
    for (FxComponent* fx : fxPlayer->GetAllFxs())
    {
        fx->OnStopped.Add(this, &ChampionWorldView::HandleFxStopped);
        if (fx->DataType() == typeid(ChampionTransfigureFxData))
            fx->OnPlay.Add([this](FxComponent*) { SetTransfigured(true); }); // OnRelease sets the value back to false.
    }
}

void ChampionWorldView::SetFrozen(bool isFrozen)
{
    ChampionWorldViewBase::SetFrozen(isFrozen);
    if (beastAnimatorController)
        beastAnimatorController->SetFrozen(isFrozen);
}

void ChampionWorldView::SetTransfigured(bool transfigured)
{
    if (isTransfigured == transfigured)
        return;

    isTransfigured = transfigured;
    if (!transfiguredCharacter.isEmpty())
        championRenderer->SetCharacter(isTransfigured ? transfiguredCharacter : character);
    Q_EMIT isTransfiguredChanged();
}

}
