namespace Quillmarsh.Engine;

/// <summary>Nodes whose layouts have to place their children again before the next drawing.</summary>
internal sealed class LayoutQueue
{
    private readonly HashSet<Node> _marked = [];
    private readonly List<Node> _running = [];

    public void Mark(Node node) => _marked.Add(node);

    /// <summary>Runs the marked layouts, inner ones first, until none asks again.</summary>
    public void Run()
    {
        for (var round = 0; _marked.Count > 0 && round < 8; round++)
        {
            _running.AddRange(_marked);
            _marked.Clear();
            _running.Sort(static (a, b) => Depth(b).CompareTo(Depth(a)));
            foreach (var node in _running)
                if (node.Exists() && node.ActiveInTree && node.Get<ILayout>() is { } layout)
                    layout.Place();
            _running.Clear();
        }
    }

    private static int Depth(Node node)
    {
        var depth = 0;
        for (var above = node.TreeParent; above != null; above = above.TreeParent)
            depth++;
        return depth;
    }
}

/// <summary>A component that places its node's children or sizes the node after them.</summary>
public interface ILayout
{
    /// <summary>Places the children now.</summary>
    void Place();
}
