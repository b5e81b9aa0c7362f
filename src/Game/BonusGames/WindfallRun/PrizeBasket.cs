using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A basket that hangs from a bough and passes with the ground.</summary>
public sealed class PrizeBasket : GroundFollower
{
    /// <summary>The basket's motion, with the clip "open".</summary>
    public Animator? _animator;

    /// <summary>What the runner aims at.</summary>
    public Node? _target;
    public Label? _amount;
    public SoundClip? _sound;
    public SoundClip? _richSound;
    public float _offScreenX;

    /// <summary>Spills what the basket holds.</summary>
    public void Open(double coins, bool isRich)
    {
        _amount!.SetNumber(coins);
        _animator!.Play("open");
        (isRich ? _richSound : _sound).Play();
    }

    protected override void OnGroundMoved(float distance)
    {
        Node.Position += new Vector3(distance, 0, 0);
        if (Node.Position.X < _offScreenX)
            Node.Destroy();
    }
}
