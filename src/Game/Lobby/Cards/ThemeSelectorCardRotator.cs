using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets a card move while its group has the turn, and holds it still otherwise.</summary>
public class ThemeSelectorCardRotator : Component
{
    /// <summary>The group that the card belongs to.</summary>
    public int _index;

    /// <summary>The card's tile; null for cards outside the lobby.</summary>
    public UITileNew? tile;

    private List<Particles> _particles = [];
    private List<Animator> _animators = [];
    private List<SkeletonChangeMaterial> _materialSwaps = [];

    public bool _isStatic { get; private set; } = true;

    /// <summary>Finds all that moves below a node.</summary>
    public void FillArrays(Node card)
    {
        _particles = card.GetAllBelow<Particles>(includeHidden: true);
        _animators = card.GetAllBelow<Animator>(includeHidden: true);
        _materialSwaps = card.GetAllBelow<SkeletonChangeMaterial>(includeHidden: true);
    }

    /// <summary>Joins the lobby's turns, or leaves them and stands still.</summary>
    public void ToggleRotation(bool state)
    {
        UILobby.instance?.OnAnimationIndexChanged -= OnAnimationIndexChanged;
        if (state)
            UILobby.instance?.OnAnimationIndexChanged += OnAnimationIndexChanged;
        else
            SetState(animated: false);
    }

    /// <summary>Starts everything from its beginning, or holds it there.</summary>
    public void SetState(bool animated)
    {
        _isStatic = !animated;
        foreach (var particles in _particles)
        {
            particles.Emitting = animated;
            particles.PlayOnStart = false;
            if (animated)
                particles.Play();
        }
        foreach (var animator in _animators)
        {
            animator.Speed = animated ? 1 : 0;
            animator.ClipTime = 0;
        }
        // Figures in a material of their own are lights, which belong to the motion.
        foreach (var swap in _materialSwaps)
            swap.Node.Active = animated;
        if (tile == null || UILobby.instance?._currentlyAnimatingTiles is not { } animating)
            return;
        animating.Remove(tile);
        if (animated)
            animating.Add(tile);
    }

    private void OnAnimationIndexChanged(int index)
    {
        // A group that is the only one gets every turn: its cards stop at one and start at the next.
        if (!_isStatic)
            SetState(animated: false);
        else if (index == _index)
            SetState(animated: true);
    }
}
