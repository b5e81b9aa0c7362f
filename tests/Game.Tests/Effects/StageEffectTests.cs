using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class StageEffectTests : GameTest
{
    [Fact]
    public void Curved_letters_rise_and_turn_with_their_curve()
    {
        var label = Template.Parse("arc", """
            {
              "Label": { "Style": "row", "Text": "HHH" },
              "CurvedTextWarp": { "VertexCurve": [[0, 0, 8], [0.5, 2, 0], [1, 0, -8]] }
            }
            """)!.Spawn().Get<Label>()!;
        var first = Bent(0);
        var middle = Bent(1);
        var last = Bent(2);
        // The curve's top is 2, and each 1 of it is 10 units high.
        Assert.Equal(20, middle.Lift, 0.5);
        Assert.Equal(0, middle.Angle, 3.0);
        Assert.True(first.Angle > 20 && last.Angle < -20 && first.Lift < 15);

        (float Lift, float Angle) Bent(int letter)
        {
            var offset = Vector2.Zero;
            var scale = 1f;
            var angle = 0f;
            var color = Color.White;
            label.Effect!(letter, ref offset, ref scale, ref angle, ref color);
            return (offset.Y, angle);
        }
    }

    [Fact]
    public void Rays_and_bats_move_with_the_frames_and_the_flock_does_not_grow()
    {
        var rays = Add<RaysScript>();
        var cave = Template.Parse("cave", """
            { "batSpawnScript": { "bats": "motharia/effects/bat-moth", "batForce": 5000 } }
            """)!.Spawn();
        var flock = cave.GetAllBelow<batScript>(includeHidden: true);
        for (var frame = 0; frame < 240; frame++)
            World.Step(1f / 60);
        // Four seconds at 25 degrees each; the light has sunk from 1 to where it breathes.
        Assert.Equal(100, rays.rotator, 1.0);
        Assert.InRange(rays.alpha, 0.5f, 0.8f);
        Assert.Equal(flock, cave.GetAllBelow<batScript>(includeHidden: true));
        // A bat sets out every half second or sooner, less than 60 units from the middle, and flies for 1.6 seconds.
        Assert.InRange(flock.Count(bat => bat.Node.Active), 3, flock.Count);
        Assert.Contains(flock, bat => bat.Node.LocalPosition.Length() > 60);
    }
}
