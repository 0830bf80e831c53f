# Sourced by ./run, ./test and the other scripts: installs what is missing and builds.

set -euo pipefail
script=$(realpath "$0")
# Resolves links. Otherwise, the compiler would find the same files under two names.
cd -P "$(dirname "${BASH_SOURCE[0]}")/.."
[ -w "${TMPDIR:-/tmp}" ] || unset TMPDIR
[ -x cmake/compile.sh ] || # Archives from some systems lose the right to execute files.
    grep -lsd skip '^#!/' ./* .ci/* cmake/* scripts/* | xargs chmod +x || true

Fail() {
    printf '%s\n' "$@" >&2
    exit 1
}

# HelpIfAsked PROGRAM ARGUMENT...
# If the arguments contain --help, prints the script's first comment and, if the program is built, the options of the
# program. Builds nothing.
HelpIfAsked() {
    local program=$1 file
    shift
    case " $* " in *" --help "* | *" -h "*) ;; *) return 0 ;; esac
    sed -n '2,${ /^#/!q; s/^# \{0,1\}//p; }' "$script"
    for file in build/{release,debug,sanitize}/"$program"; do
        [ -f "$file" ] && echo && exec "$file" --help
    done
    [ -z "$program" ] || echo "After the first build, --help also lists all options."
    exit
}

InstallMissingPackages() {
    local debian hint=build/packages-named
    debian=$(. /etc/os-release 2>/dev/null && [ "${ID:-}" = debian ] && echo "${VERSION_ID:-}") || true
    if [[ $debian != 1[23] ]] || ! command -v apt-get >/dev/null; then
        [ "$hint" -nt scripts/packages.txt ] && return
        echo "Missing packages are installed automatically only on Debian 12 and 13. Here, install the packages in scripts/packages.txt yourself."
        mkdir -p build
        touch "$hint"
        return
    fi

    local missing=() name purpose
    local installed
    installed=$(dpkg-query -W -f '${db:Status-Abbrev}${Package}\n' | sed -n 's/^[hi]i *//p')
    while read -r name purpose; do
        case $name in '#'* | '') continue ;; esac
        [ "$debian" = 12 ] && name=${name%/*} || name=${name#*/}
        grep -qxF "$name" <<<"$installed" && continue
        [ ${#missing[@]} -gt 0 ] || echo "These packages are missing and will be installed:"
        printf '  %-32s %s\n' "$name" "$purpose"
        missing+=("$name")
    done <scripts/packages.txt
    [ ${#missing[@]} -gt 0 ] || return 0
    echo "That may take some minutes."

    local asRoot=()
    if [ "$(id -u)" != 0 ]; then
        echo "This needs administrator rights; sudo may ask for your password."
        command -v sudo >/dev/null && { sudo -n true 2>/dev/null || sudo -v; } ||
            Fail "You may not install packages. Ask an administrator to run:" "  apt-get install ${missing[*]}"
        asRoot=(sudo)
    fi

    # Tries three times, because a mirror may fail for a moment, or the system may just be updating itself.
    local log tries=3
    log=$(mktemp)
    trap 'exit 130' INT # After Ctrl+C, apt-get reports success, so the script must end by itself.
    until InstallPackages 2>&1 | if [ -t 1 ]; then tee "$log"; else cat >"$log"; fi; do
        if [ $((--tries)) = 0 ]; then
            [ -t 1 ] || tail -n 5 "$log" >&2
            Fail "The packages could not be installed. Is there a network connection, and room on the disk?" "The output of apt-get is in $log."
        fi
        sleep 10
    done
    trap - INT
    rm -f "$log"
}

# InstallPackages: one try of InstallMissingPackages
InstallPackages() {
    local quietly=("${asRoot[@]}" env DEBIAN_FRONTEND=noninteractive LC_ALL=C.UTF-8)
    local aptGet=("${quietly[@]}" apt-get -o Acquire::http::Timeout=20 -o Acquire::Retries=0 -o DPkg::Lock::Timeout=600)
    "${quietly[@]}" dpkg --configure -a # completes interrupted installations
    # Gives up if no server answers, because apt-get would wait again for each package.
    { "${aptGet[@]}" update || true; } | tee /dev/stderr | grep -c '^\(Get\|Hit\):' >/dev/null || return
    "${aptGet[@]}" install -y --no-install-recommends "${missing[@]}"
}

# Build PRESET TARGET...
Build() {
    local preset=$1 log lock
    shift
    # CMake and Qt write the path into their files without escaping these characters, and then cannot read it.
    case $PWD in
        *['#&<>;,"[]\|$`']*)
            Fail 'The path of the project must not contain any of # & < > ; , " [ ] \ | $ `. Move or rename this folder:' "  $PWD" ;;
    esac
    local neededMegabytes=500 freeMegabytes
    [ "$preset" = release ] || [ -e "build/$preset/.ninja_log" ] || neededMegabytes=1500
    # Later builds need less, because most new files replace old ones.
    [ ! -e "build/$preset/$1" ] || neededMegabytes=100
    freeMegabytes=$(df -Pm . | awk 'NR == 2 { print $4 }')
    [ "$freeMegabytes" -ge $neededMegabytes ] ||
        Fail "Only $freeMegabytes MB are free on this disk; this build needs $neededMegabytes."

    mkdir -p build
    [ -z "$(find build -maxdepth 2 ! -writable -print -quit)" ] ||
        Fail "Some files in build/ belong to another user, for example after a build with sudo. Delete that folder:" "  sudo rm -r build"
    exec {lock}>"build/$preset.lock"
    flock -n "$lock" || { echo "Another build is running here; waiting for it." >&2 && flock "$lock"; }
    # If a file had a date in the future, ninja would set up the build again and again.
    find . -name .git -prune -o -type f -newermt '1 minute' -exec touch {} + || true
    [ -e "build/$preset/.ninja_log" ] || echo "The first build may take half an hour; later ones take seconds." >&2
    # If ccache cannot write to its folder, it compiles nothing.
    local caches=${XDG_CACHE_HOME:-${HOME:-}/.cache}
    mkdir -p "$caches" 2>/dev/null && [ -w "$caches" ] || export CCACHE_DIR=${CCACHE_DIR:-$PWD/build/ccache}
    log=build/$preset.log
    # By default, CMake keeps its first compiler, even if CXX names another one now or if the first one was removed. It
    # keeps the first CXXFLAGS and LDFLAGS as well.
    local before now fresh=() flags=(-DCMAKE_CXX_FLAGS="${CXXFLAGS:-}" -DCMAKE_EXE_LINKER_FLAGS="${LDFLAGS:-}")
    before=$(sed -n 's/^CMAKE_CXX_COMPILER:[A-Z]*=//p' "build/$preset/CMakeCache.txt" 2>/dev/null || true)
    [[ -z ${CXX:-} || $($CXX --version 2>/dev/null) =~ 'clang version '([0-9]+) && ${BASH_REMATCH[1]} -ge 16 ]] ||
        Fail "CXX must name an installed clang of version 16 or newer, not $CXX."
    now=${CXX:-$before}
    [ "$(command -v "${now%% *}")" = "$before" ] || fresh=(--fresh)
    if ! cmake --preset "$preset" "${fresh[@]}" "${flags[@]}" >"$log" 2>&1; then
        cat "$log" >&2
        Fail "CMake failed. The build needs all packages in scripts/packages.txt." \
            "If this folder was moved or copied, delete build/."
    fi
    # After a system update, the new headers have the date at which they were packed. It may be older than the
    # precompiled header. Then ninja keeps the outdated precompiled header, and the compiler refuses it. So it is
    # deleted here.
    local sources
    for sources in "build/$preset"/CMakeFiles/*/*.pch.sources; do
        [ -z "$(find -files0-from "$sources" -newercm "${sources%.sources}" -print -quit 2>/dev/null)" ] || rm "${sources%.sources}"
    done
    if [ -t 1 ]; then
        ninja -C "build/$preset" "$@" || Fail "The build failed."
    elif ninja -C "build/$preset" "$@" >"$log" 2>&1; then
        # Shows warnings, such as texts that are not translated yet.
        grep -E '^(content|[^ ]*\.qml:).*: warning: ' "$log" >&2 || true
    else
        grep -vE '^\[[0-9]+/[0-9]+\] (Building|Linking|Automatic)' "$log" | tail -n 100 >&2
        Fail "The build failed. Its whole output is in $log."
    fi
    exec {lock}>&- # Otherwise, the game would hold the lock, perhaps for hours.
}

# RunAndLog FILE PROGRAM ARGUMENT...
# Writes the game's log into the file. If the game has not started, for example because of a wrong option, the file is
# shown.
RunAndLog() {
    local log=$1 status=0
    shift
    "$@" 2>"$log" || status=$?
    [ $status = 0 ] || [ "$(wc -l <"$log")" -gt 3 ] || cat "$log" >&2
    return $status
}

# StartVirtualDisplay: starts an invisible screen with OpenGL. It is closed when the script ends.
StartVirtualDisplay() {
    local file
    file=$(mktemp)
    Xvfb -displayfd 3 -screen 0 1400x2600x24 +extension GLX -nolisten tcp >/dev/null 2>&1 3>"$file" &
    virtualDisplay=$!
    trap 'kill $virtualDisplay 2>/dev/null || true' EXIT
    for _ in $(seq 1000); do # On a busy machine, this may take long.
        [ -s "$file" ] && break
        kill -0 $virtualDisplay 2>/dev/null || Fail "The virtual display (Xvfb) could not be started."
        sleep 0.1
    done
    [ -s "$file" ] || Fail "The virtual display (Xvfb) does not answer."
    DISPLAY=:$(cat "$file")
    rm -f "$file"
    export DISPLAY
    export QT_QPA_PLATFORM=offscreen QT_QUICK_BACKEND=rhi QSG_RHI_BACKEND=opengl LIBGL_ALWAYS_SOFTWARE=1
}
