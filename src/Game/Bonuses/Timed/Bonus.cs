using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The bonus that is ready again after a while.</summary>
public partial class Bonus : Component
{
    public static Bonus? instance;

    protected override void OnCreated() => instance = this;

    /// <summary>Seconds of server time until the player may collect; negative when it is due.</summary>
    public int SecondsUntilNextBonus() =>
        (int)Math.Round(((DataPersister.Existing?._data?.bct ?? default) - ServerTimeManager.GetServerTimeUtcNow(true)).TotalSeconds);
}
