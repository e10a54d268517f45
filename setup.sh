#!/usr/bin/env bash
# Installs the packages that aren't there yet and configures the build folder.
set -euo pipefail
cd "$(dirname "$0")"

fail() {
    echo "$*" >&2
    exit 1
}

# What root builds nobody else can build on, and a child's records would lie in root's home.
[ -z "${SUDO_USER-}" ] || [ -O . ] ||
    fail "Please start this without sudo. It asks for your password when packages have to be installed."
for folder in build node_modules; do
    [ -e $folder ] || folder=.
    [ -w $folder ] ||
        fail "You may not write to $(realpath $folder). If it was made with sudo: sudo chown -R $(id -un) \"$PWD\""
done

mapfile -t wanted < <(grep -v '^#' packages.txt)
find_missing() {
    local package installed
    installed=" $(dpkg-query -W -f='${db:Status-Status}:${Package} ' "${wanted[@]}" 2>/dev/null || true)"
    missing=()
    for package in "${wanted[@]}"; do
        [[ $installed == *" installed:$package "* ]] && continue
        command -v "$package" >/dev/null || missing+=("$package") # npm may have come another way
    done
}
find_missing
if [ ${#missing[@]} -gt 0 ]; then
    echo "To be installed: ${missing[*]}"
    sudo=
    [ "$(id -u)" = 0 ] || sudo=sudo
    # Other software may have a broken source or package: what counts is what is there in the end.
    $sudo sh -c 'apt-get update -q; DEBIAN_FRONTEND=noninteractive apt-get install -q -y --no-install-recommends "$@"' \
        sh "${missing[@]}" || true
    find_missing
    [ ${#missing[@]} = 0 ] || fail "
These packages could not be installed. They come from the internet; Debian 12 and 13 have them all. If you have no sudo,
let root do it, then start again:
apt-get install --no-install-recommends ${missing[*]}"
fi

# What came here while the clock was ahead is newer than all that is made of it, and Ninja would configure for ever. A
# minute it can wait for, and another build may be writing at this moment. Some files may be root's.
ahead="-newermt +1minute"
find . \( -path ./.git -o -path './build*' \) -prune -o $ahead -exec touch -h -d "@$(date +%s)" {} + || true

if [ ! -d node_modules ] || [ package-lock.json -nt node_modules/.package-lock.json ]; then
    npm ci --no-audit --no-fund || fail "
The drawings that npm brings could not be fetched. They come from the internet, once."
fi

[ ! -e .git ] || git config merge.texts.driver 'tools/texts merge %O %A %B' || true

# What came along when the project was moved or copied would build in its former place, or not at all. An upgrade of the
# system, which takes the former CMake away, brings other libraries, and headers that look older than what was built. After
# a build while the clock was ahead every change looks older.
for cache in build*/CMakeCache.txt; do
    [ -f "$cache" ] || continue
    former=$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$cache")
    cmake=$(sed -n 's/^CMAKE_ROOT:INTERNAL=//p' "$cache")
    made=("${cache%/*}"/{build.ninja,.ninja_log,CMakeFiles,davadade} "$cache") # the cache last, if interrupted
    # Each start writes Ninja's log, also when nothing is built: what counts are the times in it.
    late=$(find "${made[@]}" -maxdepth 0 ! -name .ninja_log $ahead 2>/dev/null
        awk -v soon="$(date -d +1minute +%s)" '$3 / 1e9 > soon' "${made[1]}" 2>/dev/null) || true
    [[ $former -ef . && -e $cmake/Modules/CMake.cmake && -z $late ]] || rm -rf "${made[@]}"
done

[ -f build/build.ninja ] || cmake -S . -B build -G Ninja "$@"
