# Sourced by the scripts at the top of the repository: makes sure that what they need is there.

export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1
export MSBUILDTERMINALLOGGER=off

# need PACKAGE...: installs those Debian packages that are missing, and says so.
need() {
  [[ -f /etc/debian_version ]] || return 0
  local package missing=()
  for package in "$@"; do
    [[ $(dpkg-query -W -f '${Status}' "$package" 2>/dev/null) == *"ok installed" ]] || missing+=("$package")
  done
  ((${#missing[@]})) || return 0
  echo "Installing ${missing[*]}" >&2
  local root=()
  ((EUID == 0)) || root=(sudo)
  "${root[@]}" apt-get update -qq >&2
  DEBIAN_FRONTEND=noninteractive "${root[@]}" apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# has_display: only Linux can be without one. An empty DISPLAY asks for a virtual screen, also under Wayland.
has_display() {
  [[ $OSTYPE != linux* || -n ${DISPLAY-${WAYLAND_DISPLAY:-}} ]]
}

# with_display WIDTHxHEIGHT COMMAND...: runs a command that opens a window, in a virtual screen where there is no other.
with_display() {
  local size=$1 number display code=0
  shift
  need libgl1 libgl1-mesa-dri libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6
  if has_display; then
    "$@"
    return
  fi
  need xvfb
  # The server itself picks a free number and writes it down once it answers. In a session of its own, Ctrl-C leaves it
  # to a game that has yet to save.
  number=$(mktemp)
  setsid Xvfb -displayfd 9 -screen 0 "${size}x24" -nolisten tcp 9>"$number" >/dev/null 2>&1 &
  display=$!
  # shellcheck disable=SC2064
  trap "kill $display 2>/dev/null; rm -f $number" EXIT
  while [[ ! -s $number ]]; do
    kill -0 $display 2>/dev/null || { echo "The virtual screen did not start." >&2; return 1; }
    sleep 0.05
  done
  DISPLAY=":$(<"$number")" "$@" || code=$?
  kill $display
  wait $display 2>/dev/null || true
  rm -f "$number"
  trap - EXIT
  return $code
}

# quietly build|publish PROJECT [OPTION...]: only problems speak.
quietly() {
  local log
  log=$(mktemp)
  if ! dotnet "$@" -v q -clp:NoSummary >"$log" 2>&1; then
    cat "$log" >&2
    rm -f "$log"
    return 1
  fi
  rm -f "$log"
}
