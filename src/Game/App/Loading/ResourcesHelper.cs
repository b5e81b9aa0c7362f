using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Finds pictures that belong to a machine.</summary>
public static class ResourcesHelper
{
    /// <summary>The machine's title for the windows that announce it; its poster where it has none.</summary>
    public static Sprite? LoadUnlockTitle(string themeId) =>
        Assets.TryLoad<Sprite>("unlock-title_" + themeId.ToLowerInvariant()) ?? LoadPoster(themeId);

    /// <summary>The drawing on the machine's card; it lies among all cards or in the machine's own folder.</summary>
    public static Sprite? LoadPoster(string themeId) =>
        Assets.TryLoad<Sprite>("cards/" + themeId.ToLowerInvariant())
            ?? Assets.TryLoad<Sprite>(themeId.ToLowerInvariant() + "/card");
}
