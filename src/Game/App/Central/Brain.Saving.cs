using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class Brain
{
    /// <summary>Between two saves, unless <see cref="SaveSoon"/> brings the next one forward.</summary>
    private const float MIN_SAVE_SECONDS = 120;
    private const float FAST_SAVE_DELAY = 0.25f;

    private double _nextSaveTime;

    /// <summary>Brings the next save forward, after something that the player would hate to lose.</summary>
    public void SaveSoon() => SaveBy(Time.Real + FAST_SAVE_DELAY);

    /// <summary>Lets the next save come at that real time, unless it comes earlier anyway.</summary>
    public void SaveBy(double time) => _nextSaveTime = Math.Min(_nextSaveTime, time);

    private void Autosave()
    {
        if (Time.Real < _nextSaveTime) return;
        _nextSaveTime = Time.Real + MIN_SAVE_SECONDS;
        DataPersister.instance.SaveData();
    }
}
