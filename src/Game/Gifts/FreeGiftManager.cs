using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The gifts that wait for the player.</summary>
public partial class FreeGiftManager : Component
{
    public static FreeGiftManager? instance;

    protected override void OnCreated() => instance = this;

    /// <summary>Gifts whose claim the server has not confirmed long enough ago.</summary>
    public HashSet<string> claimedGiftsOnServer = [];

    /// <summary>Takes in the gifts of a save reply.</summary>
    public void GiftsReceived(FreeGiftResponse response)
    {
    }

    /// <summary>Begins to follow the player's record.</summary>
    public void Init()
    {
    }

    /// <summary>Hands over the results that come with tournament prizes.</summary>
    public void AddGotTournamentGiftsCallback(Action<Dictionary<string, TournamentUserScore>> callback)
    {
    }
}
