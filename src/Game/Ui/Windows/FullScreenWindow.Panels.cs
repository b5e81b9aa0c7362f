using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class FullScreenWindow
{
    protected readonly List<BasePanel> _panels = [];

    /// <summary>One of several panels that a window shows in turn.</summary>
    public class BasePanel
    {
        public Node? _root;
    }

    /// <summary>Makes a panel one of those that take turns.</summary>
    public void AddPanel(BasePanel? panel)
    {
        if (panel != null)
            _panels.Add(panel);
    }

    /// <summary>Switches all panels to a value and the excepted one to the opposite.</summary>
    public void SetActiveAllExcept(bool value, BasePanel except)
    {
        foreach (var panel in _panels)
            if (panel._root.Exists())
                panel._root.Active = panel == except ? !value : value;
    }
}
