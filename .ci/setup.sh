# What ./play, ./test and .ci/run share: each function makes sure of one thing and says so if it cannot.
root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

need_dotnet() {
  export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
  (cd "$root" && dotnet --version) >/dev/null 2>&1 || { echo "Mabbo needs the .NET 10 SDK: https://dotnet.microsoft.com/download" >&2; exit 1; }
}

# quietly COMMAND... : says something only if it fails
quietly() {
  local said
  said=$("$@" 2>&1) || { echo "$said"; exit 1; }
}

# build RESULT PROJECT [OPTION...] : builds only what has changed since it last did, and says so, for it takes a while
build() {
  local result=$1; shift
  local mark="$root/$result.sources" sources
  sources=$(cd "$root" && find . \( -name bin -o -name obj -o -name '.git*' \) -prune -o -type f -printf '%p %T@\n' 2>/dev/null | sort | cksum) || sources=""
  [ -n "$sources" ] && [ -e "$root/$result" ] && [ "$sources $*" = "$(cat "$mark" 2>/dev/null)" ] && return
  echo "Building Mabbo" >&2
  quietly dotnet build "$@" -nologo -clp:ErrorsOnly
  echo "$sources $*" >"$mark"
}

# install PACKAGE... : with apt, as root or through sudo
install() {
  command -v apt-get >/dev/null || { echo "Please install: $*" >&2; exit 1; }
  local as=""
  [ "$(id -u)" = 0 ] || as=sudo
  echo "Installing $*" >&2
  quietly $as apt-get update -qq
  quietly $as env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "$@"
}

# What the window, its pictures and its text find in the system; everything else comes with the packages.
need_libraries() {
  [ "$(uname -s)" = Linux ] || return 0
  local missing=() pair
  for pair in fontconfig.so.1=libfontconfig1 GL.so.1=libgl1 GLX_mesa.so.0=libglx-mesa0 X11.so.6=libx11-6 Xext.so.6=libxext6 \
    Xcursor.so.1=libxcursor1 Xi.so.6=libxi6 Xfixes.so.3=libxfixes3 Xrandr.so.2=libxrandr2 Xss.so.1=libxss1; do
    has_library "lib${pair%%=*}" || missing+=("${pair#*=}")
  done
  [ ${#missing[@]} = 0 ] || install "${missing[@]}"
}

has_library() { { ldconfig -p 2>/dev/null || /sbin/ldconfig -p 2>/dev/null; } | grep "$1" >/dev/null; }

# A machine without a screen gets a virtual one for as long as the script runs.
need_screen() {
  [ "$(uname -s)" = Linux ] && [ -z "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || return 0
  command -v Xvfb >/dev/null || install xvfb libgl1-mesa-dri
  local pipe number
  pipe=$(mktemp -u)
  mkfifo "$pipe"
  # Without -noreset it would start anew after each program, and turn away one that comes meanwhile.
  Xvfb -displayfd 3 -noreset -screen 0 1280x720x24 +extension GLX 3>"$pipe" >/dev/null 2>&1 &
  screen_pid=$!
  trap 'kill $screen_pid 2>/dev/null || true' EXIT
  read -r number <"$pipe"
  rm -f "$pipe"
  export DISPLAY=":$number"
}
