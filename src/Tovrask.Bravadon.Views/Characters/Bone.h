#pragma once

#include <QtCore/QObject>
#include <QtQml/qqmlregistration.h>

namespace Tovrask::Bravadon::Views
{

// The parts of a champion to which effects and artifacts are attached. Templates name them like this: Bone.Head.
class Bone : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("It only names the bones.")

public:
    enum ChampionBone
    {
        None = 0,
        Head = 1,
        RightWrist = 2,
        LeftWrist = 4,
        Root = 8,
    };
    Q_ENUM(ChampionBone)
};

using ChampionBone = Bone::ChampionBone;

}
