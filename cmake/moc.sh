#!/usr/bin/env bash
# Runs Qt's moc without Qt's and the system's headers. It would read some 400 of them for each of ours, which takes
# twenty times as long, and all that it learns there stands in MocKnows.h. CMake fills in what stands between @.
arguments=()
for argument in "$@"; do
    case $argument in
        "-I@CMAKE_SOURCE_DIR@"* | -I*/QtQml | -I*/QtQmlIntegration) arguments+=("$argument") ;;
        -I*) ;;
        *) arguments+=("$argument") ;;
    esac
done
exec "@MOC@" --include "@CMAKE_SOURCE_DIR@/cmake/MocKnows.h" "${arguments[@]}"
