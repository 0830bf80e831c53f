#!/usr/bin/env bash
# Compiler launcher: all working copies share one cache of compiled files (ccache).
# For that a command must read the same in each of them, and the precompiled header, which contains its directory,
# is represented by a sum of its sources.
root=${BASH_SOURCE[0]%/cmake/compile.sh}
command -v ccache >/dev/null || exec "$@"

shopt -s extglob
cd -P . # The names of both folders may lead through a link.
inside=${PWD#"$(cd -P "$root" && pwd)"/}
up=${inside//+([^\/])/..}
arguments=()
isHeader=
previous=
for argument in "$@"; do
  if [ "$previous" = -Xclang ]; then
    case $argument in
      "$PWD"/*) argument=${argument#"$PWD"/} ;;
      "$root"/*) argument=$up/${argument#"$root"/} ;;
      -emit-pch) isHeader=1 ;;
    esac
  fi
  case $previous in
    -o) output=$argument ;;
    -MF) dependencies=$argument ;;
  esac
  arguments+=("$argument")
  previous=$argument
done

if [ -n "$isHeader" ]; then
  "$@" || exit
  # Without -r, read also takes the backslashes away that stand before the spaces of a name.
  IFS=$' \t\n' read -d '' -a sources < <(sed -e '1s/^[^:]*://' -e 's/\$\$/$/g' "$dependencies")
  cat "${sources[@]}" | sha256sum >"$output.sum"
  printf '%s\0' "${sources[@]}" >"$output.sources"
  exit
fi

export CCACHE_BASEDIR=$root CCACHE_PCH_EXTSUM=true CCACHE_SLOPPINESS=pch_defines,time_macros
export CCACHE_MAXSIZE=${CCACHE_MAXSIZE:-20G} CCACHE_NOHASHDIR=true
export CCACHE_DEPEND=true CCACHE_INODECACHE=true # Else all of Qt is preprocessed once more for each file that is not in the cache.
# With huge pages the compiler takes a quarter less time.
export GLIBC_TUNABLES=glibc.malloc.hugetlb=1:glibc.malloc.top_pad=4194304:glibc.malloc.mmap_threshold=33554432
exec ccache "${arguments[@]}"
