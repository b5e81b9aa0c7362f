using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Somebody's face: a guest's picture, until that of the social network has come.</summary>
public class PlayerPortrait : Component
{
    /// <summary>Asks the social network for its large picture.</summary>
    public bool _large;

    /// <summary>Shows the one who plays here without being asked, also after a login.</summary>
    public bool _followsPlayer;

    private (string? Id, string? SocialId) _player;
    private (Sprite? Guest, string? Url) _shown;
    private QuadSpriteDownload? _download;

    /// <summary>Shows the one who plays here.</summary>
    public void ShowPlayer()
    {
        if (DataPersister.Existing?._data is { } record)
            Show(new LeaderboardRank { g = record.guid, f = record.fbUserId });
    }

    /// <summary>Shows the player of a row.</summary>
    public void Show(LeaderboardRank row) =>
        Show(TournamentDataManager.GetGuestSprite(row),
            row.f.IsEmpty() ? null : TournamentGameUiPanel.GetFacebookPicFilename(row.f, _large));

    /// <summary>Shows a guest's picture, and fetches the one at that address, if any.</summary>
    public void Show(Sprite? guest, string? url)
    {
        if (_shown == (guest, url) && _download?.IsGivenUp != true)
            return;
        _shown = (guest, url);
        var picture = Get<Picture>()!;
        picture.Sprite = guest ?? picture.Sprite;
        // Another row may be about to show the picture that this one had.
        _download?.MarkAsStillUsedForCache();
        _download?.Node.DestroyNow();
        _download = url.IsEmpty() ? null : new Node("downloaded facebook avatar", Node).Add<QuadSpriteDownload>();
        _download?._image = picture;
        _download?.DownloadAndReplaceExternalTextureCacheToMemory(url!, onUnload: () =>
        {
            picture.Sprite = guest;
            _shown = default;
        });
    }

    // A picture that was given up or has left the memory is asked for again.
    protected override void OnEnabled() => _player = default;

    protected override void OnUpdate()
    {
        if (!_followsPlayer || DataPersister.Existing?._data is not { } record
            || _player == (record.guid, record.fbUserId))
            return;
        _player = (record.guid, record.fbUserId);
        ShowPlayer();
    }
}
