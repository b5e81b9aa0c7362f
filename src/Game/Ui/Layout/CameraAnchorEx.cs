using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Pins something to a point of the screen, given in shares of its size from an edge.</summary>
public class CameraAnchorEx : Component
{
    /// <summary>0 to 8: lower left, lower middle, ... upper right, row by row.</summary>
    public int _anchor;
    public float _percentX;
    public float _percentY;
    public bool _resizeForNonWidescreenDevices;

    protected override void OnStart() => Anchor();

    /// <summary>Goes to its point of the screen as that is now.</summary>
    public void Anchor()
    {
        if (_resizeForNonWidescreenDevices && !Brain._widescreen)
            Node.LocalScale = new Vector3(Brain._aspectRatioMultiplierToWidescreen,
                Brain._aspectRatioMultiplierToWidescreen, 1);
        if (!FlexibleUICamera._camera.Exists())
            return;
        var screen = FlexibleUICamera._camera.WorldRect;
        var x = Along(screen.X, screen.Width, _anchor % 3, _percentX);
        var y = Along(screen.Y, screen.Height, _anchor / 3, _percentY);
        Node.Position = new Vector3(x, y, Node.Position.Z);
    }

    // From the near edge, the middle or the far edge; whole units keep the drawing sharp.
    private static float Along(float start, float length, int from, float share)
    {
        var place = from switch
        {
            0 => share,
            1 => 0.5f + share,
            _ => 1 - share,
        };
        return MathF.Round(start + length * place);
    }
}
