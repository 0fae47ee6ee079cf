# Sourced by play, test and .ci/run: finds the repository, and what the system lacks to build and run the game.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_CLI_UI_LANGUAGE=en
export HOME=${HOME:-$(unset HOME; echo ~)}

# Without these, a build that is interrupted would only be followed by the next one.
trap 'exit 130' INT
trap 'exit 143' TERM

say() { echo "$1" >&2; }

# For whoever sits before a terminal; logs stay short.
tell() { [ ! -t 2 ] || printf '\r\033[K%s' "$1" >&2; }

# ldconfig lies where only root's PATH leads.
has_library() { PATH=$PATH:/usr/sbin:/sbin ldconfig -p 2>/dev/null | grep -q "^\s*$1"; }

# has_file PATH...: one of them exists.
has_file() {
    local path
    for path; do [ ! -e "$path" ] || return 0; done
    return 1
}

# The package's number differs from one Debian to the next.
newest_package() { apt-cache search --names-only "$1" | cut -d' ' -f1 | sort -V | tail -1; }

# missing_packages [FOLDER]: prints a line for each thing that isn't found: a pattern for its package on Debian, and its name.
# Files are looked for below the folder.
missing_packages() {
    has_library libicuuc.so || echo '^libicu[0-9]+$ ICU'
    has_library libssl.so.3 || echo '^libssl3(t64)?$ OpenSSL 3'
    has_library libstdc++.so.6 || echo '^libstdc\+\+6$ libstdc++'
    has_file "${1:-}"/etc/{ssl/certs/ca-certificates.crt,ssl/certs/ca-bundle.crt,ssl/ca-bundle.pem,ssl/cert.pem,pki/tls/certs/ca-bundle.crt} ||
        echo "^ca-certificates$ the web's certificates"
    has_library libEGL.so.1 || echo '^libegl1$ EGL'
    has_library libGL.so.1 || echo '^libgl1$ OpenGL'
    has_file "${1:-}"/usr/{lib/*,lib64,lib}/dri/*_dri.so || echo "^libgl1-mesa-dri$ Mesa's drivers"
    if [ -n "${DISPLAY:-}" ]; then
        has_library libX11.so.6 || echo '^libx11-6$ libX11'
        has_library libXext.so.6 || echo '^libxext6$ libXext'
        has_library libXcursor.so.1 || echo '^libxcursor1$ libXcursor'
        has_library libXi.so.6 || echo '^libxi6$ libXi'
        has_library libXrandr.so.2 || echo '^libxrandr2$ libXrandr'
        has_library libpulse.so.0 || has_library libasound.so.2 || echo '^libasound2(t64)?$ ALSA'
    fi
}

need_dotnet() {
    command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: https://dotnet.microsoft.com/download" >&2; exit 1; }
}

# What isn't found keeps nobody from playing: the game says itself what it really lacks.
prepare() {
    need_dotnet
    [ "$(uname)" = Linux ] || return 0

    local missing names pattern packages=() is_root=false
    missing=$(missing_packages)
    [ -n "$missing" ] || return 0
    names=$(cut -d' ' -f2- <<<"$missing" | paste -sd, - | sed 's/,/, /g')
    [ "$(id -u)" != 0 ] || is_root=true
    if command -v apt-get >/dev/null; then
        if $is_root; then apt-get update -qq >&2; fi
        for pattern in $(cut -d' ' -f1 <<<"$missing"); do packages+=($(newest_package "$pattern")); done
    fi
    if [ ${#packages[@]} = 0 ]; then
        say "The system seems to lack $names."
    elif $is_root; then
        say "Installing ${packages[*]}"
        DEBIAN_FRONTEND=noninteractive apt-get install -qq -y --no-install-recommends "${packages[@]}" >/dev/null ||
            say "The system still seems to lack $names."
    else
        say "The system seems to lack $names. To install that: sudo apt-get install ${packages[*]}"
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
