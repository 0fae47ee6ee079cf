# Sourced by play, test and .ci/run: finds the repository, and what the system lacks to build and run the game.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_CLI_UI_LANGUAGE=en
export HOME=${HOME:-$(unset HOME; echo ~)}

# Without these, a build that is interrupted would only be followed by the next one.
trap 'exit 130' INT
trap 'exit 143' TERM

say() { echo "$1" >&2; }

has_library() { ldconfig -p 2>/dev/null | grep -q "^\s*$1"; }

# The package's number differs from one Debian to the next.
newest_package() { apt-cache search --names-only "$1" | cut -d' ' -f1 | sort -V | tail -1; }

# Prints a pattern for each Debian package that is missing.
missing_packages() {
    has_library libicuuc.so || echo '^libicu[0-9]+$'
    has_library libssl.so.3 || echo '^libssl3(t64)?$'
    has_library libstdc++.so.6 || echo '^libstdc\+\+6$'
    [ -e /etc/ssl/certs/ca-certificates.crt ] || echo '^ca-certificates$'
    has_library libEGL.so.1 || echo '^libegl1$'
    has_library libGL.so.1 || echo '^libgl1$'
    compgen -G '/usr/lib/*/dri/*_dri.so' >/dev/null || echo '^libgl1-mesa-dri$'
    if [ -n "${DISPLAY:-}" ]; then
        has_library libX11.so.6 || echo '^libx11-6$'
        has_library libXext.so.6 || echo '^libxext6$'
        has_library libXcursor.so.1 || echo '^libxcursor1$'
        has_library libXi.so.6 || echo '^libxi6$'
        has_library libXrandr.so.2 || echo '^libxrandr2$'
        has_library libpulse.so.0 || has_library libasound.so.2 || echo '^libasound2(t64)?$'
    fi
}

need_dotnet() {
    command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }
}

prepare() {
    need_dotnet
    [ "$(uname)" = Linux ] || return 0

    local patterns names=() pattern
    patterns=$(missing_packages)
    [ -n "$patterns" ] || return 0
    if ! command -v apt-get >/dev/null; then
        echo "These libraries are missing (names of Debian packages):" $patterns >&2
        exit 1
    fi
    if [ "$(id -u)" = 0 ]; then apt-get update -qq >&2 || exit; fi
    for pattern in $patterns; do names+=("$(newest_package "$pattern")"); done
    if [ "$(id -u)" = 0 ]; then
        echo "Installing ${names[*]}" >&2
        DEBIAN_FRONTEND=noninteractive apt-get install -qq -y --no-install-recommends "${names[@]}" >/dev/null || exit
    else
        echo "The system lacks some packages. Install them with:" >&2
        echo "  sudo apt-get install ${names[*]}" >&2
        exit 1
    fi
}

# quiet COMMAND...: runs it in the repository; shows what it says only when it fails.
quiet() {
    local output code
    output=$(cd "$root" && "$@" 2>&1) && return
    code=$?
    echo "$output" >&2
    return "$code"
}

build() { quiet dotnet build "$@" -v quiet --nologo -tl:off; }

# publish PROJECT [OPTION...]: compiles a program ahead of time, so that no frame waits for the compiler.
publish() {
    local command=(dotnet publish "$@" -c Release --use-current-runtime --self-contained false -v quiet --nologo -tl:off)
    # The ahead-of-time compiler is one more download. Without it the game only plays less smoothly at first.
    (cd "$root" && "${command[@]}" -p:PublishReadyToRun=true >/dev/null 2>&1) || quiet "${command[@]}"
}

# Art, sounds, texts and levels; what didn't change is taken from a cache.
build_content() { quiet dotnet run --project tools/Content -c Release; }
