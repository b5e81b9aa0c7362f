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
        Assert.Equal(100, rays.rotator, 1.0);
        Assert.InRange(rays.alpha, 0.5f, 0.8f);
        Assert.Equal(flock, cave.GetAllBelow<batScript>(includeHidden: true));
        Assert.InRange(flock.Count(bat => bat.Node.Active), 3, flock.Count);
        Assert.Contains(flock, bat => bat.Node.LocalPosition.Length() > 60);
    }
}
