/*
 * Checks cameras in two ways: a point sent to the screen and back must land within 0.1 of where it
 * was, and drawn squares must shrink with distance in perspective.
 */
using System.Numerics;

namespace Quillmarsh.Engine.Tests;

public sealed class CameraTests : DrawingTest
{
    [Theory]
    // whatever the angles, as long as the point stays before the camera
    [InlineData(false, 0)]
    [InlineData(false, 30)]
    [InlineData(true, 0)]
    [InlineData(true, 30)]
    public void Points_find_the_way_to_the_screen_and_back(bool perspective, float turn)
    {
        // The angles are radians: a turn of 30 gives a yaw of 0.3 and a roll of 30.
        var node = new Node
        {
            LocalPosition = new Vector3(500, 300, -1000),
            LocalRotation = Quaternion.CreateFromYawPitchRoll(turn / 100, 0, turn),
        };
        var camera = node.Add<Camera>();
        camera.Perspective = perspective;
        camera.Zoom = 1.5f;
        var world = new Vector3(420, 350, 20);

        Assert.Equal(0, Vector3.Distance(world, camera.ScreenToWorld(camera.WorldToScreen(world))), 0.1f);
    }

    [Fact]
    public void What_is_twice_as_far_looks_half_as_large_and_nothing_behind_the_camera_shows()
    {
        // Seen from z -400, red is 400 away, green 800, and blue lies 100 behind.
        var camera = new Node { LocalPosition = new Vector3(512, 384, -400) }.Add<Camera>();
        camera.Perspective = true;
        Square(Red, at: new Vector3(512, 384, 0));
        Square(Green, at: new Vector3(512, 384, 400));
        Square(Blue, at: new Vector3(512, 384, -500));
        Step();

        Assert.Equal(Gpu.Around("red").Width, Gpu.Around("green").Width * 2, 0.2f);
        Assert.DoesNotContain("blue", Gpu.Colors);
    }
}
