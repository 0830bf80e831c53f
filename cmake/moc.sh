#!/usr/bin/env bash
# Runs Qt's moc without the headers of Qt and the system. Otherwise, moc would read some 400 of them for each of our
# headers, which takes twenty times as long. All that it needs from them is in MocKnows.h. CMake replaces the names
# between @.
arguments=()
for argument in "$@"; do
    case $argument in
        "-I@CMAKE_SOURCE_DIR@"* | -I*/QtQml | -I*/QtQmlIntegration) arguments+=("$argument") ;;
        -I*) ;;
        *) arguments+=("$argument") ;;
    esac
done
exec "@MOC@" --include "@CMAKE_SOURCE_DIR@/cmake/MocKnows.h" "${arguments[@]}"
