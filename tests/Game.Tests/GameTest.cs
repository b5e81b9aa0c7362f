using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>Begins each test with an empty scene, a data folder of its own and a clock that the test steps.</summary>
public abstract class GameTest : IDisposable
{
    private const float FRAME = 1 / 30f;

    protected GameTest()
    {
        QuillmarshGame.Begin(new QuietDevice());
        Steady.Hold(isHeldBack: _ => HoldsTransfersBack);
        Logger._handleLogCallback += (line, _, _) => Log.Add(line);
    }

    /// <summary>Every line that the game has logged.</summary>
    protected List<string> Log { get; } = [];

    /// <summary>While true, frames go on without waiting for the transfers that set out.</summary>
    protected bool HoldsTransfersBack { get; set; }

    public virtual void Dispose()
    {
        Logger.Close();
        if (Directory.Exists(Device.Current.DataFolder)) Directory.Delete(Device.Current.DataFolder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected static T Add<T>() where T : Component, new() => new Node(typeof(T).Name).Add<T>();

    protected static void Step(double seconds = FRAME)
    {
        for (var passed = 0.0; passed < seconds - 1e-6; passed += FRAME) World.Step(FRAME);
    }

    /// <summary>Steps until something holds.</summary>
    protected static void StepUntil(Func<bool> condition, int mostFrames = 3000)
    {
        for (var frame = 0; !condition(); frame++)
        {
            Assert.True(frame < mostFrames, "it never came about");
            World.Step(FRAME);
        }
    }
}
