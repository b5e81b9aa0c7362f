using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Whitens the caption of the progressive counter on the machines where its own colour would drown.</summary>
public sealed class CustomJackpotCounterView : Component
{
    private static readonly string[] Themes = ["WildTriplePlum", "LuckyLantern"];

    protected override void OnCreated() => JackpotCounterManager.instance.OrNull()?.OnSet += OnSet;

    protected override void OnDestroyed() => JackpotCounterManager.instance?.OnSet -= OnSet;

    private void OnSet(JackpotCounter counter)
    {
        if (IsLive && Themes.Contains(SlotMachine.instance.OrNull()?._themeId, StringComparer.OrdinalIgnoreCase))
            counter._description.OrNull()?.color = Color.White;
    }
}
