#pragma once

// For all modules that may use Qt. Nothing that changes often: a change here compiles all of them anew.
#include "Base/Precompiled.h"

#include <QtCore/QtCore>
#include <QtGui/QtGui>
#include <QtNetwork/QtNetwork>
#include <QtQml/QtQml>
#include <QtQuick/QtQuick>
