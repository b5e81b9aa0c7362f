using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets things pass the slower the further they are behind the runner. None may be at his own depth.</summary>
public sealed class BackgroundObjectParallaxController : GroundFollower
{
    public float _scrollingSpeedMod = 1;
    public Node[] _backgroundObjects = [];

    /// <summary>What has passed the left one comes again as far beyond the right one.</summary>
    public Node? _offScreenLeft;
    public Node? _offScreenRight;

    protected override void OnGroundMoved(float distance)
    {
        var left = _offScreenLeft!.Position.X;
        var right = _offScreenRight!.Position.X;
        foreach (var thing in _backgroundObjects)
        {
            var place = thing.Position;
            place.X += _scrollingSpeedMod * distance / Math.Abs(place.Z - _runnerZ);
            if (place.X < left)
                place.X += right - left;
            thing.Position = place;
        }
    }
}
