using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The inbox opens by itself once a run for each gift, so that a player who leaves one lying is not held there.
public partial class FreeGiftManager
{
    private readonly HashSet<string> _giftsOffered = [];
    private bool _hasNews;

    /// <summary>A gift waits that the inbox has not shown in this run.</summary>
    public bool HasUnofferedGifts =>
        _freeGifts.Any(listed => !listed.Value.claimed && !_giftsOffered.Contains(listed.Key));

    /// <summary>The player has seen all that waits now.</summary>
    public void MarkOffered() => _giftsOffered.UnionWith(_freeGifts.Keys);

    // A gift may come while the player sits in the lobby, where nothing else would ask for the next pop-up.
    protected override void OnUpdate()
    {
        if (!_hasNews || !UiManager.IsInLobby())
            return;
        _hasNews = false;
        if (HasUnofferedGifts && GameSettings.instance._footprint?.giftBox.IsNotEmpty() == true)
            PromoManager.instance.OrNull()?.TryShowingLobbyPopUps();
    }
}
