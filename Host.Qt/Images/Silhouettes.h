#pragma once

#include <QtGui/QImage>

namespace Host
{

QImage MakeSilhouette(QImage picture, QColor color); // on any thread

}
