/*
 * Draws each demo page whose note says that it can be shown alone, and gathers errors from the log
 * and from loading. One window serves all pages, but each page begins a new game on its own
 * device, whose data folder is deleted afterwards. The test fails only at the end, so one run
 * lists the complaints of all pages.
 */
using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using Quillmarsh.Game;

namespace Quillmarsh.Window.Tests;

public class DemoPageTests
{
    private static readonly string PAGES = Path.Combine(GameContent.Find(), "..", "..", "content", "demo");
    private static readonly string PICTURES = Path.Combine(GameContent.Find(), "..", "pictures");

    [Fact]
    public void Every_page_that_can_be_shown_alone_is_drawn_without_complaint()
    {
        using var window = new GameWindow("Quillmarsh under test");
        // The note of such a page says how to show it.
        var pages = Directory.GetFiles(PAGES, "*.json")
            .Where(file => File.ReadAllText(file).Contains("./show demo/"))
            .Select(Path.GetFileNameWithoutExtension)
            .ToList();
        // Without this the test would pass without drawing anything if the folder or the wording
        // of the notes changed.
        Assert.NotEmpty(pages);
        Directory.CreateDirectory(PICTURES);
        List<string> complaints = [];
        foreach (var page in pages)
        {
            var device = new QuietDevice();
            QuillmarshGame.Begin(device);
            Logger._handleLogCallback += (line, _, type) =>
            {
                if (type is LogType.Error or LogType.Exception)
                    complaints.Add($"{page}: {line}");
            };
            var screen = new Node("screen") { LocalPosition = new Vector3(512, 384, 0) };
            screen.AddBox().SizeDelta = Stage.DesignSize;
            Assets.Load<Template>("demo/" + page)!.Spawn(screen);
            // Only the picture needs the slow software renderer.
            Stage.Gpu = new NoGpu();
            // Twelve steps of 0.05 seconds bring the page 0.6 seconds on without drawing; the
            // window is attached only for the frame that is saved.
            for (var frame = 0; frame < 12; frame++)
                World.Step(0.05f);
            window.Attach();
            window.Frame(0.05f, Path.Combine(PICTURES, $"demo-{page}.png"));
            complaints.AddRange(Assets.Errors);
            Logger.Close();
            Directory.Delete(device.DataFolder, recursive: true);
        }
        Assert.True(complaints.Count == 0, string.Join('\n', complaints));
    }
}
