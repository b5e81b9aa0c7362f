using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Enlarges what covers the design's screen until it covers a wider or a higher one.</summary>
public sealed class CoversScreen : Component
{
    protected override void OnLateUpdate() =>
        Node.LocalScale = new Vector3(new Vector2(Math.Max(Stage.Spread.X, Stage.Spread.Y)), 1);
}
