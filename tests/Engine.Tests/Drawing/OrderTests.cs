/*
 * Checks what is drawn, in which order and in how many calls, by reading back the colours that the
 * recording device saw from back to front. Squares left at their default place overlap fully, so
 * the colours spell out their order. Later tests cover batching, leaving out what is hidden,
 * several cameras and a frame loop that must not allocate.
 */
using System.Numerics;

namespace Quillmarsh.Engine.Tests;

public sealed class OrderTests : DrawingTest
{
    /// <summary>
    /// Each row holds a rule's name for the failure message, a change to the three squares and the
    /// colours expected after it, back to front.
    /// </summary>
    public static TheoryData<string, Action<Picture, Picture, Picture>, string> Orders => new()
    {
        { "the tree decides last", (_, _, _) => { }, "red green blue" },
        { "smaller z is nearer", (red, green, _) => { SetDepth(red, -5); SetDepth(green, 5); }, "green blue red" },
        { "order counts before z", (red, green, _) => { red.Order = 1; SetDepth(green, -50); }, "blue green red" },
        {
            "the sheet counts before order",
            (red, _, blue) => { red.SortingLayer = "Popup"; blue.Order = 99; },
            "green blue red"
        },
        { "a group moves all below it", (red, _, _) => red.Node.Add<SortGroup>().Order = 1, "green blue red" },
        { "a clear one is left out", (_, green, _) => green.Color = Green.WithAlpha(0), "red blue" },
        { "a disabled one is left out", (_, green, _) => green.Enabled = false, "red blue" },
        { "an inactive one is left out", (_, green, _) => green.Node.Active = false, "red blue" },
    };

    [Theory]
    [MemberData(nameof(Orders))]
    public void Back_to_front(string rule, Action<Picture, Picture, Picture> change, string expected)
    {
        SortingLayers.Define("Popup");
        var red = Square(Red);
        var green = Square(Green);
        var blue = Square(Blue);
        Step();
        // Proves the starting order first, so that a different result afterwards comes from the
        // change.
        Assert.Equal("red green blue", Gpu.Colors);

        change(red, green, blue);
        Step();

        Assert.True(expected == Gpu.Colors, $"{rule}: {Gpu.Colors}");
    }

    [Fact]
    public void Shapes_of_one_texture_are_drawn_together_unless_that_would_change_what_is_in_front()
    {
        var a = WhiteTexture();
        var b = WhiteTexture();
        // Even squares lie in one row with texture a, odd ones in another, 300 away, with b. The
        // rows do not overlap, so twenty alternating squares can merge into two calls.
        for (var i = 0; i < 20; i++)
            Square(Color.White, at: new Vector3(i * 50, 100 + i % 2 * 300, 0), texture: i % 2 == 0 ? a : b);
        Step();
        Assert.Equal(2, Stage.DrawCalls);

        Square(Red, texture: a);
        Square(Green, texture: b);
        // Red and blue share a texture, but green lies between them, so joining the two would
        // change what is in front.
        Square(Blue, texture: a);
        Step();

        Assert.EndsWith("red green blue", Gpu.Colors);
    }

    [Fact]
    public void Nothing_behind_a_picture_that_covers_the_screen_is_drawn()
    {
        Square(Red);
        // The texture has to be opaque here; WhiteTexture is half transparent by default and would
        // let red show through.
        var cover = Square(Color.White, texture: WhiteTexture(alpha: 255));
        cover.Size = new Vector2(1366, 768);
        Square(Blue);
        Step();
        Assert.Equal("white blue", Gpu.Colors);

        cover.Color = Color.White.WithAlpha(0.5f);
        Step();

        Assert.StartsWith("red", Gpu.Colors);
    }

    [Fact]
    public void Cameras_show_their_layers_one_over_the_other()
    {
        Layers.Define("Reels");
        Camera Add(float depth, string layer)
        {
            var camera = new Node { LocalPosition = new Vector3(512, 384, -10) }.Add<Camera>();
            camera.Depth = depth;
            camera.Shows = [layer];
            return camera;
        }
        Square(Red).Node.Layer = Layers.Index("Reels");
        Square(Green);
        var reels = Add(2, "Reels");
        Add(1, "Default");
        Step();
        // Red comes first in the tree, so "green red" shows that the cameras' depth decides.
        Assert.Equal("green red", Gpu.Colors);

        reels.Zoom = 2;
        Step();

        Assert.Equal(Rect.FromCenter(Stage.Size / 2, new Vector2(200)), Gpu.Around("red"));
    }

    [Fact]
    public void A_moving_scene_leaves_nothing_for_the_collector()
    {
        // Recording the shapes would itself allocate.
        Gpu.KeepsShapes = false;
        var squares = Enumerable.Range(0, 100).Select(_ => Square(Red)).ToArray();
        var label = new Node().Add<Label>();
        var mask = new Node().Add<Mask>();
        mask.Shape = [new(-50, -50), new(50, -50), new(0, 50)];
        Square(Blue, mask.Node);
        void Frame(int frame)
        {
            foreach (var square in squares)
                square.Node.LocalPosition += new Vector3(1, 0, frame % 3);
            label.SetNumber(frame * 1000, "+");
            Step();
        }
        // The first hundred frames let buffers and caches grow to their size; the second hundred
        // repeat the same numbers and must allocate nothing.
        for (var i = 0; i < 100; i++)
            Frame(i);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            Frame(i);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static void SetDepth(Picture picture, float z) => picture.Node.LocalPosition = new Vector3(512, 384, z);
}
