# Sourced by play, test and CI: installs what is missing and builds. What goes wrong is one clear line.
cd -P "$(dirname "${BASH_SOURCE[0]}")/.." || exit 1
stop() {
    echo "$*" >&2
    exit 1
}

trap 'rm -f "$log"' EXIT
trap 'echo >&2; exit 130' INT
log=$(mktemp 2>/dev/null) && { echo >"$log"; } 2>/dev/null || stop "Nothing can be written to ${TMPDIR:-/tmp}."

needs_room() { # MiB, what for, on the disk of which folder
    [ "$(df -Pm "$3" | awk 'NR == 2 { print $4 }')" -ge "$1" ] || stop "The disk is full: $2 needs $1 MB."
}

out_of_room() { # says so if that was the reason, or if not even that could be written down
    { ! grep -aqF 'No space left' "$log" && echo >>"$log"; } 2>/dev/null || stop "The disk is full."
    false
}

get() { # as root, and when no other program is installing something; what it starts keeps nobody waiting
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive \
        apt-get -o DPkg::Lock::Timeout=600 -o Acquire::Retries=0 "$@" >>"$log" 2>&1 8>&-
}

why_not_installed() {
    local why
    why=$(grep -aoE '(Temporary failure|Could not resolve|Could not connect).*' "$log" | tail -n 1)
    [ -z "$why" ] || why="Is there a network? $why"
    echo "${why:-$(grep -aE '^E:|No space left' "$log" | tail -n 1)}" | cut -c1-200
}

packages=(scripts/packages.txt)  # the lists of what a build needs

install_missing() { # of this list
    local list=$1 missing root=() by_hand looked=build/installed-${1##*/}
    # Since the last look neither the list nor what is installed has changed.
    [ "$list" -nt "$looked" ] || [ /var/lib/dpkg/status -nt "$looked" ] || return 0
    missing=$(comm -23 <(sort "$list") \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' 2>/dev/null | sed -n 's/^installed //p' | sort -u) | xargs)
    [ -n "$missing" ] || { mkdir -p build && touch "$looked"; return 0; }
    command -v apt-get >/dev/null || stop "These packages are missing: $missing"
    needs_room 1300 "installing what is missing" /usr
    by_hand="Please install as root: apt-get install --no-install-recommends $missing"
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null && sudo true || stop "$by_hand"
        root=(sudo)
    fi
    echo "Installing what is missing (up to 210 MB to load) ..." >&2
    # shellcheck disable=SC2086
    set -- install -y --no-install-recommends $missing
    get "$@" && return
    until get update || ! tail -n 2 "$log" | grep -q 'get lock'; do sleep 5; done
    get "$@" || stop "Could not install what is missing. $(why_not_installed)"
}

progress() { # tells "[12/557] Building ..." as a part, in one place
    local made all told=
    while IFS='[/]' read -r _ made all _; do
        [ "${all:-0}" -gt 2 ] 2>/dev/null || continue
        [ -n "$told" ] || echo "Building ..." >&2
        told=1
        [ ! -t 2 ] || printf '\r%3d %%' $((100 * made / all)) >&2
    done
    [ -z "$told" ] || [ ! -t 2 ] || printf '\r     \r' >&2
}

wait_for_turn() { # of several starts in one folder one installs and builds; held until 8 is closed
    (mkdir -p build && : >>build/turn) 2>/dev/null || stop "Nothing can be written to $PWD."
    exec 8>build/turn
    flock -n 8 && return
    echo "Waiting for another start that builds ..." >&2
    flock 8
}

at_once() { # so many processes of nearly 1 GB: one per core, if they fit into the memory
    local fit cores
    fit=$(awk '/MemAvailable/ { print int($2 / 1000000) }' /proc/meminfo)
    cores=$(nproc)
    echo $((fit >= cores ? cores : fit > 1 ? fit : 1))
}

build() { # preset target...
    local preset=$1 room=400 list
    shift
    wait_for_turn
    for list in "${packages[@]}"; do install_missing "$list"; done
    # A folder that was moved or renamed is prepared anew.
    if ! grep -qsxF "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" "build/$preset/CMakeCache.txt" ||
        [ ! -f "build/$preset/build.ninja" ]; then
        [ "$preset" = play ] || room=2600
        needs_room $room "the build" .
        cmake --fresh --preset "$preset" >"$log" 2>&1 || out_of_room ||
            stop "Could not prepare the build: $(grep -a Error -A 3 "$log" | tail -n +2 | head -n 3)"
        echo "The first build takes some minutes." >&2
    fi
    (set -o pipefail && ninja -j "$(at_once)" -C "build/$preset" "$@" 2>&1 | tee "$log" | progress) || {
        out_of_room
        grep -aqE 'Killed signal|out of memory|memory exhausted' "$log" && stop "The memory is full. The next start goes on."
        cp "$log" "build/$preset.log"
        grep -aE '(^| )error: ' "$log" | cut -c1-300 | head -n 5 >&2
        stop "The build failed. All that was said is in build/$preset.log"
    }
    exec 8>&-
}

keep_tidy() { # what runs beside this from now on ends with it, and its files go, whatever happens
    TMPDIR=$(mktemp -d) || exit 1
    export TMPDIR
    trap 'kill $(jobs -p) 2>/dev/null; wait; rm -rf "$TMPDIR" "$log"' EXIT  # Ctrl+C does not reach it
    trap 'trap "" TERM; exit 143' TERM  # a second one would cut the tidying short
}
