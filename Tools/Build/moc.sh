#!/usr/bin/env bash
# Runs Qt's moc without Qt's and the system's headers. It would read some 400 of them for each of ours, which takes
# twenty times as long, and all that it learns there stands in MocKnows.h.
here=${BASH_SOURCE[0]%/*}
arguments=()
for argument in "$@"; do
    case $argument in
        -I*/QtQml | -I*/QtQmlIntegration) arguments+=("$argument") ;;
        -I/usr/*) ;;
        *) arguments+=("$argument") ;;
    esac
done
moc=/usr/lib/qt6/libexec/moc
[ -x "$moc" ] || moc=$(qmake6 -query QT_INSTALL_LIBEXECS)/moc
exec "$moc" --include "$here/MocKnows.h" "${arguments[@]}"
