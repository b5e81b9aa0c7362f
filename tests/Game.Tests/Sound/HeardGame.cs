using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>A played game that remembers every clip that has sounded.</summary>
public sealed class HeardGame : PlayedGame
{
    public HashSet<string> Heard { get; } = [];

    protected override void Step()
    {
        base.Step();
        foreach (var source in AudioPlayer.instance?.Node.GetAllBelow<AudioSource>() ?? [])
            if (source.IsPlaying)
                Heard.Add(source.Clip!.Name);
    }
}
