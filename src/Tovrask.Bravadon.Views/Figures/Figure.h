#pragma once

#include "Host.Qt/Images/Effect.h"

namespace Tovrask::Bravadon::Config
{
struct ChampionMaterialOverrideConfig;
}

namespace Tovrask::Bravadon::Views
{

// Shows a champion, minion, boss or hero. The build creates a picture for each part of the figure.
// Every figure is drawn on a canvas of 120 x 150 units, with its feet at (60, 140).
class Figure : public Host::Effect
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString folder MEMBER folder REQUIRED)                                       // contains the pictures
    Q_PROPERTY(QString character READ Character WRITE SetCharacter NOTIFY characterChanged) // "LavaKnight"

public:
    using Effect::Effect;

    const QString& Character() const { return character; }
    QString PictureOf(const QString& slot) const; // Empty without a character.
    void SetCharacter(const QString& newCharacter);

    void SetMaterialOverride(const Config::ChampionMaterialOverrideConfig& materialOverrideConfig);
    void ResetMaterial() { SetLook(Qt::transparent); }

Q_SIGNALS:
    void characterChanged();

private:
    QString folder;
    QString character;
};

}
