using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Stacks ways to earn coins, the first at the bottom; their buttons wake when the window stands.</summary>
public sealed class EarnExtraCoins : FullScreenWindow
{
    /// <summary>The ways to earn coins; each has a <see cref="ChildDialog"/>.</summary>
    public Template[] _childPrefabs = [];
    public Node _childParent = null!;

    private readonly List<ChildDialog> _children = [];

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var template in _childPrefabs)
        {
            var child = template.Spawn(_childParent).Get<ChildDialog>()!;
            child._parent = this;
            child.Node.LocalPosition = new Vector3(0, _children.Sum(below => below.GetHeight()), 0);
            child.SetButtonStatus(false);
            _children.Add(child);
        }
    }

    protected override void AfterShow()
    {
        base.AfterShow();
        _children.ForEach(child => child.SetButtonStatus(true));
    }
}
