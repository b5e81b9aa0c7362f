using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class AudioPlayer
{
    private readonly Dictionary<SoundGroup, Queue<AudioSource>> _sources = [];
    private readonly Dictionary<AudioSource, AudioFadeController> _fadeControllers = [];

    /// <summary>Counts what a source was asked for, so that an older fade knows when it is out of date.</summary>
    private sealed class AudioFadeController
    {
        public int fades;
        public int plays;
    }

    private void CreatePool(SoundGroup group, int size)
    {
        var pool = new Queue<AudioSource>(size);
        _sources[group] = pool;
        while (pool.Count < size)
        {
            var source = new Node($"audio source: {group} {pool.Count}", Node).Add<AudioSource>();
            _fadeControllers[source] = new AudioFadeController();
            pool.Enqueue(source);
        }
    }
}
