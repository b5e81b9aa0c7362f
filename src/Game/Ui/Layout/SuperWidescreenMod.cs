/*
 * IS_SUPER_WIDESCREEN is read once, at creation, so LoadingBackgroundController must have measured
 * the screen before. Offsets of 40 and 60 then make the box 100 narrower.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Moves a box's sides inwards on very wide screens.</summary>
public class SuperWidescreenMod : Component
{
    public bool _setOffset;
    public float _leftOffset;
    public float _rightOffset;

    protected override void OnCreated()
    {
        if (!_setOffset || !LoadingBackgroundController.IS_SUPER_WIDESCREEN || Node.Box is not { } box)
            return;
        box.OffsetMax -= new Vector2(_rightOffset, 0);
        box.OffsetMin += new Vector2(_leftOffset, 0);
    }
}
