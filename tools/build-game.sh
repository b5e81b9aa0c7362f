# Sourced by ./play and ./show: builds the game in artifacts/game for somebody who is waiting for it.

# fingerprint ROOT: changes with every file that the program is made of.
fingerprint() (
  cd "$1"
  find src tools ./*.props global.json \( -name bin -o -name obj \) -prune -o -type f ! -name '*.md' -exec cksum {} + | sort | cksum
)

# tell_progress PROJECTS: turns the build's output into a line for each project.
tell_progress() {
  local line done=0 built='^ +([A-Za-z.]+) -> .*\.dll'
  while IFS= read -r line; do
    if [[ $line =~ $built ]]; then
      echo "  Code: ${BASH_REMATCH[1]} ($((++done)) of $1)"
    fi
  done >&2
}

# build_program ROOT: does and says nothing when the last build still holds.
build_program() {
  local root=$1 stamp=$1/artifacts/game/.sources log=$1/artifacts/build.log sources
  sources=$(fingerprint "$root")
  if [[ -f $stamp && $(<"$stamp") == "$sources" ]]; then
    return
  fi
  echo "Building Quillmarsh" >&2
  mkdir -p "$root/artifacts"
  rm -rf "$root/artifacts/game"
  local projects=("$root"/src/*/*.csproj "$root"/tools/Content/*.csproj)
  if ! dotnet publish "$root/src/Desktop" -c Debug -o "$root/artifacts/game" -p:WithContent=false -v m -clp:NoSummary 2>&1 | tee "$log" | tell_progress ${#projects[@]}; then
    cat "$log" >&2
    return 1
  fi
  echo "$sources" >"$stamp"
}

# build_content ROOT: the same for what is not code; the program finds it in the repository.
build_content() {
  local built=$1/artifacts/content/.built
  if [[ ! -f $built ]]; then
    echo "Every drawing and sound is made here. This takes a while, once." >&2
  elif [[ -z $(find "$1/content" "$1/tools/Content/bin/Debug/net10.0/Quillmarsh.Content.dll" -newer "$built" -print -quit) ]]; then
    return
  fi
  dotnet "$1/tools/Content/bin/Debug/net10.0/Quillmarsh.Content.dll" build "$1" >&2
}
