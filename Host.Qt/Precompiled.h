#pragma once

// For all modules that may use Qt. Nothing of our own: a change here compiles everything anew.
#include "Base/Precompiled.h"

#include <QtCore/QtCore>
#include <QtGui/QtGui>
#include <QtNetwork/QtNetwork>
#include <QtQml/QtQml>
#include <QtQuick/QtQuick>
