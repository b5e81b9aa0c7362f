using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The two looks of the sign that turns while the player waits; its template makes it turn.</summary>
public class Spinner : Component
{
    public enum Style
    {
        Dark = 0,
        Light = 1,
    }

    public Style _style;
    public Node? _dark;
    public Node? _light;

    protected override void OnCreated() => SetStyle(_style);

    /// <summary>Shows the look for a dark or a light ground.</summary>
    public void SetStyle(Style style)
    {
        _style = style;
        _dark?.Active = style == Style.Dark;
        _light?.Active = style == Style.Light;
    }
}
