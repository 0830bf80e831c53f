#include "Tovrask.Bravadon.Views/Figures/Figure.h"

#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"

namespace Tovrask::Bravadon::Views
{

void Figure::SetCharacter(const QString& newCharacter)
{
    if (character == newCharacter)
        return;

    character = newCharacter;
    Q_EMIT characterChanged();
}

QString Figure::PictureOf(const QString& slot) const
{
    return character.isEmpty() ? QString() : folder + character + slot + ".svg";
}

void Figure::SetMaterialOverride(const Config::ChampionMaterialOverrideConfig& materialOverrideConfig)
{
    const Host::Color& look = materialOverrideConfig.look;
    SetLook(QColor::fromRgbF(look.red, look.green, look.blue, look.alpha));
}

}
