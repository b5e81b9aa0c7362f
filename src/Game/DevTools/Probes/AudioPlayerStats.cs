using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Counts how often the listed sounds play, to find those that never do.</summary>
public sealed class AudioPlayerStats : DataAsset
{
    /// <summary>One sound and its count.</summary>
    public sealed class Entry
    {
        public string _sound = "";
        public int _numPlayed;

        public string _stats => $"{_sound} {_numPlayed}";
    }

    public List<Entry> _list = [];

    /// <summary>Counts one play, if the sound is listed.</summary>
    public void TrackSound(string? sound) => _list.Find(entry => entry._sound == sound)?._numPlayed += 1;

    /// <summary>Keeps only the sounds that have not played.</summary>
    public void CleanNonZero() => _list.RemoveAll(entry => entry._numPlayed != 0);
}
