namespace Quillmarsh.Engine;

/// <summary>Nodes whose layouts have to place their children again before the next drawing.</summary>
internal sealed class LayoutQueue
{
    // Layouts that never agree with each other must not hold up the frame.
    private const int MostRounds = 8;

    private readonly HashSet<Node> _marked = [];
    private readonly List<Node> _running = [];

    public void Mark(Node node) => _marked.Add(node);

    /// <summary>Runs the marked layouts, inner ones first, until none asks again.</summary>
    public void Run()
    {
        // A layout that is running may ask for this.
        if (_running.Count > 0)
            return;
        for (var round = 0; _marked.Count > 0 && round < MostRounds; round++)
        {
            foreach (var node in _marked)
                if (node.Exists() && node.ActiveInTree && node.Get<ILayout>() != null)
                    _running.Add(node);
            _marked.Clear();
            _running.Sort(static (a, b) => Depth(b).CompareTo(Depth(a)));
            foreach (var node in _running)
                foreach (var component in node.Components)
                    if (component is ILayout && component.Enabled)
                        Guard.Run(component, static c => ((ILayout)c).Place());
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
