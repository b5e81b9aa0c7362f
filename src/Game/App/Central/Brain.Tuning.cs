using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class Brain
{
    /// <summary>Takes the seed for all outcomes until the next tuning arrives.</summary>
    public void GotTuningData(TuningData data)
    {
        _secureRnd = new MersenneTwister(data.rng);
        // events that waited for the first tuning may go now
        TrackingEventManager.OnFullyLoaded();
    }
}
