using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Somebody's face: a guest's picture, and in its place that of the social network as soon as it has come.</summary>
public class PlayerPortrait : Component
{
    /// <summary>Asks the social network for its large picture.</summary>
    public bool _large;

    private (string? Guid, string? SocialId)? _shown;
    private Node? _download;

    /// <summary>Shows the one who plays here.</summary>
    public void ShowPlayer()
    {
        if (DataPersister.Existing?._data is { } record)
            Show(new LeaderboardRank { g = record.guid, f = record.fbUserId });
    }

    /// <summary>Shows the player of a row.</summary>
    public void Show(LeaderboardRank row)
    {
        if (_shown == (row.g, row.f))
            return;
        _shown = (row.g, row.f);
        var picture = Get<Picture>()!;
        picture.Sprite = TournamentDataManager.GetGuestSprite(row) ?? picture.Sprite;
        _download.OrNull()?.DestroyNow();
        if (row.f.IsEmpty())
            return;
        _download = new Node("downloaded facebook avatar", Node);
        var loader = _download.Add<QuadSpriteDownload>();
        loader._image = picture;
        loader.DownloadAndReplaceExternalTextureCacheToMemory(TournamentGameUiPanel.GetFacebookPicFilename(row.f, _large),
            () => picture.Sprite = TournamentDataManager.GetGuestSprite(row));
    }
}
