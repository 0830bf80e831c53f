#pragma once

// The headers for all modules that may use Qt. Add nothing that changes often, because every change here compiles all
// these modules again.
#include "Base/Precompiled.h"

#include <QtCore/QtCore>
#include <QtGui/QtGui>
#include <QtNetwork/QtNetwork>
#include <QtQml/QtQml>
#include <QtQuick/QtQuick>
