/*
 * Draws a random cheer from the clips that have audio, gathering them on first use and keeping the
 * list afterwards.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One announcer's voice.</summary>
public sealed partial class AudioVoPack : Component
{
    private List<SoundClip>? _randomExclamations;

    /// <summary>Any of the short cheers that this announcer has.</summary>
    public SoundClip? GetRandomExclamation()
    {
        // An empty list is gathered again on the next call; a filled one stays until
        // CreateRandomExclamationsList is called.
        if (_randomExclamations is not { Count: > 0 })
            CreateRandomExclamationsList();
        return _randomExclamations is { Count: > 0 } all ? all[Dice.Shared.Next(all.Count)] : null;
    }

    public void CreateRandomExclamationsList()
    {
        SoundClip[] cheers = [_brisbow_VO_Amazing, _brisbow_VO_Awesome, _brisbow_VO_Crazy, _brisbow_VO_Fabulous,
            _brisbow_VO_Wow, _brisbow_VO_Sweet];
        _randomExclamations = [.. cheers.Where(cheer => cheer._audioClip != null)];
    }
}
