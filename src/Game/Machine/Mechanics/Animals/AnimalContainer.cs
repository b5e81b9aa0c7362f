using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One nest box: its animal, and what that is worth.</summary>
public sealed class AnimalContainer : Component
{
    private const float HopTime = 0.6f, HopHeight = 110;

    public Label? _value;
    public Picture? _animalSprite;

    /// <summary>Has the clips "dip" and "hop".</summary>
    public Animator? _animator;
    public SoundClip? _arrivalSound;

    private Vector3 _seat;
    private Tween? _arrival;

    /// <summary>The animal that lives here; none while the box is empty.</summary>
    public Sprite? Animal => _animalSprite!.Node.Active ? _animalSprite.Sprite : null;

    protected override void OnCreated()
    {
        _seat = _animalSprite!.Node.LocalPosition;
        Clear();
    }

    /// <summary>Shows an animal and its value.</summary>
    public void SetValue(double value, Sprite? picture)
    {
        Seat();
        _value!.Text = $"{value}";
        _animalSprite!.Sprite = picture;
        _animalSprite.Node.Active = true;
        _value.Node.Active = true;
    }

    /// <summary>Empties the box.</summary>
    public void Clear()
    {
        Seat();
        _animalSprite!.Node.Active = false;
        _value!.Node.Active = false;
    }

    /// <summary>Lets the animal leap in from a place of the world; its value shows when it has arrived.</summary>
    public void ArriveFrom(Vector3 place)
    {
        var animal = _animalSprite!.Node;
        _value!.Node.Active = false;
        animal.LocalPosition = animal.Parent!.ToLocal(place) with { Z = _seat.Z };
        // It flies in front of the other boxes.
        _animalSprite.Order = 1;
        _arrival = animal.HopLocalTo(_seat, HopHeight, HopTime).OnDone(Settle);
    }

    /// <summary>The animal jumps for joy.</summary>
    public void Hop() => _animator!.Play("hop");

    private void Settle()
    {
        Seat();
        _value!.Node.Active = true;
        _animator!.Play("dip");
        _arrivalSound.Play();
    }

    private void Seat()
    {
        _arrival?.Kill();
        _animalSprite!.Node.LocalPosition = _seat;
        _animalSprite.Order = 0;
    }
}
