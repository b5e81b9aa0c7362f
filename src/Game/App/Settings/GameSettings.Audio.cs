using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class GameSettings
{
    /// <summary>The sounds that all screens share.</summary>
    public AudioPlayerGlobalAudio? GetGlobalAudio() =>
        Assets.Load<Template>("global-audio")?.Get<AudioPlayerGlobalAudio>();
}
