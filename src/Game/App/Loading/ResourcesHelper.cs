using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Finds pictures that belong to a machine.</summary>
public static class ResourcesHelper
{
    /// <summary>The machine's title for the windows that announce it, if it has one.</summary>
    public static Sprite? LoadUnlockTitle(string themeId) => Assets.TryLoad<Sprite>("unlock-title_" + themeId.ToLowerInvariant());
}
