namespace Quillmarsh.Engine;

/// <summary>Tells when hit areas begin and cease to overlap its own node's area.</summary>
public sealed class AreaTrigger : Component
{
    private readonly List<HitArea> _inside = [];
    private readonly List<HitArea> _news = [];

    /// <summary>Only areas with this tag count; empty: all.</summary>
    public string Tag = "";

    public event Action<HitArea>? Entered;

    /// <summary>Raised when an area leaves or is hidden while inside, but not when it is destroyed.</summary>
    public event Action<HitArea>? Left;

    protected internal override void OnLateUpdate()
    {
        // Areas in lists stand in their places only after the lists are laid out.
        World.Layouts.Run();
        var local = Touchable.AreaOf(Node);
        var own = Picking.AreaOf(Node, local.Size, local.Center);

        foreach (var area in _inside)
            if (!area.IsLive || !area.WorldRect.Overlaps(own))
                _news.Add(area);
        foreach (var area in _news)
        {
            _inside.Remove(area);
            if (area.Exists())
                Left.Raise(area);
        }
        _news.Clear();

        foreach (var area in HitArea.Live)
            if (area.Node != Node && (Tag == "" || area.Tag == Tag)
                && area.WorldRect.Overlaps(own) && !_inside.Contains(area))
                _news.Add(area);
        // Whoever hears of one may hide or destroy the next.
        foreach (var area in _news)
            if (area.IsLive)
            {
                _inside.Add(area);
                Entered.Raise(area);
            }
        _news.Clear();
    }

    protected internal override void OnDisabled() => _inside.Clear();
}
