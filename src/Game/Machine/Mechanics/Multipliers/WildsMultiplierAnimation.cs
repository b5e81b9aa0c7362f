using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A label that pops up, such as the multiplier on a wild: written, or one of several pictures.</summary>
public sealed class WildsMultiplierAnimation : Component
{
    private const float ScaleTime = 0.5f;
    private const float ShowTime = 2;
    private const float LeaveTime = 0.2f;
    private const float Rise = 50;

    public TextBoxProxy? text;

    /// <summary>Pictures, named after the label that they show.</summary>
    public Node[] _animationRoots = [];
    public SoundClip? _sound;
    public bool _autoDestruct = true;

    /// <summary>Shows a multiplier.</summary>
    public void AnimateX(int multiplier, bool modifyPosition)
    {
        if (text.Exists())
            Animate($"x{multiplier}", modifyPosition);
        else
            AnimateByName($"x{multiplier}");
    }

    /// <summary>Shows a written label, which may rise while it stands.</summary>
    public void Animate(string label, bool modifyPosition)
    {
        if (text.Exists())
        {
            text.Node.Active = true;
            text.text = label;
        }
        foreach (var root in _animationRoots)
            root.Active = false;
        PopUp(Node);
        if (modifyPosition)
            Node.MoveLocalTo(new Vector3(0, Rise, 0), ShowTime).Relative().Delay(ScaleTime).OnDone(EndSoon);
        else if (_autoDestruct)
            Node.Destroy(ScaleTime + ShowTime + LeaveTime);
        _sound.Play();
    }

    /// <summary>Shows the picture of that name, if there is one.</summary>
    public void AnimateByName(string name)
    {
        if (text.Exists())
            text.Node.Active = false;
        foreach (var root in _animationRoots)
            root.Active = root.Name == name;
        var shown = Array.FindLast(_animationRoots, root => root.Name == name);
        if (shown == null)
            return;
        _sound.Play();
        PopUp(shown);
        Node.Require<Group>().FadeTo(0, LeaveTime).Delay(ScaleTime + ShowTime);
        Node.Destroy(ScaleTime + ShowTime + LeaveTime);
    }

    private void EndSoon()
    {
        if (_autoDestruct)
            Node.Destroy(LeaveTime);
    }

    private static void PopUp(Node node)
    {
        var full = node.LocalScale;
        node.LocalScale = Vector3.Zero;
        node.ScaleTo(full, ScaleTime).Ease(Ease.OutBounce);
    }
}
