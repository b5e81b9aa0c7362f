# Sourced by ./play: builds the game for somebody who is waiting for it.

# fingerprint ROOT: changes with every file that the game is made of.
fingerprint() (
  cd "$1"
  find src tools content Directory.Build.props global.json \( -name bin -o -name obj \) -prune -o -type f ! -name '*.md' -exec cksum {} + | sort | cksum
)

# tell_progress: turns the build's output into a line for each step.
tell_progress() {
  local line done=0 all=$1 built='^ +([A-Za-z.]+) -> .*\.dll'
  while IFS= read -r line; do
    if [[ $line =~ $built ]]; then
      echo "  Code: ${BASH_REMATCH[1]} ($((++done)) of $all)"
    elif [[ $line == "  Content: "* ]]; then
      echo "$line"
    fi
  done >&2
}

# build_game ROOT: publishes it to artifacts/game and says how far it is; does and says nothing when the last build still holds.
build_game() {
  local root=$1 stamp=$1/artifacts/game/.sources log=$1/artifacts/build.log sources
  sources=$(fingerprint "$root")
  if [[ -f $stamp && $(<"$stamp") == "$sources" ]]; then
    return
  fi
  echo "Building Quillmarsh. The first time takes a while: every drawing and sound is made here." >&2
  mkdir -p "$root/artifacts"
  rm -f "$stamp"
  local projects=("$root"/src/*/*.csproj "$root"/tools/Content/*.csproj)
  if ! dotnet publish "$root/src/Desktop" -c Debug -o "$root/artifacts/game" -v m -clp:NoSummary 2>&1 | tee "$log" | tell_progress ${#projects[@]}; then
    cat "$log" >&2
    return 1
  fi
  echo "$sources" >"$stamp"
}
